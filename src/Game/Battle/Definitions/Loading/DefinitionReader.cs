/*
 * Turns JSON into objects by reflection, guided by the wanted type. Value is the centre: it lets
 * Make choose a method by the kind of JSON, and lists and objects call Value again for what they
 * hold. The entry, such as "Triggers[0].Vfx", grows on the way down to tell where a fault lies.
 * Unfitting values go to Faults and come back as null, so reading goes on and one pass finds many
 * faults. Effects and Spells fill up along the way.
 */
using System.Collections;
using System.Text.Json;
using Google.Protobuf;
using Proto;

namespace Game.Battle;

/// Makes plain objects out of authored JSON: members set the fields of their names, and absent ones keep their defaults.
/// An effect or a sound may be its path alone, a vector or range its numbers: "hits/spark", [100, 250].
public sealed class DefinitionReader(string source)
{
    private static readonly JsonDocumentOptions Options = new() { AllowTrailingCommas = true, CommentHandling = JsonCommentHandling.Skip };

    /// What did not fit, each with the source, the entry and the value.
    public List<string> Faults { get; } = [];

    /// The addresses of all effects that it came across.
    public HashSet<string> Effects { get; } = [];

    /// And of all spells that something casts.
    public HashSet<SpellTypeId> Spells { get; } = [];

    /// What was unusable keeps its default.
    public T? Parse<T>(string json) where T : class, new()
    {
        // The document is disposed on return, so what is made must not hold on to its elements.
        using var document = JsonDocument.Parse(json, Options);
        return Value(typeof(T), document.RootElement, "") as T;
    }

    /// A text that is no JSON at all gives nothing, and one fault with its line.
    public T? Read<T>(string json) where T : class, new()
    {
        // Only broken syntax is caught here; values that don't fit are already in Faults without
        // an exception.
        try { return Parse<T>(json); }
        catch (JsonException error)
        {
            // LineNumber counts from 0, so 1 is added. The split cuts off the position that the
            // message repeats at its end.
            Faults.Add($"{source}:{(error.LineNumber ?? 0) + 1}: {error.Message.Split(" LineNumber")[0]}");
            return null;
        }
    }

    /// <summary>
    /// Nested values come through here too, so effects and spells are collected at any depth,
    /// whether written as a text or as an object.
    /// </summary>
    private object? Value(Type type, JsonElement json, string entry)
    {
        var value = Make(type, json, entry);
        if (value is VfxRefDef { IsSet: true } effect) Effects.Add(effect.Path!);
        else if (value is SpellTypeId spell) Spells.Add(spell);
        return value;
    }

    /// <summary>
    /// A null for a reference type is no fault. It returns null just as a failure does, so Object
    /// looks at the JSON again to tell them apart.
    /// </summary>
    private object? Make(Type type, JsonElement json, string entry) => json.ValueKind switch
    {
        JsonValueKind.Null => type.IsValueType ? Fail(json, entry, "can't be nothing") : null,
        JsonValueKind.String => Text(type, json, entry),
        JsonValueKind.Number => Number(type, json, entry),
        JsonValueKind.True or JsonValueKind.False => Truth(type, json, entry),
        JsonValueKind.Array => List(type, json, entry),
        _ => Object(type, json, entry),
    };

    private object? Text(Type type, JsonElement json, string entry)
    {
        string text = json.GetString()!;
        if (type == typeof(string)) return text;
        if (type.IsEnum) return EnumText.TryParse(type, text, out var value) ? value : Fail(json, entry, EnumText.Expected(type, text));
        if (type == typeof(Color)) return Color.TryParse(text, out var colour) ? colour : Fail(json, entry, "is no colour like #FF8800");
        // Other types can be made from a text if they have a public constructor that takes one
        // string.
        return DefinitionShape.Of(type).FromText is { } make ? make.Invoke([text]) : Fail(json, entry, $"should be {Name(type)}");
    }

    private object? Number(Type type, JsonElement json, string entry)
    {
        if (type == typeof(float)) return json.GetSingle();
        // A fraction such as 2.5, or a number beyond the range of int, is a fault and is not
        // rounded.
        if (type == typeof(int)) return json.TryGetInt32(out int number) ? number : Fail(json, entry, "should be a whole number");
        return Fail(json, entry, $"should be {Name(type)}");
    }

    private object? Truth(Type type, JsonElement json, string entry)
    {
        if (type == typeof(bool)) return json.GetBoolean();
        return type == typeof(SerializableBool3) ? new SerializableBool3(json.GetBoolean()) : Fail(json, entry, $"should be {Name(type)}");
    }

    private object? List(Type type, JsonElement json, string entry)
    {
        int count = json.GetArrayLength(), i = 0;
        // Types with a constructor of floats take the array as its arguments, in order. With two
        // parameters [100, 250] fits, while [100] is a fault.
        if (DefinitionShape.Of(type) is { FromNumbers: { } make } shape)
            return count == shape.NumberCount && json.EnumerateArray().All(number => number.ValueKind == JsonValueKind.Number)
                ? make.Invoke([.. json.EnumerateArray().Select(number => (object)number.GetSingle())])
                : Fail(json, entry, $"should be {shape.NumberCount} numbers");
        if (DefinitionShape.ElementOf(type) is not { } element) return Fail(json, entry, $"should be {Name(type)}");

