using System.Globalization;
using System.Text;
using System.Text.Json;
using System.Text.RegularExpressions;
using Engine;
using Google.Protobuf;
using Google.Protobuf.Reflection;
using Proto.Vantor;

namespace LocalBackend;

/// Authored files of the world name things where messages have numbers: a text by its key, a record by its file, a value by what its
/// enumeration calls it. Here names become numbers, before anything else reads them. Numbers may stay.
public sealed partial class WorldNames(string folder)
{
    /// What the numbers in a field stand for: records of a folder below export, or the values of an enumeration there.
    /// Where any record will do, its folder stands before its name.
    private static readonly Dictionary<string, string> Kinds = new (string Kind, string Fields)[]
    {
        ("", "asset_id default_asset_id"),
        ("battle_rules", "battle_rules_id battle_rules_override battle_rules_id_for_ui battle_rules_id_for_debug"),
        ("boost_chains", "boost_chain_ids_allowed boost_chain_ids_forbidden"),
        ("boost_probabilities", "draw_probabilities_id"),
        ("boost_selections", "selection_id"),
        ("boosts", "boost_id boost_ids positive_boost_id negative_boost_id boost_ids_allowed boost_ids_forbidden"),
        ("campaign_chests", "campaign_chest_id"),
        ("daily_spins", "default_daily_spin_id"),
        ("dungeon_areas", "dungeon_area_ids"),
        ("dungeons", "node_asset_id dungeon_id level_ref unlocked_campaign_level_ref locked_campaign_level_ref"),
        ("enums/currency", "currency_enum_id currency_id base_resource_cost_currency_enum_id base_resources_fallback_order_enum_ids "
            + "currencies_picked_up_immediately affected_currency_types"),
        ("enums/game_mode_slot", "game_mode_slot_id game_mode_slot_enum_id any_game_mode_slot_ids"),
        ("enums/home_base_object", "object_id home_base_object_id replacement_object_enum_id"),
        ("enums/player_icon", "player_icons_v2 starting_player_icons current_icon_v2"),
        ("enums/player_icon_frame", "player_icon_frames_v2 starting_player_icon_frames current_icon_frame_v2"),
        ("features/feature_definitions", "feature_definition_id"),
        ("game_modes", "game_mode_id"),
        ("gameover_continues", "gameover_continue_ids"),
        ("home_base/ambient_life/navigation", "navigation_area_asset_id"),
        ("home_base/recipes", "recipe_id available_recipes_ids"),
        ("leaderboards", "config_id trophy_leaderboard_payout_id"),
        ("maps", "backdrop_map_id backdrop_override_id"),
        ("perks", "perk_asset_ids"),
        ("quest_groups", "quest_group_id quest_groups daily_quests weekly_quests campaign_quests"),
        ("quest_lines", "quest_line_id home_base_quest_lines"),
        ("quests", "quest_ids chained_id"),
        ("requirements", "requirement_ids unlock_requirement_ids additional_fulfil_requirements"),
        ("room_loot", "loot_id"),
        ("rooms", "room_id before_room_id after_room_id"),
        ("season_passes", "season_pass_id"),
        ("totalizers", "totalizer_id totalizer_ids"),
        ("wheels", "wheel_id"),
    }.SelectMany(kind => kind.Fields.Split(' '), (kind, field) => (kind.Kind, field)).ToDictionary(pair => pair.field, pair => pair.Kind);

    private const int GuidLength = 32;

    private static readonly JsonParser Parser = new(JsonParser.Settings.Default);

    private readonly Dictionary<string, IReadOnlyDictionary<string, ulong>> _known = [];
    private readonly Dictionary<string, IMessage?> _files = [];
    private readonly Dictionary<string, ulong> _offered = [];      // free numbers, by the files that need one
    private readonly Dictionary<MessageDescriptor, Dictionary<string, FieldDescriptor>> _fields = [];
    private readonly Lazy<Dictionary<string, Table>> _tables = new(() => ReadTables(folder));

    /// Some messages call a table of texts by its name, and some by its number.
    public sealed record Table(string Name, int Number);

    /// The table of each text, by its key.
    public IReadOnlyDictionary<string, Table> Tables => _tables.Value;

    /// What the numbers in this field stand for; none if they only count.
    public static string? KindOf(FieldDescriptor field) =>
        field.FieldType is FieldType.Fixed64 or FieldType.UInt64 || IsGuid(field) ? Kinds.GetValueOrDefault(field.Name) : null;

    /// Dungeons have the numbers of their records in hex, and so has who names one as a level.
    public static bool IsGuid(FieldDescriptor field) => field.FieldType == FieldType.String
        && (field.ContainingType.File.Name == "game_data/dungeons/dungeon.proto" || field.Name.EndsWith("level_ref", StringComparison.Ordinal));

    /// What authors call a field that stands for something: "room" for room_id, "boosts" for boost_ids, "title" for title_ref.
    public static string NameOf(FieldDescriptor field)
    {
        if (KindOf(field) is null && !(field.FieldType == FieldType.Message && field.MessageType == TextRef.Descriptor)) return field.Name;
        string name = Endings().Replace(field.Name, ending => ending.Value is ['s', ..] or [.., 's'] ? "s" : "");
        return field.ContainingType.FindFieldByName(name) is null ? name : field.Name;
    }

    [GeneratedRegex("s?(_enum|_asset)?_ids?(?=_|$)|_refs?$")]
    private static partial Regex Endings();

    internal string PathOf(string file) => Path.Combine(folder, file);

