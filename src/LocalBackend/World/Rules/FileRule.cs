/*
 * Reports files that couldn't be read, and required fields that the others leave out. A parsed
 * message shows a default where its file says nothing, so FindLost reads the text again, and
 * FindMissing walks the JSON alongside the message's descriptor.
 */
using System.Text.Json;
using Google.Protobuf.Reflection;
using Proto.Config.Protoworld;
using Proto.Options;

namespace LocalBackend;

/// Each file fits its section, and brings what the schema requires. What it leaves out would count as 0.
internal sealed class FileRule : WorldRule
{
    protected override IEnumerable<string> FindFaults(AuthoredWorld world) => world.Unreadable;

    protected override IEnumerable<string> FindLost(AuthoredWorld world)
    {
        foreach (var (path, message) in world.Names.Files)
        {
            // Without a message there is no descriptor to walk along.
            if (message is null) continue;
            string json = File.ReadAllText(path);
            // A file read as RawWorld holds a single section, so its text is wrapped under the
            // file's name: heroes.json becomes an object with the one property "heroes", which
            // then matches a field of RawWorld.
            using var text = JsonDocument.Parse(message is RawWorld ? $"{{\"{Path.GetFileNameWithoutExtension(path)}\":{json}}}" : json);
            foreach (string missing in FindMissing(message.Descriptor, text.RootElement, "")) yield return $"{world.Shorten(path)}: {missing}";
        }
    }

    /// <summary>
    /// Expects an object, as TryGetProperty throws on other kinds; that is why the recursion looks
    /// at ValueKind first.
    /// </summary>
    private static IEnumerable<string> FindMissing(MessageDescriptor message, JsonElement json, string entry)
    {
        foreach (var field in message.Fields.InDeclarationOrder())
        {
            string at = entry + WorldNames.NameOf(field);
            // Any of three spellings will do. A property that is there with the value null counts
            // as present.
            if (!json.TryGetProperty(field.JsonName, out var value) && !json.TryGetProperty(field.Name, out value)
                && !json.TryGetProperty(WorldNames.NameOf(field), out value))
            {
                if (field.GetOptions()?.GetExtension(JsonSchemaOptionsExtensions.JsonSchema) is { Required: true } schema)
                    yield return $"{at} is missing{(schema.Description.Length > 0 ? $": {schema.Description}" : "")}.";
                // What is left out is not searched further, so required fields inside it aren't
                // reported.
                continue;
            }
            if (field.FieldType != FieldType.Message || field.IsMap) continue;
            if (value.ValueKind == JsonValueKind.Object)
                foreach (var missing in FindMissing(field.MessageType, value, at + ".")) yield return missing;
            else if (value.ValueKind == JsonValueKind.Array)
                foreach (var (i, item) in value.EnumerateArray().Index())
                    if (item.ValueKind == JsonValueKind.Object)
                        foreach (var missing in FindMissing(field.MessageType, item, $"{at}[{i}].")) yield return missing;
        }
    }
}
