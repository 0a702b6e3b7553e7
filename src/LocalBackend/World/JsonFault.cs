/*
 * Walks a JSON text side by side with a protobuf message descriptor and gives a sentence about the
 * first place where they disagree, or null. Find parses the text and hands its root to InMessage,
 * which looks up the property names; InField then checks whether a value is a map, list or single
 * one, and InValue checks its type. A nested message leads back to InMessage, and the path grows
 * on the way down, as in a.b[2].c. No state is kept between calls.
 */
using System.Text.Json;
using Engine;
using Google.Protobuf.Reflection;

namespace LocalBackend;

/// Names the place in an authored file that a message can't be read from, and the word that was probably meant.
internal static class JsonFault
{
    /// None when nothing looks wrong: then the reader's own words must do.
    public static string? Find(string json, MessageDescriptor type, string place = "")
    {
        try
        {
            // Comments and trailing commas are let through here; a text that is no JSON at all
            // ends in the catch below and gives null.
            using var document = JsonDocument.Parse(json, new() { CommentHandling = JsonCommentHandling.Skip, AllowTrailingCommas = true });
            return InMessage(document.RootElement, type, place);
        }
        catch (JsonException) { return null; }
    }

    private static string? InMessage(JsonElement element, MessageDescriptor type, string path)
    {
        if (type.FullName.StartsWith("google.protobuf.", StringComparison.Ordinal)) return null;      // written in ways of their own
        if (element.ValueKind != JsonValueKind.Object) return $"{path} must be a {type.Name} in braces, not {element.GetRawText()}.";
        foreach (var property in element.EnumerateObject())
        {
            string place = path.Length > 0 ? $"{path}.{property.Name}" : property.Name;
            var fields = type.Fields.InDeclarationOrder();
            // A field may be written by its name in the schema or by its JSON name, so some_field
            // and someField both find it.
            if (fields.FirstOrDefault(field => field.Name == property.Name || field.JsonName == property.Name) is not { } field)
                return $"{place} is no field of {type.Name}{Spelling.DidYouMean(Spelling.Nearest(property.Name, fields.Select(WorldNames.NameOf)))}";
            // Protobuf's JSON takes null as a field that isn't set, so null passes whatever the
            // field's type.
            if (property.Value.ValueKind != JsonValueKind.Null && InField(property.Value, field, place) is { } fault) return fault;
        }
        return null;
    }

    private static string? InField(JsonElement value, FieldDescriptor field, string place)
    {
        // A map field's entries are messages with the key as field 1 and the value as field 2.
        // Only the values are checked, each under its key's name.
        if (field.IsMap)
            return value.ValueKind != JsonValueKind.Object ? $"{place} must be a list of names and values in braces."
                : value.EnumerateObject().Select(entry => InValue(entry.Value, field.MessageType.FindFieldByNumber(2), $"{place}.{entry.Name}"))
                    .FirstOrDefault(fault => fault is not null);
        if (!field.IsRepeated) return InValue(value, field, place);
        if (value.ValueKind != JsonValueKind.Array) return $"{place} must be a list in brackets, not {value.GetRawText()}.";
        // Select is lazy, so the walk ends at the first entry with a fault.
        return value.EnumerateArray().Select((entry, at) => InValue(entry, field, $"{place}[{at}]")).FirstOrDefault(fault => fault is not null);
    }

    private static string? InValue(JsonElement value, FieldDescriptor field, string place)
    {
        // The order counts: the guarded cases catch what is wrong, and the plain case after them
        // lets the rest of those types pass, such as an enum written as a number. Only number
        // types reach the default.
        switch (field.FieldType)
        {
            case FieldType.Message: return InMessage(value, field.MessageType, place);
            case FieldType.Enum when value.ValueKind == JsonValueKind.String && field.EnumType.FindValueByName(value.GetString()!) is null:
                return $"{place}: \"{value.GetString()}\" is no {field.EnumType.Name}{Spelling.DidYouMean(Spelling.Nearest(value.GetString()!, field.EnumType.Values.Select(known => known.Name)))}";
            case FieldType.Bool when value.ValueKind is not (JsonValueKind.True or JsonValueKind.False):
                return $"{place} is true or false, not {value.GetRawText()}.";
            case FieldType.String when value.ValueKind != JsonValueKind.String: return $"{place} is a text in quotes, not {value.GetRawText()}.";
            case FieldType.Enum or FieldType.Bool or FieldType.String or FieldType.Bytes: return null;
            default:
                // Numbers may stand in quotes, as protobuf itself writes 64-bit integers that way:
                // 12 and "12" pass, "twelve" doesn't.
                return value.ValueKind is JsonValueKind.Number
                    || value.ValueKind == JsonValueKind.String && double.TryParse(value.GetString(), System.Globalization.CultureInfo.InvariantCulture, out _)
                ? null : $"{place} is a number, not {value.GetRawText()}.";
        }
    }
}