    /// All that was read, with its messages; files of other things have none.
    internal IReadOnlyDictionary<string, IMessage?> Files => _files;

    /// The message that an authored file holds, or only one field of it. None when the two don't fit, or when it names what isn't there; the faults say why.
    public IMessage? Read(string path, MessageDescriptor type, ICollection<string> faults, string? field = null)
    {
        _files[path] = null;
        WrittenMembers.Listener?.AddFile(path);
        try
        {
            using var document = field is null ? Parse(path) : JsonDocument.Parse($"{{\"{field}\":{File.ReadAllText(path)}}}");
            if (!IsRecord(type) || IdOf(document.RootElement) > 0) return _files[path] = Read(path, document.RootElement, "", type, faults);
            faults.Add($"{path}: id is missing; {FreeNumberBeside(path)} is free.");
        }
        catch (JsonException error) { faults.Add($"{path}:{(error.LineNumber ?? 0) + 1}: {error.Message.Split(" LineNumber")[0]}"); }
        catch (IOException error) { faults.Add($"{path}: {error.Message}"); }
        return null;
    }

    internal T ReadIfThere<T>(string file, ICollection<string> faults) where T : class, IMessage<T>, new() =>
        PathOf(file) is var path && File.Exists(path) && Read(path, new T().Descriptor, faults) is T message ? message : new();

    /// A file that holds more than messages, if it is there.
    internal void Read(string file, ICollection<string> faults, Action<AuthoredEntry> read)
    {
        string path = PathOf(file);
        if (!File.Exists(path)) return;
        _files[path] = null;
        WrittenMembers.Listener?.AddFile(path);
        try
        {
            using var document = Parse(path);
            var all = new AuthoredEntry(this, document.RootElement, path, "", faults);
            read(all);
            all.TellUnasked();
        }
        catch (JsonException error) { faults.Add($"{path}:{(error.LineNumber ?? 0) + 1}: {error.Message.Split(" LineNumber")[0]}"); }
        catch (Exception error) when (error is KeyNotFoundException or InvalidOperationException or IOException) { faults.Add($"{path}: {error.Message}"); }
    }

    /// What a file lists, without the entries that can't be read.
    internal List<T> ReadList<T>(string file, ICollection<string> faults, Func<AuthoredEntry, T?> read, string list = "") where T : class
    {
        var found = new List<T>();
        Read(file, faults, all =>
        {
            foreach (var entry in all.List(list))
            {
                if (read(entry) is { } one) found.Add(one);
                entry.TellUnasked();
            }
        });
        return found;
    }

    /// One entry of a file that holds more than messages.
    public IMessage? Read(string path, JsonElement json, string place, MessageDescriptor type, ICollection<string> faults)
    {
        var found = new List<string>();
        string resolved = Resolve(path, json, place, type, found);
        try
        {
            var message = Parser.Parse(resolved, type);
            if (found.Count == 0) return message;
        }
        catch (Exception error) when (error is InvalidProtocolBufferException or InvalidJsonException)
        {
            found.Add(JsonFault.Find(resolved, type, place) ?? error.Message);
        }
        foreach (string fault in found) faults.Add($"{path}: {fault}");
        return null;
    }

    private string Resolve(string path, JsonElement json, string place, MessageDescriptor type, ICollection<string> faults)
    {
        using var bytes = new MemoryStream();
        using (var text = new Utf8JsonWriter(bytes)) new Resolving(this, text, path, faults).Write(json, type, place);
        return Encoding.UTF8.GetString(bytes.GetBuffer(), 0, (int)bytes.Length);
    }

    /// The number behind a name of this kind. A number stands for itself.
    internal ulong Find(string kind, string name, string place, ICollection<string> faults) =>
        ulong.TryParse(name, NumberStyles.None, CultureInfo.InvariantCulture, out ulong number)
            ? number : Find(Known(kind), name, $"world/export/{kind}".TrimEnd('/'), place, faults);

    private static T? Find<T>(IReadOnlyDictionary<string, T> known, string name, string where, string place, ICollection<string> faults)
    {
        if (!known.TryGetValue(name, out var found))
            faults.Add($"{place} \"{name}\" is not in content/{where}{Spelling.DidYouMean(Spelling.Nearest(name, known.Keys))}");
        return found;
    }

    private static bool IsGuid(string text) => text.Length == GuidLength && text.All(char.IsAsciiHexDigitLower);

    internal static string GuidOf(ulong id) => id.ToString($"x{GuidLength}", CultureInfo.InvariantCulture);

    /// Pictures and statistics know a record by the name in it: Grotto for dungeon_areas/grotto.json, and its own for a boost.
    private string SourceOf(string path, JsonElement record)
    {
        var words = Path.GetFileNameWithoutExtension(path).Split('_', StringSplitOptions.RemoveEmptyEntries);
        string name = record.TryGetProperty("readable_id", out var own)
            ? own.ToString() : string.Concat(words.Select(word => char.ToUpperInvariant(word[0]) + word[1..]));
        return $"{Path.GetRelativePath(folder, Path.GetDirectoryName(path)!).Replace('\\', '/')}/{name}.asset";
    }

    private Dictionary<string, FieldDescriptor> FieldsOf(MessageDescriptor type)
    {
        if (_fields.TryGetValue(type, out var fields)) return fields;
        fields = type.Fields.InDeclarationOrder().ToDictionary(field => field.Name);
        foreach (var field in type.Fields.InDeclarationOrder())
        {
            fields.TryAdd(field.JsonName, field);
            fields.TryAdd(NameOf(field), field);
        }
        return _fields[type] = fields;
    }
}
