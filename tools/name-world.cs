// Puts names in place of numbers in the files of content/world, and lays them out so that what fits stands on one line:
//     dotnet run tools/name-world.cs
// It can be run again at any time. A file is only written when it still means the same.
#:project ../src/LocalBackend/LocalBackend.csproj
#:property PublishAot=false

using System.Globalization;
using System.Runtime.CompilerServices;
using System.Text.Encodings.Web;
using System.Text.Json;
using System.Text.Json.Nodes;
using System.Text.RegularExpressions;
using Google.Protobuf;
using Google.Protobuf.Reflection;
using LocalBackend;
using Proto;
using Proto.Config.Protoworld;
using Proto.L10n;
using Proto.Options;
using Proto.Player;
using Proto.Vantor;

const int Width = 160;
const ulong Exact = 1UL << 53;      // the largest number that every reader of JSON keeps
// Found from the place of this source file, two levels up, so the tool can be run from any working
// directory.
string folder = Path.Combine(Path.GetDirectoryName(Path.GetDirectoryName(Here()))!, "content", "world");
var names = new WorldNames(folder);
var plain = new JsonSerializerOptions { Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping };
var known = new Dictionary<string, Dictionary<ulong, string>>();
// The way back from numbers to a text's key, for Named. A pair of table and key number must be
// unique, or ToDictionary throws.
var texts = names.Tables.ToDictionary(text => (text.Value.Number, Engine.TextTable.NumberOf(text.Key)), text => text.Key);
int written = 0;

foreach (var section in RawWorld.Descriptor.Fields.InDeclarationOrder())
{
    var place = section.GetOptions()?.GetExtension(WorldOptionsExtensions.World) ?? new();
    // The backend file holds only the value of one field of RawWorld, so the field's name goes
    // along for Rewrite to wrap it. The other two kinds of files hold whole messages of the
    // section's type.
    Rewrite(Path.Combine(folder, "backend", section.Name + ".json"), RawWorld.Descriptor, section.Name);
    if (place.DataFile.Length > 0) Rewrite(Path.Combine(folder, place.DataFile), section.MessageType);
    if (place.DataDir.Length > 0 && Directory.Exists(Path.Combine(folder, place.DataDir)))
        foreach (string path in Directory.GetFiles(Path.Combine(folder, place.DataDir), "*.json")) Rewrite(path, section.MessageType);
}
Rewrite(Path.Combine(folder, "backend", "new_account.json"), DbPlayer.Descriptor);
// Without a type the meaning isn't compared, and Named changes only properties that it knows by
// name, such as "item" or "payouts".
Rewrite(Path.Combine(folder, "backend", "letters.json"), null);
Rewrite(Path.Combine(folder, "backend", "vouchers.json"), null);
Rewrite(Path.Combine(folder, "backend", "themed_weeks.json"), null);
Rewrite(Path.Combine(folder, "backend", "app_configuration.json"), AppConfiguration.Descriptor);
// Changed as plain text, so its layout stays. A board without a known name keeps its number.
// Unlike Rewrite, Write doesn't ask whether the file exists.
Write(Path.Combine(folder, "backend", "people.json"), people => Regex.Replace(people, """(?<="scores_of_a_battle": \{")\d+""", board => NameOf("leaderboards", board.Value) ?? board.Value));
Console.WriteLine($"{written} files changed.");

void Write(string path, Func<string, string> change)
{
    // The change is worked out in full before anything is written, so an exception in it leaves
    // the file as it was.
    string before = File.ReadAllText(path), after = change(before);
    if (after == before) return;
    File.WriteAllText(path, after);
    written++;
}

void Rewrite(string path, MessageDescriptor? type, string? field = null)
{
    if (!File.Exists(path)) return;
    try
    {
        Write(path, text =>
        {
            // A bare list [1, 2] of a field "a" becomes {"a":[1, 2]}, which can be read as a
            // message; Lay gets the inner value again.
            string whole = field is null ? text : $"{{\"{field}\":{text}}}";
            using var before = JsonDocument.Parse(whole);
            var named = Named(before.RootElement, type);
            using var after = JsonDocument.Parse(named!.ToJsonString());
            // Both forms are read back into messages and compared. The exception is caught below,
            // so the file stays and the run goes on with the next.
            if (type is not null && !Equals(Meaning(path, before, type), Meaning(path, after, type))) throw new InvalidDataException("It would not mean the same.");
            return Lay(field is null ? named : named[field], 0, 0, isTop: true) + "\n";
        });
    }
    catch (Exception fault) when (fault is JsonException or InvalidDataException) { Console.WriteLine($"{Path.GetRelativePath(folder, path)} stays as it is. {fault.Message}"); }
}

/// Without what follows from the file's name and number.
IMessage Meaning(string path, JsonDocument json, MessageDescriptor type)
{
    var faults = new List<string>();
    if (names.Read(path, json.RootElement, "", type, faults) is not { } message) throw new InvalidDataException(string.Join(' ', faults).Replace(path + ": ", ""));
    // Named shortens a record's header to its id, so these two may differ between the readings and
    // are emptied before the comparison.
    if (type.FindFieldByName("header")?.Accessor.GetValue(message) is AssetHeader header) (header.Source, header.Guid) = ("", "");
    return message;
}

