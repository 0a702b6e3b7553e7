global using Core;
global using Engine;
global using Game.App;
global using Game.Assets;
global using Game.Backend;
global using Game.DevTools;
global using Game.Meta;
global using Game.Ui;
