// The names by which all code speaks of these types. Assemblies that use the game compile this file too.
global using CurrencyEnum = Game.Assets.DataEnum<Game.Assets.EnumKinds.Currency>;
global using HomeBaseObjectEnum = Game.Assets.DataEnum<Game.Assets.EnumKinds.HomeBaseObject>;
global using PlayerIconEnum = Game.Assets.DataEnum<Game.Assets.EnumKinds.PlayerIcon>;
global using PlayerIconFrameEnum = Game.Assets.DataEnum<Game.Assets.EnumKinds.PlayerIconFrame>;
global using GameModeSlotEnum = Game.Assets.DataEnum<Game.Assets.EnumKinds.GameModeSlot>;
global using HeroTraitEnum = Game.Assets.DataEnum<Game.Assets.EnumKinds.HeroTrait>;
global using VillagerEnum = Game.Assets.DataEnum<Game.Assets.EnumKinds.Villager>;
global using UnspecifiedEnum = Game.Assets.DataEnum<Game.Assets.EnumKinds.Unspecified>;
