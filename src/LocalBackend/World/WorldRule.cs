/*
 * Checks the world's files in two steps. First it runs the readers over them with one shared
 * WorldNames, only to collect their faults. If there are none, FilesOf pairs each file with the
 * message type of its section, and FindGaps compares the raw JSON with that type. The raw text is
 * needed because a parsed message may not show whether a 0 was written or left out.
 */
using System.Text.Json;
using Engine;
using Google.Protobuf.Reflection;
using Proto.Config.Protoworld;
using Proto.Options;

namespace LocalBackend;

/// Checks the data of the world: each file fits its section, and brings what the schema requires. What it leaves out would count as 0.
internal sealed class WorldRule : ContentRule
{
    /// <summary>
    /// The slash at the end matters: paths are joined straight onto this.
    /// </summary>
    internal const string Folder = "world/";

    public override IEnumerable<string> FindFaults(Host host)
    {
        var index = host.Part<AssetStore>().Index;
        if (index.Folder is not { } content) return [];

        var unreadable = new List<string>();
        var names = new WorldNames(Path.Combine(content, Folder));
        WorldReader.Read(names, unreadable);
        People.Read(names, unreadable);
        Voucher.Read(names, unreadable);
        Letter.Read(names, unreadable);
        GameRecords.ReadNewAccount(names, unreadable);
        ThemedWeek.Read(names, unreadable);
        DatedModifier.Read(names, unreadable);
        WorldReader.ReadAppConfiguration(names, unreadable);
        // Turns the absolute path in a fault into one that starts with content/.
        var faults = unreadable.ConvertAll(fault => fault.Replace(content + Path.DirectorySeparatorChar, "content/"));
        // The parsing below catches nothing, so a file with broken JSON would end the check with
        // an exception instead of a fault.
        if (faults.Count > 0) return faults;

        foreach (var (address, type) in FilesOf(index))
        {
            using var text = JsonDocument.Parse(index.Find(address)!.ReadText());
            // FindGaps is lazy and reads from the document; AddRange uses it up before the
            // document is disposed.
            faults.AddRange(FindGaps(type, text.RootElement, "").Select(gap => $"content/{address}: {gap}"));
        }
        return faults;
    }

    /// Each file with the message that it holds.
    internal static IEnumerable<(string Address, MessageDescriptor Type)> FilesOf(ContentIndex index) =>
        from section in RawWorld.Descriptor.Fields.InDeclarationOrder()
        let place = section.GetOptions()?.GetExtension(WorldOptionsExtensions.World)
        where place is not null
        from file in index.Files
        where IsOf(place, file)
        select (file, WorldReader.RecordOf(section));

    /// <summary>
    /// A data file goes before a folder. A folder takes only the JSON files directly in it: for
    /// export/rooms, world/export/rooms/a.json belongs and world/export/rooms/old/a.json doesn't.
    /// </summary>
    private static bool IsOf(WorldOpts place, string file) =>
        place.DataFile.Length > 0 ? file == Folder + place.DataFile
        : place.DataDir.Length > 0 && file.EndsWith(".json") && Path.GetDirectoryName(file)!.Replace('\\', '/') == Folder + place.DataDir;

    /// <summary>
    /// Goes by the fields of the schema, not by the keys of the JSON, so unknown keys don't show up
    /// here.
    /// </summary>
    private static IEnumerable<string> FindGaps(MessageDescriptor message, JsonElement json, string entry)
    {
        foreach (var field in message.Fields.InDeclarationOrder())
        {
            string at = entry + field.JsonName;
            // A field may be written in three ways, such as roomId, room_id or room; it is missing
            // only if none is there.
            if (!json.TryGetProperty(field.JsonName, out var value) && !json.TryGetProperty(field.Name, out value)
                && !json.TryGetProperty(WorldNames.NameOf(field), out value))
            {
                // A missing part is told at most once, for itself: what it would require inside is
                // not asked for.
                if (field.GetOptions()?.GetExtension(JsonSchemaOptionsExtensions.JsonSchema) is { Required: true } schema)
                    yield return $"{at} is missing{(schema.Description.Length > 0 ? $": {schema.Description}" : "")}.";
                continue;
            }
            if (field.FieldType != FieldType.Message || field.IsMap) continue;
            // Only objects have fields to go through; a value written as plain text or a number
            // counts as present.
            if (value.ValueKind == JsonValueKind.Object)
                foreach (var gap in FindGaps(field.MessageType, value, at + ".")) yield return gap;
            else if (value.ValueKind == JsonValueKind.Array)
                foreach (var (i, item) in value.EnumerateArray().Index())
                    if (item.ValueKind == JsonValueKind.Object)
                        foreach (var gap in FindGaps(field.MessageType, item, $"{at}[{i}].")) yield return gap;
        }
    }
}
