/*
 * Reads a JSON file into a tree of entries and hands out their values as numbers, vectors, texts
 * or choices. Read parses the bytes, lets the caller's function walk the tree, and then throws if
 * any fault was noted on the way. All entries of a file share one list of faults, so a value of
 * the wrong kind adds a line there and gives a default. Only broken JSON stops the reading at
 * once.
 */
namespace Engine.Figures;

using System.Numerics;
using System.Text;
using System.Text.Json;

/// A value in a JSON file that knows its line. What is wrong with it is noted, and reading goes on with a stand-in.
internal sealed class Entry
{
    /// <summary>
    /// Shared by the whole tree and owned by Read.
    /// </summary>
    private readonly List<string> _faults;
    /// <summary>
    /// The content of a string, the raw characters of a number or literal, or words for a list or
    /// object, ready for a fault message.
    /// </summary>
    private readonly string _text;
    private readonly float? _number;

    public readonly Spot Spot;
    /// <summary>
    /// The name of a field, the place in a list such as "solids, 2", or empty for the outermost
    /// value.
    /// </summary>
    public readonly string Name;
    public readonly List<Entry> Items = [];      // of a list, or the named fields of an object
    public readonly JsonTokenType Kind;

    private Entry(List<string> faults, Spot spot, string name, ref Utf8JsonReader reader)
    {
        (_faults, Spot, Name, Kind) = (faults, spot, name, reader.TokenType);
        // Only real numbers set this, so a number in quotes counts as a text.
        if (Kind == JsonTokenType.Number) _number = reader.GetSingle();
        _text = Kind switch
        {
            JsonTokenType.String => reader.GetString()!,
            JsonTokenType.StartArray => "a list",
            JsonTokenType.StartObject => "fields in braces",
            _ => Encoding.UTF8.GetString(reader.ValueSpan),
        };
    }

    /// Reads a whole file, and throws all that was wrong with it at once.
    public static T Read<T>(AssetFile file, Func<Entry, T> read)
    {
        // Faults are looked at once, after read returns. What it gives back must not leave entries
        // to be read later, or their faults would go unseen.
        var faults = new List<string>();
        var result = read(Parse(file.Address, file.ReadBytes(), faults));
        return faults.Count == 0 ? result : throw new AssetException(string.Join(Environment.NewLine, faults));
    }

    /// <summary>
    /// Keeps the lists and objects that are still open on a stack; the top one owns the next value.
    /// The outermost value is returned when it closes, or at once if it is neither list nor object.
    /// </summary>
    private static Entry Parse(string address, byte[] bytes, List<string> faults)
    {
        var reader = new Utf8JsonReader(bytes.AsSpan().StartsWith(Encoding.UTF8.Preamble) ? bytes.AsSpan(3) : bytes);
        var open = new Stack<Entry>();
        int line = 1, counted = 0;
        try
        {
            while (reader.Read())
            {
                // Only the bytes since the last token are searched for line ends, so the file is
                // gone through once.
                line += bytes.AsSpan(counted, (int)reader.TokenStartIndex - counted).Count((byte)'\n');
                counted = (int)reader.TokenStartIndex;
                if (reader.TokenType is JsonTokenType.EndObject or JsonTokenType.EndArray)
                {
                    var done = open.Pop();
                    if (open.Count == 0) return done;
                    continue;
                }
                var name = open.TryPeek(out var owner) ? $"{(owner.Name.Length > 0 ? owner.Name + ", " : "")}{owner.Items.Count + 1}" : "";
                if (reader.TokenType == JsonTokenType.PropertyName)
                {
                    name = reader.GetString()!;
                    // Both are kept in Items, but the indexer finds the first.
                    if (owner![name] is not null) faults.Add($"{new Spot(address, line)}: there are two of \"{name}\".");
                    // Goes on from the name to its value, so that the entry takes the kind and
                    // content of the value but the line of the name.
                    reader.Read();
                }
                var entry = new Entry(faults, new Spot(address, line), name, ref reader);
                owner?.Items.Add(entry);
                if (reader.TokenType is JsonTokenType.StartObject or JsonTokenType.StartArray) open.Push(entry);
                else if (owner is null) return entry;
            }
        }
        catch (JsonException fault)
        {
            // The exception counts lines from 0. Its message ends with its own position, which is
            // cut off because the spot in front tells it.
            throw new AssetException($"{new Spot(address, (int)(fault.LineNumber ?? 0) + 1)}: {fault.Message.Split(" LineNumber:")[0]}");
        }
        throw new AssetException($"{new Spot(address, 1)}: the file is empty.");
    }

