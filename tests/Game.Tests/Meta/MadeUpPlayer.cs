/*
 * Builds a logged-in player without a login: it makes a small world of currencies and settings,
 * lets the caller add to it, and registers the time, player, game data, currency, feature and hero
 * services in that order. The services live in the shared Rozaru registry, and the properties here
 * look them up there. One such player can therefore stand at a time, and it must be disposed
 * before the next.
 */
using Engine;
using Game.Backend;
using Game.Client;
using Game.Floor;
using Game.Meta;
using Proto;
using Proto.ClientStateSnapshot;
using Proto.Config;
using Proto.Config.Protoworld;
using Proto.GameData;
using Proto.GameData.Currency;
using Proto.GameData.Features;
using Proto.GameData.PlayerSettings;
using Proto.Player;
using Proto.Vantor;

/// A logged-in player with made-up documents and rules, and the services that stand on them.
public sealed class MadeUpPlayer : IDisposable
{
    public static readonly CurrencyEnum Gold = InventoryExtension.GameCurrencyEnumIdGold, Energy = InventoryExtension.GameCurrencyEnumIdEnergy,
        HeroXp = InventoryExtension.GameCurrencyEnumIdHeroXp, PlayerXp = InventoryExtension.GameCurrencyEnumIdPlayerXp;

    /// <summary>
    /// The player service works on this very message, so tests may change it after construction and
    /// the services see it.
    /// </summary>
    public readonly Inventory Inventory = new() { Player = new() { Level = 1 }, NewItems = new(), Customizations = new() };
    public readonly RawWorld World = new() { Heroes = new(), Spells = new(), HeroSkins = new() };
    public readonly DynamicMetaGameSetup Rules = new();
    /// <summary>
    /// Set when no host was passed in; a host from outside stays its owner's to dispose.
    /// </summary>
    private readonly Host? _ownHost;
    private ulong _lastRecord = 100;

    /// `arrange` sets up the documents before the services read them. Scenes bring a host.
    public MadeUpPlayer(Action<MadeUpPlayer>? arrange = null, Host? host = null, string server = "http://127.0.0.1/")
    {
        if (host is null) _ownHost = new Host();
        var currencies = new EnumDefinition { Header = Header(), EnumType = (int)GameDataEnums.Types.EnumType.Currency };
        World.Enums.Add(currencies);
        foreach (var (id, name) in new[] { (Gold, "gold"), (Energy, "energy"), (HeroXp, "heroXp"), (PlayerXp, "playerXp") })
        {
            var record = new Currency { Header = Header(), TextIconAddress = $"<{name}>" };
            if (id == Energy) record.TimedRefillRules = new() { SecondsBetweenRefills = 600, CurrencyPerRefill = 1 };
            World.Currencies.Add(record);
            // The entry links the enum value to its currency record by the header's id. Without
            // the link the service could not get from a held currency to its icon and refill
            // rules.
            currencies.Entries.Add(new EnumValue { Id = id, Name = name, AssetId = record.Header.Id });
        }
        World.FeaturesConfig.Add(new FeaturesConfig { Header = Header() });
        World.PlayerProfileSettings.Add(new PlayerProfileSettings { Header = Header(), PlayerLevelUpSettings = new() });
        // The callback can use the documents, Header, Has and Hero, but not Now or the service
        // properties, since no service is registered yet. It runs before the defaults below, so
        // settings it adds itself are kept in place of them.
        arrange?.Invoke(this);
        if (World.HomeBaseSettings.Count == 0) World.HomeBaseSettings.Add(new Proto.GameData.HomeBase.HomeBaseSettings { Header = Header() });
        if (World.QuestConfig.Count == 0) World.QuestConfig.Add(new Proto.GameData.Quests.QuestConfig { Header = Header() });
        if (World.RequirementsConfig.Count == 0) World.RequirementsConfig.Add(new Proto.GameData.Requirement.RequirementsConfig { Header = Header() });
        if (World.TimersSettings.Count == 0) World.TimersSettings.Add(new Proto.GameData.Timer.TimersSettings { Header = Header() });

        var configuration = new GameConfiguration { World = World, DynamicMetaGameSetup = Rules };
        // Each service is handed the ones it reads, so time comes before the player, and the
        // player's documents and game data before the rest.
        Rozaru.Time.SetService(new TimeService());
        Rozaru.Player.SetService(new Player(), Rozaru.Orrish, Rozaru.SaveGame, Rozaru.Time);
        Player.TakeDocuments(configuration, new ClientStateSnapshot { SnapshotUpdate = new() { Inventory = Inventory } }, server);
        // The clone is a deep copy: records added to World after the constructor do not reach the
        // game data service, so they belong in the arrange callback.
        Rozaru.GameData.SetService(new GameDataService(configuration.Clone(), false, null));
        Rozaru.Currency.SetService(new CurrencyService(), Rozaru.GameData, Rozaru.Player);
        Rozaru.Features.SetService(new FeaturesService(), Rozaru.GameData, Rozaru.Player);
        Rozaru.Heroes.SetService(new HeroesService(), Rozaru.GameData, Rozaru.Player);
    }

    public Player Player => Rozaru.Player.Get()!;
    public MetaGameTools Meta => Player.MetaGame!;
    public CurrencyService Currencies => Rozaru.Currency.Get()!;
    public FeaturesService Features => Rozaru.Features.Get()!;
    public long Now => Player.ServerTimeRaw;

    public AssetHeader Header() => new() { Id = ++_lastRecord, Guid = $"{_lastRecord:x32}", Source = $"record{_lastRecord}" };

    /// <summary>
    /// Adds an entry without looking for an earlier one, so call it once per currency. The returned
    /// message is the live one in the inventory.
    /// </summary>
    public Inventory.Types.GameCurrency Has(CurrencyEnum currency, int count, int cap = 1000)
    {
        var held = new Inventory.Types.GameCurrency { CurrencyEnumId = currency, Count = count, Cap = cap };
        Inventory.GameCurrencies.Add(held);
        return held;
    }

    /// In the game, and owned at a level and star rank unless they are 0.
    public Inventory.Types.Hero Hero(CharacterTypeId id, Rarity rarity, int level = 0, int starRank = 0, int? cards = null)
    {
        World.Heroes.Heroes_.Add(new Hero { Id = id, Rarity = rarity });
        var hero = new Inventory.Types.Hero { Id = id, Level = level, StarRank = starRank };
        // At level 0 the returned hero belongs to no inventory, and changing it has no effect on
        // the player.
        if (level > 0) Inventory.Heroes.Add(hero);
        // Null leaves out the card entry, while 0 adds one that holds no cards.
        if (cards is { } count) Inventory.HeroCards.Add(new Inventory.Types.HeroCards { Id = id, CardsOwned = count });
        return hero;
    }

    public void Dispose()
    {
        // The services go first, while the host they may have run on is still there.
        Rozaru.DestroyAll();
        _ownHost?.Dispose();
    }
}
