global using Core;
global using Engine;
