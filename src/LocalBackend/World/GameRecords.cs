using System.Security.Cryptography;
using System.Text;
using System.Text.Json;
using Engine;
using Google.Protobuf;
using LocalBackend.Maps;
using Proto;
using Proto.Config.Protoworld;
using Proto.GameData;
using Proto.GameData.Dungeons;
using Proto.Orrish;
using Proto.Player;
using Proto.Vantor;

namespace LocalBackend;

/// The game's data as it is authored: every record by its id, and what clients download of it.
public sealed partial class GameRecords
{
    /// Nothing names them, and whoever begins without one would never get what is in it.
    private static readonly string[] Indispensable = ["heroes.json", "spells.json", "metagamerules.json", "daily_offers.json", "backend/new_account.json"];

    private readonly Dictionary<ulong, IMessage> _records = [];
    private readonly Dictionary<GameDataEnums.Types.EnumType, EnumDefinition> _enumerations = [];
    private readonly Dictionary<ulong, ulong> _recordsOfValues = [];
    private readonly Lazy<HashSet<string>> _endingScripts = new(ReadEndingScripts);

    public GameRecords(RawWorld world)
    {
        World = world;
        foreach (var section in RawWorld.Descriptor.Fields.InDeclarationOrder())
            if (section.IsRepeated && !section.IsMap && section.MessageType?.FindFieldByName("header") is { } header)
                foreach (IMessage record in (System.Collections.IList)section.Accessor.GetValue(world))
                    if (header.Accessor.GetValue(record) is AssetHeader { Id: not 0 and var id }) _records[id] = record;
        foreach (var enumeration in world.Enums)
        {
            _enumerations[(GameDataEnums.Types.EnumType)enumeration.EnumType] = enumeration;
            foreach (var value in enumeration.Entries) _recordsOfValues[value.Id] = value.AssetId;
        }
    }

    public RawWorld World { get; }
    public IReadOnlyList<Voucher> Vouchers { get; init; } = [];
    public People People { get; init; } = new();
    public IReadOnlyList<Letter> Letters { get; init; } = [];

    /// In their order; each Monday brings the next.
    public IReadOnlyList<ThemedWeek> ThemedWeeks { get; init; } = [];
    public IReadOnlyList<DatedModifier> Modifiers { get; set; } = [];

    /// Switches of clients and battles: the file's names are the message's.
    public AppConfiguration AppConfiguration { get; init; } = new();

    /// All files could be read, and have what they name.
    public bool IsWhole { get; init; } = true;

    /// What waits for a new player.
    public DbPlayer NewAccount { get; init; } = new();
    public byte[] Maps { get; private set; } = [];
    public byte[] MapsDigest => field ??= SHA1.HashData(Maps);

    public static GameRecords Read(string folder)
    {
        var (faults, names) = (new List<string>(), new WorldNames(folder));
        faults.AddRange(Indispensable.Select(names.PathOf).Where(path => !File.Exists(path)).Select(path => $"{path} is missing."));
        var abilities = ReadAbilityUpgrades(Path.GetFullPath(Path.Combine(folder, "..", "characters")), faults);
        var records = Read(names, ReadWorld(folder, names, faults), faults);
        (records.Maps, records.AbilityUpgrades) = (MapPacker.Pack(ContentIndex.Default), abilities);
        foreach (var fault in faults) EngineConsole.Error(fault);
        // While the window opens there is time; at the first login there is none.
        records.ConfigurationAt(DateTimeOffset.UtcNow.ToUnixTimeSeconds());
        return records;
    }

    /// All files beside the `world` itself, for the game and for the check of them.
    internal static GameRecords Read(WorldNames names, RawWorld world, ICollection<string> faults) => new(world)
    {
        People = People.Read(names, faults), Vouchers = Voucher.Read(names, faults), Letters = Letter.Read(names, faults),
        ThemedWeeks = ThemedWeek.Read(names, faults), Modifiers = DatedModifier.Read(names, faults),
        AppConfiguration = names.ReadIfThere<AppConfiguration>("backend/app_configuration.json", faults),
        NewAccount = names.ReadIfThere<DbPlayer>("backend/new_account.json", faults),
        IsWhole = faults.Count == 0,
    };