    /// <summary>
    /// Null if there is no such field; this alone notes no fault, so callers decide whether it was
    /// needed.
    /// </summary>
    public Entry? this[string name] => Items.Find(item => item.Name == name);

    public IEnumerable<Entry> Fields
    {
        get
        {
            // The items are returned even so: a list is still walked through, and a plain value
            // has none.
            if (Kind != JsonTokenType.StartObject) Expected("fields in braces");
            return Items;
        }
    }

    /// <summary>
    /// After a fault this is 0.
    /// </summary>
    public float Number => _number ?? Expected<float>("a number");
    /// <summary>
    /// Cuts off the fraction: 2.9 becomes 2.
    /// </summary>
    public int Whole => (int)Number;
    public bool Flag => Kind is JsonTokenType.True or JsonTokenType.False ? Kind == JsonTokenType.True : Expected<bool>("true or false");
    public string Text => Kind == JsonTokenType.String ? _text : Expected<string>("a text") ?? "";
    public string[] Texts => [.. Items.Select(item => item.Text)];

    /// <summary>
    /// A single number fills both parts: 3 gives (3, 3).
    /// </summary>
    public Vector2 Vector2 => Numbers() switch
    {
        [var all] => new Vector2(all),
        [var x, var y] => new Vector2(x, y),
        _ => Expected<Vector2>("one or two numbers"),
    };

    /// Two numbers are a place on the floor.
    public Vector3 Vector3 => Numbers() switch
    {
        [var all] => new Vector3(all),
        [var x, var z] => new Vector3(x, 0, z),
        [var x, var y, var z] => new Vector3(x, y, z),
        _ => Expected<Vector3>("up to three numbers"),
    };

    public Vector3 Colour => Color.TryParse(_text, out var colour) && _text.StartsWith('#')
        ? new Vector3(colour.R, colour.G, colour.B)
        : Expected<Vector3>("a colour such as #FFC832");

    /// <summary>
    /// Enum.TryParse also takes numbers such as "1", so the text must begin with a letter. An empty
    /// text fails before its first character is looked at. After a fault the value is the default
    /// of T.
    /// </summary>
    public T Choice<T>() where T : struct, Enum =>
        Enum.TryParse<T>(_text, ignoreCase: true, out var value) && char.IsLetter(_text, 0)
            ? value
            : Expected<T>("one of " + string.Join(", ", Enum.GetNames<T>()).ToLowerInvariant());

    /// The text, if it is one of the known names.
    public string Known(string kind, IEnumerable<string> known)
    {
        // An unknown name is noted but still returned, so a caller that looks something up by it
        // must check again.
        if (!known.Contains(Text)) Unknown(kind, Text, known);
        return Text;
    }

    /// For a field that `T` does not have.
    public void NoField<T>() => Unknown("field", Name, typeof(T).GetFields().Select(field => char.ToLowerInvariant(field.Name[0]) + field.Name[1..]));

    public void Unknown(string kind, string name, IEnumerable<string> known) =>
        Fault($"{kind} \"{name}\" is unknown{Spelling.DidYouMean(Spelling.Nearest(name, known))}");

    /// <summary>
    /// Every fault ends up here and gets its file, line and name in front.
    /// </summary>
    public void Fault(string text) => _faults.Add($"{Spot}: {(Name.Length > 0 ? Name + ": " : "")}{text}");

    private T? Expected<T>(string what)
    {
        Expected(what);
        return default;
    }

    private void Expected(string what) => Fault($"expected {what}, not {(Kind == JsonTokenType.String ? $"\"{_text}\"" : _text)}.");

    /// <summary>
    /// A lone number counts as a list of one. If any item isn't a number the list comes back empty,
    /// which the vectors report as a fault.
    /// </summary>
    private float[] Numbers() => _number is { } one ? [one] : Items.TrueForAll(item => item._number is not null) ? [.. Items.Select(item => item.Number)] : [];
}
