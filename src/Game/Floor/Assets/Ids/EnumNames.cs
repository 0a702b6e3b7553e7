// The names by which all code speaks of these types. Assemblies that use the game compile this file too.
global using CurrencyEnum = Game.Floor.DataEnum<Game.Floor.EnumKinds.Currency>;
global using PlayerIconEnum = Game.Floor.DataEnum<Game.Floor.EnumKinds.PlayerIcon>;
global using PlayerIconFrameEnum = Game.Floor.DataEnum<Game.Floor.EnumKinds.PlayerIconFrame>;
global using GameModeSlotEnum = Game.Floor.DataEnum<Game.Floor.EnumKinds.GameModeSlot>;
