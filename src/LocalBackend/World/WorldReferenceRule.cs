/*
 * Reads each file of the world into a message and reports references that lead nowhere, ids used
 * twice and records that no list names. FindFaults drives it in passes: Remember collects ids,
 * guids and enumeration values from all messages, then Check walks every message against them, and
 * then come CheckLists and the checks for single types. The passes share the collections below, so
 * their order matters: a reference may point to a file that is read later. The collections are
 * only added to during a run, and _faults is what the caller gets.
 */
using System.Collections;
using Engine;
using Google.Protobuf;
using Google.Protobuf.Reflection;
using Proto.Config;
using Proto.GameData.Dungeons;
using Proto.GameData.GameMode;
using Proto.Vantor;

namespace LocalBackend;

/// Checks what the data of the world names: records and values of enumerations by their ids.
internal sealed partial class WorldReferenceRule : ContentRule
{
    private readonly Dictionary<ulong, string> _records = [];      // id -> file
    private HashSet<ulong> _ids = [];                              // also of files that can't be read
    private HashSet<string> _guids = [];
    private readonly HashSet<string> _named = [];                  // guids that other records name
    private WorldNames _names = new("");
    private readonly Dictionary<string, IMessage> _recordsByGuid = [];
    private readonly HashSet<ulong> _values = [];
    /// <summary>
    /// The text of all files below boosts/, joined; IsBoost searches it for an id in quotes.
    /// </summary>
    private string _boosts = "";
    private readonly List<string> _faults = [];
    private ContentIndex _index = ContentIndex.Default;

    /// <summary>
    /// Without a content folder there is nothing to read, and the answer is empty.
    /// </summary>
    public override IEnumerable<string> FindFaults(Host host)
    {
        _index = host.Part<AssetStore>().Index;
        if (_index.Folder is not { } content) return [];
        _names = new WorldNames(Path.Combine(content, WorldRule.Folder));
        _ids = [.. _names.Known("").Values];
        // Guids are ids written as 32 lower-case hex digits: 255 becomes thirty zeros and ff.
        // Remember adds those that headers bring.
        _guids = [.. _ids.Select(WorldNames.GuidOf)];
        // What can't be read is told by the rule about files.
        var files = WorldRule.FilesOf(_index)
            .Select(file => (Name: "content/" + file.Address, Message: _names.Read(Path.Combine(content, file.Address), file.Type, new List<string>())!))
            .Where(file => file.Message is not null).ToArray();
        // This has to end before Check begins, or references to files further back in the array
        // would look broken.
        foreach (var (file, message) in files) Remember(file, message);
        _boosts = string.Concat(_index.Files.Where(file => file.StartsWith("boosts/")).Select(file => _index.Find(file)!.ReadText()));
        foreach (var (file, message) in files) Check(file + ": ", message);
        CheckLists(files.Select(static file => file.Message).OfType<EnumDefinition>());
        // For bots, Except compares as sets, so an unknown team id is told once for a file,
        // however many personalities use it.
        foreach (var (file, message) in files)
            if (message is Dungeon dungeon) CheckDungeon(file, dungeon);
            else if (message is Proto.GameData.Dungeons.Room room) CheckRoom(file, room);
            else if (message is DungeonArea area)
                foreach (var node in area.Nodes) CheckNode(file, node);
            else if (message is BotConfig bots)
                _faults.AddRange(bots.BotPersonalities.SelectMany(setup => setup.TeamIds)
                    .Except(bots.Teams.Concat(bots.PersonalityOnlyTeams).Select(team => team.Id))
                    .Select(id => $"{file}: botPersonalities.teamIds \"{id}\" is no team."));
        return _faults;
    }

    /// <summary>
    /// Messages without a header field aren't records and leave no id behind. Where two files claim
    /// an id, the first keeps it, in _records as in _recordsByGuid, and the second is told.
    /// </summary>
    private void Remember(string file, IMessage message)
    {
        if (message.Descriptor.FindFieldByName("header") is { } field)
        {
            if (field.Accessor.GetValue(message) is not AssetHeader { Id: > 0 } header)
            {
                _faults.Add($"{file}: id is missing; {FreeBeside(file)} is free.");
                return;
            }
            if (!_records.TryAdd(header.Id, file)) _faults.Add($"{file}: id {header.Id} is taken by {_records[header.Id]}; {FreeBeside(file)} is free.");
            _recordsByGuid.TryAdd(header.Guid, message);
            _guids.Add(header.Guid);
        }
        if (message is not EnumDefinition enumeration) return;
        // Three entries with the same id make one fault, which names the last and the first of
        // them.
        foreach (var twice in enumeration.Entries.GroupBy(value => value.Id).Where(values => values.Count() > 1))
            _faults.Add($"{file}: {twice.Last().Name}.id {twice.Key} is that of {twice.First().Name} too.");
        // Values of all enumerations share one set, so Check can tell that an id is a value
        // somewhere, not which enumeration it belongs to.
        _values.UnionWith(enumeration.Entries.Select(value => value.Id));
    }