        // An array has its full length from the start and is filled by index; other lists begin
        // empty and grow.
        IList list = type.IsArray ? Array.CreateInstance(element, count) : (IList)Activator.CreateInstance(type)!;
        foreach (var item in json.EnumerateArray())
        {
            // An unusable item leaves a default in its place, so later ones keep their index: [1,
            // "x", 3] as int[] gives 1, 0, 3 and a fault at [1].
            var value = Value(element, item, $"{entry}[{i}]") ?? (element.IsValueType ? Activator.CreateInstance(element) : null);
            if (type.IsArray) list[i] = value;
            else list.Add(value);
            i++;
        }
        return list;
    }

    private object? Object(Type type, JsonElement json, string entry)
    {
        var shape = DefinitionShape.Of(type);
        if (!shape.IsObject) return Fail(json, entry, $"should be {Name(type)}");

        var made = Activator.CreateInstance(type)!;
        // Messages and dictionaries of texts are handled before the general way, as their members
        // are not fields found by reflection.
        if (made is IMessage message) return Message(message, json, entry);
        if (made is Dictionary<string, string> texts)
        {
            foreach (var member in json.EnumerateObject()) texts[member.Name] = Value(typeof(string), member.Value, $"{entry}.{member.Name}") as string ?? "";
            return texts;
        }
        foreach (var member in json.EnumerateObject())
        {
            string at = entry.Length == 0 ? member.Name : $"{entry}.{member.Name}";
            if (!shape.Fields.TryGetValue(member.Name, out var field))
            {
                // An unknown member is reported with the nearest known name, and the rest of the
                // object is still read.
                Faults.Add($"{source}: {at} is no field of {type.Name}{Spelling.DidYouMean(Spelling.Nearest(member.Name, shape.Fields.Keys))}");
                continue;
            }
            // The listener hears of the member before its value is read, so it also learns of
            // values that turn out not to fit.
            WrittenMembers.Listener?.Add(field, $"{source}: {at}", member.Value);
            // A value that failed leaves the default of the field. A written null clears a field
            // of a reference type.
            if (Value(field.FieldType, member.Value, at) is { } value) field.SetValue(made, value);
            else if (member.Value.ValueKind == JsonValueKind.Null && !field.FieldType.IsValueType) field.SetValue(made, null);
        }
        return made;
    }

    /// A record of the game's data has its fields as they are written there: "hitpoints_percent" or "hitpointsPercent".
    private IMessage Message(IMessage made, JsonElement json, string entry)
    {
        var fields = made.Descriptor.Fields.InDeclarationOrder();
        foreach (var member in json.EnumerateObject())
        {
            string at = entry.Length == 0 ? member.Name : $"{entry}.{member.Name}";
            // Names must match in case here, unlike those of plain objects.
            if (fields.FirstOrDefault(field => field.Name == member.Name || field.JsonName == member.Name) is not { } field)
            {
                Faults.Add($"{source}: {at} is no field of {made.Descriptor.Name}{Spelling.DidYouMean(Spelling.Nearest(member.Name, fields.Select(field => field.Name)))}");
                continue;
            }
            var property = made.GetType().GetProperty(field.PropertyName)!;
            WrittenMembers.Listener?.Add(property, $"{source}: {at}", member.Value);
            var value = Value(property.PropertyType, member.Value, at);
            // A repeated field has no setter, so its items are added to the list that the message
            // already holds.
            if (!field.IsRepeated && value is not null) field.Accessor.SetValue(made, value);
            else if (value is IList list)
                foreach (var item in list) ((IList)field.Accessor.GetValue(made)).Add(item);
        }
        return made;
    }

    /// <summary>
    /// Returns null so that callers can report and give up in one expression. The value is cut
    /// after 40 characters, and a full stop is added unless the reason ends with a mark of its own.
    /// The reason must not be empty.
    /// </summary>
    private object? Fail(JsonElement json, string entry, string why)
    {
        string value = json.GetRawText();
        Faults.Add($"{source}: {entry} {(value.Length > 40 ? value[..40] + "..." : value)} {why}{(why[^1] is '?' or '.' ? "" : ".")}");
        return null;
    }

    private static string Name(Type type)
    {
        if (type == typeof(string)) return "a text";
        if (type == typeof(float)) return "a number";
        if (type == typeof(int)) return "a whole number";
        if (type == typeof(bool) || type == typeof(SerializableBool3)) return "true or false";
        if (DefinitionShape.ElementOf(type) is not null) return "a list";
        return type.IsEnum ? $"a {type.Name}" : $"an object with fields of {type.Name}";
    }
}