JsonNode? Named(JsonElement json, MessageDescriptor? type)
{
    if (json.ValueKind == JsonValueKind.Array) return new JsonArray([.. json.EnumerateArray().Select(entry => Named(entry, type))]);
    // Messages of google.protobuf have JSON forms of their own that don't follow their fields, so
    // they are copied as they are.
    if (json.ValueKind != JsonValueKind.Object || type?.FullName.StartsWith("google.protobuf.") == true) return JsonNode.Parse(json.GetRawText());
    // Only a reference with exactly these two properties becomes a bare key. If the numbers aren't
    // known, it goes on below as an ordinary object.
    if (type == TextRef.Descriptor && json.EnumerateObject().Count() == 2 && json.TryGetProperty("table_id", out var table) && json.TryGetProperty("key_id", out var key)
        && texts.TryGetValue((table.GetInt32(), long.Parse(key.ToString(), CultureInfo.InvariantCulture)), out var text)) return text;
    // A bare key doesn't say which table it is from, so it may stand only where the known table of
    // that key is the one named here.
    if (type == Text.Descriptor && json.EnumerateObject().Count() == 1 && json.TryGetProperty("ref", out var reference) && reference.TryGetProperty("name", out var name)
        && names.Tables.GetValueOrDefault(name.GetProperty("entry").GetString()!)?.Name == name.GetProperty("table").GetString()) return name.GetProperty("entry").GetString();

    var named = new JsonObject();
    bool isRecord = type?.FindFieldByName("header") is not null && json.TryGetProperty("header", out _);
    if (isRecord) named["id"] = ulong.Parse(json.GetProperty("header").GetProperty("id").ToString(), CultureInfo.InvariantCulture);
    // Order is kept. Properties that the type doesn't know are copied unchanged, and the others
    // take the name from WorldNames only where it differs from the field's own.
    foreach (var property in json.EnumerateObject())
    {
        if (isRecord && property.Name is "header" or "id") continue;
        // Letters and vouchers hold messages among other things.
        if (type is null && property.Name is "quest_line" or "daily_spin" && property.Value.ValueKind == JsonValueKind.String) named[property.Name] = NameOf(property.Name + "s", property.Value.GetString()!) ?? property.Value.GetString();
        else if (type is null) named[property.Name] = Named(property.Value, property.Name switch { "item" or "letter" => InboxItem.Descriptor, "payouts" => VoucherPayouts.Descriptor, _ => null });
        else if (type.Fields.InDeclarationOrder().FirstOrDefault(field => field.Name == property.Name || field.JsonName == property.Name) is not { } field) named[property.Name] = JsonNode.Parse(property.Value.GetRawText());
        else named[WorldNames.NameOf(field) is var own && own != field.Name ? own : property.Name] = Value(property.Value, field);
    }
    return named;
}

JsonNode? Value(JsonElement json, FieldDescriptor field)
{
    if (field.FieldType == FieldType.Message && !field.IsMap) return Named(json, field.MessageType);
    if (json.ValueKind == JsonValueKind.Array) return new JsonArray([.. json.EnumerateArray().Select(entry => Value(entry, field))]);
    string text = json.ToString();
    if (WorldNames.KindOf(field) is { } kind && NameOf(kind, text, WorldNames.IsGuid(field)) is { } name) return name;
    // JSON for protobuf writes 64-bit numbers as strings. "42" becomes 42, but "9007199254740992"
    // (Exact) stays a string, and so does a negative one, since NumberStyles.None allows no sign.
    bool isNumber = field.FieldType is FieldType.Fixed64 or FieldType.UInt64 or FieldType.Int64 && ulong.TryParse(text, NumberStyles.None, CultureInfo.InvariantCulture, out ulong number) && number < Exact;
    return JsonNode.Parse(isNumber ? text : json.GetRawText());
}

string? NameOf(string kind, string text, bool isGuid = false)
{
    // Turned round once for each kind and then kept. If several names share a number, the first
    // wins. Guids are read as hexadecimal, so "1f" is 31; what can't be read or isn't known gives
    // null.
    if (!known.TryGetValue(kind, out var byNumber)) known[kind] = byNumber = names.Known(kind).GroupBy(entry => entry.Value).ToDictionary(same => same.Key, same => same.First().Key);
    return ulong.TryParse(text, isGuid ? NumberStyles.AllowHexSpecifier : NumberStyles.None, CultureInfo.InvariantCulture, out ulong number) ? byNumber.GetValueOrDefault(number) : null;
}

/// On one line if there is room after what stands before it.
string Lay(JsonNode? node, int depth, int before, bool isTop = false)
{
    string line = Line(node);
    // At depth 2, after a name of 10 characters, a line of 145 fits (4 + 10 + 145 = 159) and one
    // of 146 is broken up. The top is broken up unless it is empty.
    if (node is not (JsonObject { Count: > 0 } or JsonArray { Count: > 0 }) || !isTop && depth * 2 + before + line.Length < Width) return line;
    string indent = new(' ', depth * 2 + 2);
    var parts = node is JsonObject all
        ? all.Select(entry => $"{Line(entry.Key)}: " is var name ? name + Lay(entry.Value, depth + 1, name.Length) : "")
        : node.AsArray().Select(entry => Lay(entry, depth + 1, 0));
    return (node is JsonObject ? "{\n" : "[\n") + string.Join(",\n", parts.Select(part => indent + part)) + "\n" + indent[2..] + (node is JsonObject ? "}" : "]");
}

// Keys come through here as well, to be quoted and escaped like other strings. An empty object
// falls to the last case and gives {}.
string Line(JsonNode? node) => node switch
{
    JsonObject { Count: > 0 } all => $"{{ {string.Join(", ", all.Select(entry => $"{Line(entry.Key)}: {Line(entry.Value)}"))} }}",
    JsonArray all => $"[{string.Join(", ", all.Select(Line))}]",
    null => "null",
    _ => node.ToJsonString(plain),
};

static string Here([CallerFilePath] string path = "") => path;
