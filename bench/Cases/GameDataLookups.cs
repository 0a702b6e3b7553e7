/*
 * Compares look-ups in GameDataService with those in a plain dictionary. Open makes a small world
 * of currencies, draws a million keys from it and registers a frame step that passes them to Find.
 * The derived classes choose the kind of key through KeyOf and the service call through Find,
 * while Direct sends the same keys through _plain. Both ways end in Check, which demands that each
 * look-up succeeded. Open must run before Direct's action, since it fills _keys and _plain.
 */
using Engine;
using Engine.Desktop;
using Game.Floor;
using Proto.Config.Protoworld;
using Proto.GameData;
using Proto.GameData.Currency;
using Proto.Vantor;

namespace Bench;

/// A million look-ups a frame among 10,000 game-data records, in random order, each record touched once. Beside it the same in a plain dictionary.
public abstract class GameDataLookups<TKey> : Benchmark where TKey : notnull
{
    private const int Records = 10_000, Lookups = 1_000_000;

    private readonly TKey[] _keys = new TKey[Lookups];
    private readonly Dictionary<TKey, Currency> _plain = [];

    public override string What => $"1,000,000 records {By}";

    protected abstract string By { get; }
    protected abstract TKey KeyOf(Currency record);
    protected abstract int Find(GameDataService data, TKey[] keys);

    public override void Open(Host host)
    {
        var world = new RawWorld();
        // Links each currency to an enumeration value, which the look-up by value needs.
        var values = new EnumDefinition { Header = new AssetHeader { Id = 1, Guid = "values" }, EnumType = (int)GameDataEnums.Types.EnumType.Currency };
        for (ulong i = 0; i < Records; i++)
        {
            ulong id = 1000 + i;
            // The product wraps around in 64 bits. As the multiplier is odd, different ids still
            // give different products, so no GUID occurs twice; x32 pads it to 32 hexadecimal
            // digits.
            world.Currencies.Add(new Currency { Header = new AssetHeader { Id = id, Guid = (id * 0x9E3779B97F4A7C15).ToString("x32") } });
            values.Entries.Add(new EnumValue { Id = ValueOf(id), Name = $"value{i}", AssetId = id });
        }
        world.Enums.Add(values);
        AddSettings(world);

        // Add throws on a duplicate, so KeyOf must give each record a key of its own.
        foreach (var record in world.Currencies) _plain.Add(KeyOf(record), record);
        var dice = new Random(1);
        // Drawn with a fixed seed and with repeats: each record turns up about 100 times. The keys
        // are made ahead, so that a frame pays only for looking up.
        for (int i = 0; i < Lookups; i++) _keys[i] = KeyOf(world.Currencies[dice.Next(Records)]);

        var data = new GameDataService(new GameConfiguration { World = world }, useLocalFiles: false, logger: null);
        host.At(FramePhase.AfterUpdate, () => Check(Find(data, _keys)));
    }

    public override Action Direct(Window window) => () =>
    {
        int found = 0;
        foreach (var key in _keys)
            if (_plain.TryGetValue(key, out var record) && record.Header is not null) found++;
        Check(found);
    };

    /// The records that must exist once.
    private static void AddSettings(RawWorld world)
    {
        // Id 2 lies clear of the enumeration's 1 and of the currencies, which start at 1000.
        var header = new AssetHeader { Id = 2, Guid = "settings" };
        world.QuestConfig.Add(new Proto.GameData.Quests.QuestConfig { Header = header });
        world.HomeBaseSettings.Add(new Proto.GameData.HomeBase.HomeBaseSettings { Header = header });
        world.RequirementsConfig.Add(new Proto.GameData.Requirement.RequirementsConfig { Header = header });
        world.PlayerProfileSettings.Add(new Proto.GameData.PlayerSettings.PlayerProfileSettings { Header = header });
        world.TimersSettings.Add(new Proto.GameData.Timer.TimersSettings { Header = header });
        world.FeaturesConfig.Add(new Proto.GameData.Features.FeaturesConfig { Header = header });
    }

    /// <summary>
    /// Ids run from 1000 to 10,999 and values from 501,000 to 510,999. The ranges don't overlap, so
    /// an id taken for a value would find nothing and Check would throw.
    /// </summary>
    protected static ulong ValueOf(ulong id) => id + 500_000;

    /// <summary>
    /// A single miss stops the benchmark, since a failed look-up may cost less than a successful
    /// one and would spoil the time.
    /// </summary>
    private static void Check(int found)
    {
        if (found != Lookups) throw new InvalidOperationException($"Only {found} of {Lookups} records were found.");
    }
}

public sealed class GameDataByGuid : GameDataLookups<string>
{
    protected override string By => "by GUID";
    protected override string KeyOf(Currency record) => record.Header.Guid;

    /// <summary>
    /// The loop stands in each derived class, so only the service's own call is made per key, with
    /// no virtual call or delegate around it.
    /// </summary>
    protected override int Find(GameDataService data, string[] keys)
    {
        int found = 0;
        foreach (string guid in keys)
            if (data.GetAssetRawByGuid<Currency>(guid, out var record) && record.Header is not null) found++;
        return found;
    }
}

public sealed class GameDataById : GameDataLookups<ulong>
{
    protected override string By => "by id";
    protected override ulong KeyOf(Currency record) => record.Header.Id;

    protected override int Find(GameDataService data, ulong[] keys)
    {
        int found = 0;
        foreach (ulong id in keys)
            if (data.GetAssetRaw<Currency>(id, out var record) && record.Header is not null) found++;
        return found;
    }
}

public sealed class GameDataByValue : GameDataLookups<ulong>
{
    protected override string By => "by enumeration value";
    protected override ulong KeyOf(Currency record) => ValueOf(record.Header.Id);

    /// <summary>
    /// The value alone isn't enough: the enumeration's type goes with it and selects the definition
    /// that Open filled.
    /// </summary>
    protected override int Find(GameDataService data, ulong[] keys)
    {
        int found = 0;
        foreach (ulong value in keys)
            if (data.GetAssetRaw<Currency>(GameDataEnums.Types.EnumType.Currency, value, out var record) && record.Header is not null) found++;
        return found;
    }
}