    /// The game goes by these lists: what isn't in its own, nobody can build, wear or own.
    private void CheckLists(IEnumerable<EnumDefinition> lists)
    {
        foreach (var list in lists)
        {
            // Ids without a record are dropped here, because FolderOf would throw on them. The
            // remaining ones decide which folders the list is answerable for: if it names one
            // record of a folder, it must name all of them, while folders it never touches are not
            // its concern.
            var named = list.Entries.Select(static value => value.AssetId).Where(_records.ContainsKey).ToHashSet();
            foreach (string? folder in named.Select(FolderOf).Distinct())
                foreach (var (id, file) in _records)
                    if (FolderOf(id) == folder && !named.Contains(id)) _faults.Add($"{file}: no entry of {_records[list.Header.Id]} names it: nobody ever gets it.");
        }

        string? FolderOf(ulong id) => Path.GetDirectoryName(_records[id]);
    }

    /// The next number after those of its folder.
    private ulong FreeBeside(string file)
    {
        // Cuts the front off the folder, so that content/world/export/rooms asks for the kind
        // "rooms". The file must therefore lie in a folder below export.
        ulong id = _names.Known(Path.GetDirectoryName(file)![$"content/{WorldRule.Folder}export/".Length..]).Values.Max();
        // Ids are unique across folders, so numbers taken elsewhere are skipped: if the highest
        // here is 41 and another folder has 42, the answer is 43.
        do id++;
        while (_ids.Contains(id));
        return id;
    }

    /// <summary>
    /// Walks a message depth first and lengthens the path on the way, as in "nodes[2].title".
    /// Headers are left out, since they hold the record's own id and not a reference.
    /// </summary>
    private void Check(string at, IMessage message)
    {
        if (message is AssetHeader) return;
        foreach (var field in message.Descriptor.Fields.InDeclarationOrder())
        {
            // Maps are not entered, so nothing inside them is compared or noted in _named.
            if (field.IsMap) continue;
            object? value = field.Accessor.GetValue(message);
            if (value is not IList list) Check(at + field.JsonName, field, value);
            else for (int i = 0; i < list.Count; i++) Check($"{at}{field.JsonName}[{i}]", field, list[i]);
        }
    }

    private void Check(string at, FieldDescriptor field, object? value)
    {
        if (value is string name && WorldNames.KindOf(field) is not null) _named.Add(name);
        // Zero and empty text mean that nothing is named, and pass. A part that isn't set is null,
        // matches no case, and so ends the walk.
        switch (value)
        {
            case IMessage part: Check(at + ".", part); break;
            case ulong id and not 0 when field.FieldType == FieldType.Fixed64 && !_ids.Contains(id): _faults.Add($"{at} {id} is no record."); break;
            case ulong id and not 0 when field.Name.EndsWith("enum_id") && !_values.Contains(id):
                _faults.Add($"{at} {id} is no value of an enumeration."); break;
            case string { Length: > 0 } guid when WorldNames.KindOf(field) is not null && !_guids.Contains(guid):
                _faults.Add($"{at} \"{guid}\" is the guid of no record."); break;
            case string { Length: > 0 } scene when field.Name == "scene_guid" && _index.Find(scene) is null:
                _faults.Add($"{at} \"{scene}\" is no scene."); break;
            // Only the bare file name counts: "cave" is met by cave with any extension, in any
            // folder below Levels/.
            case string { Length: > 0 } map when field.Name == "tmx_file"
                && !_index.Files.Any(file => file.StartsWith("Levels/") && Path.GetFileNameWithoutExtension(file) == map):
                _faults.Add($"{at} \"{map}\" is no level."); break;
            // IsBoost also accepts an id without its last part: for "speed_up_anna" it looks for
            // "speed_up_anna" and then "speed_up", but not for "speed".
            case string { Length: > 0 } boost when field.Name == "readable_id" && !IsBoost(boost):
                _faults.Add($"{at} \"{boost}\" is no boost of content/boosts."); break;
        }
    }

    /// Some stand once for all heroes, and are asked for with a hero's name behind theirs.
    private bool IsBoost(string id) => _boosts.Contains($"\"{id}\"") || (id.LastIndexOf('_') is > 0 and var end && _boosts.Contains($"\"{id[..end]}\""));
}
