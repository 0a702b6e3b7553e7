/*
 * Checks that no two files of records claim one id, and that the ids, guids and names in the
 * fields of messages lead to something that exists. `FindFaults` reports clashing ids. `FindLost`
 * first gathers sets of what is known, then walks the parts of the world and hands single values
 * to its `FaultOf`. `WorldRule` holds `FindLost` back while any file is unreadable, since the
 * records in such a file would look missing.
 */
using System.Collections;
using Google.Protobuf;
using Google.Protobuf.Reflection;
using Proto.Vantor;

namespace LocalBackend;

/// Records have a number of their own, and what they name by one is there.
internal sealed class RecordRule : WorldRule
{
    protected override IEnumerable<string> FindFaults(AuthoredWorld world)
    {
        var files = new Dictionary<ulong, string>();
        foreach (var (path, message) in world.Names.Files)
        {
            if (message?.Descriptor.FindFieldByName("header")?.Accessor.GetValue(message) is not AssetHeader { Id: var id }) continue;
            string file = world.Shorten(path);
            // `TryAdd` leaves the id with the file that came first: if three files have id 7, the
            // second and the third are reported, both against the first.
            if (!files.TryAdd(id, file)) yield return $"{file}: id {id} is that of {files[id]}, too; {world.Names.FreeNumberBeside(path)} is free for the newer one.";
        }
    }

    protected override IEnumerable<string> FindLost(AuthoredWorld world)
    {
        var ids = world.Names.Known("").Values.ToHashSet();
        var guids = ids.Select(WorldNames.GuidOf).Concat(world.All<AssetHeader>().Select(static header => header.Part.Guid)).ToHashSet();
        var values = world.All<EnumValue>().Select(static value => value.Part.Id).ToHashSet();
        // These texts are searched as they are, for an id in quotes. So "speed_anna" passes if
        // they hold "speed_anna" or "speed".
        string boosts = string.Concat(world.Index.Files.Where(static file => file.StartsWith("boosts/")).Select(file => world.Index.Find(file)!.ReadText()));

        foreach (var (place, message) in world.Parts)
            foreach (var field in message.Descriptor.Fields.InDeclarationOrder())
            {
                if (field.IsMap || field.FieldType is not (FieldType.Fixed64 or FieldType.UInt64 or FieldType.String)) continue;
                object value = field.Accessor.GetValue(message);
                if (value is not IList list) { if (FaultOf(field, value) is { } fault) yield return $"{place} {WorldNames.NameOf(field)} {fault}"; }
                else
                    for (int i = 0; i < list.Count; i++)
                        if (FaultOf(field, list[i]) is { } wrong) yield return $"{place} {WorldNames.NameOf(field)}[{i}] {wrong}";
            }

        // The order of the arms counts. Zero and empty values pass first, and a value that an arm
        // finds nothing wrong with falls through to the next: a Fixed64 whose name ends in enum_id
        // must be a record and a value of an enumeration, too.
        string? FaultOf(FieldDescriptor field, object? value) => value switch
        {
            0ul or "" => null,
            ulong id when field.FieldType == FieldType.Fixed64 && !ids.Contains(id) => $"{id} is no record.",
            ulong id when field.Name.EndsWith("enum_id") && !values.Contains(id) => $"{id} is no value of an enumeration.",
            string guid when WorldNames.KindOf(field) is not null && !guids.Contains(guid) => $"\"{guid}\" is the guid of no record.",
            string scene when field.Name == "scene_guid" && world.Index.Find(scene) is null => $"\"{scene}\" is no scene.",
            string map when field.Name == "tmx_file"
                && !world.Index.Files.Any(file => file.StartsWith("Levels/") && Path.GetFileNameWithoutExtension(file) == map) => $"\"{map}\" is no level.",
            string boost when field.Name == "readable_id" && !IsBoost(boost) => $"\"{boost}\" is no boost of content/boosts.",
            _ => null,
        };

        // Some stand once for all heroes, and are asked for with a hero's name behind theirs.
        bool IsBoost(string id) => boosts.Contains($"\"{id}\"") || (id.LastIndexOf('_') is > 0 and var end && boosts.Contains($"\"{id[..end]}\""));
    }
}
