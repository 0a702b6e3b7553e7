/*
 * Rewrites the JSON of a file so that it can be read as a message: names of records, values and
 * texts become numbers, guids or references. The public `Write` takes an object and its message
 * type, looks up the field for each property and passes the value to the private `Write`, which
 * splits arrays, and on to `WriteOne`, which resolves a name or goes back to the first for a
 * nested message. All of them write to the one `text` in the order they read, and collect problems
 * in `faults` under the `place` they have reached.
 */
using System.Globalization;
using System.Text.Json;
using Engine;
using Google.Protobuf.Reflection;
using Proto.L10n;
using Proto.Vantor;

namespace LocalBackend;

public sealed partial class WorldNames
{
    /// Copies one text, with numbers in place of its names.
    private readonly struct Resolving(WorldNames names, Utf8JsonWriter text, string path, ICollection<string> faults)
    {
        public void Write(JsonElement json, MessageDescriptor type, string place)
        {
            // A plain string where a message is expected is the short form for a text. Anything
            // else that is no object, and the types of google.protobuf, whose JSON has forms of
            // its own, is copied as it stands.
            if (json.ValueKind == JsonValueKind.String && type == TextRef.Descriptor) WriteText(json.GetString()!, place);
            else if (json.ValueKind == JsonValueKind.String && type == Text.Descriptor) WriteNamedText(json.GetString()!, place);
            else if (json.ValueKind != JsonValueKind.Object || type.FullName.StartsWith("google.protobuf.", StringComparison.Ordinal)) json.WriteTo(text);
            else
            {
                text.WriteStartObject();
                bool isRecord = IsRecord(type);
                if (isRecord) WriteHeader(json, type);
                var fields = names.FieldsOf(type);
                foreach (var property in json.EnumerateObject())
                {
                    // `WriteHeader` has dealt with these already, and copying them would write
                    // them twice. An id that is no number is an ordinary field and goes on below.
                    if (isRecord && (property.Name == "header" || property.Name == "id" && NumberIn(json) is not null)) continue;
                    var field = fields.GetValueOrDefault(property.Name);
                    // A property written with its JSON name keeps it; one found under another name
                    // gets the name of the field in the proto.
                    text.WritePropertyName(field is null || field.JsonName == property.Name ? property.Name : field.Name);
                    if (field is null) property.Value.WriteTo(text);      // whoever reads the message tells of it
                    else
                    {
                        string at = place.Length > 0 ? $"{place}.{property.Name}" : property.Name;
                        WrittenMembers.Listener?.Add(type.ClrType.GetProperty(field.PropertyName)!, $"{path}: {at}", property.Value);
                        Write(property.Value, field, at);
                    }
                }
                text.WriteEndObject();
            }
        }

        private void Write(JsonElement json, FieldDescriptor field, string place)
        {
            // Maps aren't taken apart: they reach the end of `WriteOne` and are copied whole,
            // names in them included.
            if (field.IsRepeated && !field.IsMap && json.ValueKind == JsonValueKind.Array)
            {
                text.WriteStartArray();
                foreach (var (i, entry) in json.EnumerateArray().Index()) WriteOne(entry, field, $"{place}[{i}]");
                text.WriteEndArray();
            }
            else WriteOne(json, field, place);
        }

        private void WriteOne(JsonElement json, FieldDescriptor field, string place)
        {
            // Strings that are empty or already guids are left as they are. Otherwise the kind of
            // the field says in which list to look the name up.
            if (field.FieldType == FieldType.Message && !field.IsMap) Write(json, field.MessageType, place);
            else if (json.ValueKind == JsonValueKind.String && KindOf(field) is { } kind && json.GetString() is { Length: > 0 } name && !IsGuid(name))
            {
                ulong number = names.Find(kind, name, place, faults);
                // Numbers go out as strings, as JSON for protobuf has 64-bit integers. For the
                // number 42 a field gets "42", or `GuidOf(42)` if it holds guids; 0 makes an empty
                // guid.
                text.WriteStringValue(!IsGuid(field) ? number.ToString(CultureInfo.InvariantCulture) : number > 0 ? GuidOf(number) : "");
            }
            else json.WriteTo(text);
        }

        /// Records say their number alone; the rest of the header follows from it and from the file.
        private void WriteHeader(JsonElement json, MessageDescriptor type)
        {
            bool hasHeader = json.TryGetProperty("header", out var header);
            // Without a number there is nothing to derive a header from, so one that exists is
            // copied unchanged, whatever it is, for the reader of the message to judge.
            if (IdOf(json) is not { } id || hasHeader && header.ValueKind != JsonValueKind.Object)
            {
                if (hasHeader) { text.WritePropertyName("header"); header.WriteTo(text); }
                return;
            }
            text.WriteStartObject("header");
            text.WriteString("id", id.ToString(CultureInfo.InvariantCulture));
            // A guid or source that the file gives wins: it is only made up here if missing, and
            // copied with the other properties below.
            if (!hasHeader || !header.TryGetProperty("guid", out _)) text.WriteString("guid", GuidOf(id));
            if (!hasHeader || !header.TryGetProperty("source", out _)) text.WriteString("source", names.SourceOf(path, json));
            if (hasHeader)
                foreach (var property in header.EnumerateObject().Where(property => property.Name != "id")) property.WriteTo(text);
            text.WriteEndObject();
            // The number at the top has moved to the header, which frees id for a field of that
            // name in the message: honey_cake.json with id 42 gets "42" in its header and
            // honey_cake as its id.
            if (NumberIn(json) is not null && type.FindFieldByName("id") is not null) text.WriteString("id", Path.GetFileNameWithoutExtension(path));
        }

        private void WriteText(string key, string place)
        {
            text.WriteStartObject();
            // A key found in no table gets table 0, but its `key_id` is still worked out from the
            // key itself.
            text.WriteNumber("table_id", Find(names.Tables, key, "texts/en", place, faults)?.Number ?? 0);
            text.WriteString("key_id", TextTable.NumberOf(key).ToString(CultureInfo.InvariantCulture));
            text.WriteEndObject();
        }

        /// <summary>
        /// `Text` refers to its entry by the names of table and key, where `TextRef` has numbers,
        /// so this only needs the table's name.
        /// </summary>
        private void WriteNamedText(string key, string place)
        {
            text.WriteStartObject();
            text.WriteStartObject("ref");
            text.WriteStartObject("name");
            text.WriteString("table", Find(names.Tables, key, "texts/en", place, faults)?.Name ?? "");
            text.WriteString("entry", key);
            text.WriteEndObject();
            text.WriteEndObject();
            text.WriteEndObject();
        }
    }
}