    /// Its hundreds of texts take a good part of a start to read; what came of them is kept.
    private static RawWorld ReadWorld(string folder, WorldNames names, List<string> faults)
    {
        var texts = Directory.Exists(folder)
            ? Directory.EnumerateFiles(folder, "*.json", SearchOption.AllDirectories).Concat(WorldNames.TextsBeside(folder)).Order(StringComparer.Ordinal)
            : Enumerable.Empty<string>();
        var kept = new Kept("world", Kept.KeyOf(typeof(GameRecords),
            texts.SelectMany(path => new[] { Encoding.UTF8.GetBytes(Path.GetRelativePath(folder, path)), File.ReadAllBytes(path) })
                .Prepend(typeof(RawWorld).Module.ModuleVersionId.ToByteArray())));
        if (kept.Read() is { } bytes) return RawWorld.Parser.ParseFrom(bytes);
        int known = faults.Count;
        var world = WorldReader.Read(names, faults);
        if (faults.Count == known) kept.Write(world.ToByteArray());
        return world;
    }

    /// A record by its id.
    public T? Find<T>(ulong id) where T : class, IMessage => _records.GetValueOrDefault(id) as T;

    /// The record behind a value of an enumeration.
    public T? FindByValue<T>(ulong value) where T : class, IMessage => _recordsOfValues.TryGetValue(value, out ulong id) ? Find<T>(id) : null;

    /// Clients mean values, but some name the record behind one.
    public ulong ValueOf(GameDataEnums.Types.EnumType type, ulong valueOrRecord) =>
        ValuesOf(type).FirstOrDefault(value => value.Id == valueOrRecord)?.Id
            ?? ValuesOf(type).FirstOrDefault(value => value.AssetId == valueOrRecord)?.Id ?? 0;

    public IEnumerable<EnumValue> ValuesOf(GameDataEnums.Types.EnumType type) =>
        _enumerations.GetValueOrDefault(type)?.Entries ?? Enumerable.Empty<EnumValue>();

    /// How many upgrades a hero's ability has, as its character's file says.
    public int AbilityUpgradesOf(CharacterTypeId hero) => AbilityUpgrades.GetValueOrDefault(hero);

    private Dictionary<CharacterTypeId, int> AbilityUpgrades
    {
        get => field ??= ReadAbilityUpgrades(Path.Combine(ContentIndex.Default.Folder!, "characters"), []);
        set;
    }

    private static Dictionary<CharacterTypeId, int> ReadAbilityUpgrades(string folder, List<string> faults)
    {
        var counts = new Dictionary<CharacterTypeId, int>();
        foreach (string path in Directory.Exists(folder) ? Directory.EnumerateFiles(folder, "*.json", SearchOption.AllDirectories) : [])
            try
            {
                using var character = JsonDocument.Parse(File.ReadAllText(path),
                    new() { CommentHandling = JsonCommentHandling.Skip, AllowTrailingCommas = true });
                if (character.RootElement.TryGetProperty("typeId", out var id) && Enum.TryParse(id.ToString(), out CharacterTypeId hero)
                    && character.RootElement.TryGetProperty("Def", out var definition) && definition.TryGetProperty("SpecialAbilityUpgrades", out var upgrades))
                    counts[hero] = upgrades.GetArrayLength();
            }
            catch (JsonException error) { faults.Add($"{path}:{(error.LineNumber ?? 0) + 1}: {error.Message.Split(" LineNumber")[0]}"); }
            catch (Exception error) when (error is IOException or InvalidOperationException) { faults.Add($"{path}: {error.Message}"); }
        return counts;
    }

    /// Whether the room has a script that can win the whole run at once.
    public bool MayEndRun(ulong room) => _endingScripts.Value.Contains(Path.GetFileNameWithoutExtension(Find<Room>(room)?.Header.Source ?? ""));

    /// By the names that the rooms' records give as their source.
    private static HashSet<string> ReadEndingScripts() => ContentIndex.Default.Files
        .Where(file => file.StartsWith("scripts/", StringComparison.Ordinal)
            && ContentIndex.Default.Find(file)!.ReadText().Contains("EndLevel", StringComparison.OrdinalIgnoreCase))
        .Select(file => Path.GetFileNameWithoutExtension(file).Replace("_", "")).ToHashSet(StringComparer.OrdinalIgnoreCase);

    private static ByteString Deflated(IMessage message)
    {
        using var bytes = new MemoryStream();
        using (var deflate = new System.IO.Compression.DeflateStream(bytes, System.IO.Compression.CompressionLevel.Fastest,
            leaveOpen: true)) message.WriteTo(deflate);
        return ByteString.CopyFrom(bytes.GetBuffer().AsSpan(0, (int)bytes.Length));
    }
}
