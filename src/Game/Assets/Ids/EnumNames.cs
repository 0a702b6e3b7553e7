// The names by which all code speaks of these types. Assemblies that use the game compile this file too.
global using CurrencyEnum = Game.Assets.DataEnum<Game.Assets.EnumKinds.Currency>;
global using HomeBaseObjectEnum = Game.Assets.DataEnum<Game.Assets.EnumKinds.HomeBaseObject>;
global using PlayerIconEnum = Game.Assets.DataEnum<Game.Assets.EnumKinds.PlayerIcon>;
global using PlayerIconFrameEnum = Game.Assets.DataEnum<Game.Assets.EnumKinds.PlayerIconFrame>;
global using GameModeSlotEnum = Game.Assets.DataEnum<Game.Assets.EnumKinds.GameModeSlot>;
global using HeroTraitEnum = Game.Assets.DataEnum<Game.Assets.EnumKinds.HeroTrait>;
global using VillagerEnum = Game.Assets.DataEnum<Game.Assets.EnumKinds.Villager>;
global using UnspecifiedEnum = Game.Assets.DataEnum<Game.Assets.EnumKinds.Unspecified>;
global using CurrencyEnumRef = Game.Assets.DataEnumRef<Game.Assets.EnumKinds.Currency>;
global using HomeBaseObjectEnumRef = Game.Assets.DataEnumRef<Game.Assets.EnumKinds.HomeBaseObject>;
global using PlayerIconEnumRef = Game.Assets.DataEnumRef<Game.Assets.EnumKinds.PlayerIcon>;
global using PlayerIconFrameEnumRef = Game.Assets.DataEnumRef<Game.Assets.EnumKinds.PlayerIconFrame>;
global using GameModeSlotEnumRef = Game.Assets.DataEnumRef<Game.Assets.EnumKinds.GameModeSlot>;
global using HeroTraitEnumRef = Game.Assets.DataEnumRef<Game.Assets.EnumKinds.HeroTrait>;
global using VillagerEnumRef = Game.Assets.DataEnumRef<Game.Assets.EnumKinds.Villager>;
global using UnspecifiedEnumRef = Game.Assets.DataEnumRef<Game.Assets.EnumKinds.Unspecified>;
