using System.Collections;
using System.Globalization;
using System.Text;

namespace Engine;

/// A text with places to fill: {0}, {name}, {0:N1} with a number format, {1:lower} for words within a sentence, {won:yes|no} for a truth value,
/// {0:hero|heroes} for one or any other number, with as many forms as the language has, {0:day} for the date so many days after 1970 began.
/// Doubled braces stand for themselves.
public sealed class TextFormat
{
    private const string Lower = "lower", Day = "day";

    private readonly record struct Piece(string Text, string? Name = null, TextFormat[]? Forms = null);

    private readonly List<Piece> _pieces = [];
    private readonly Plurals _plurals;

    public TextFormat(string text, string language = "") : this(text, Plurals.In(language)) => Fault ??= FindUnfitForms();

    private TextFormat(string text, Plurals plurals)
    {
        _plurals = plurals;
        int at = 0;
        var plain = new StringBuilder();
        while (at < text.Length)
        {
            char c = text[at];
            if (c is '{' or '}' && at + 1 < text.Length && text[at + 1] == c)
            {
                plain.Append(c);
                at += 2;
            }
            else if (c == '{' && End(text, at) is > 0 and var end)
            {
                if (plain.Length > 0) _pieces.Add(new Piece(plain.ToString()));
                plain.Clear();
                _pieces.Add(Place(text[(at + 1)..end]));
                at = end + 1;
            }
            else
            {
                if (c is '{' or '}') Fault ??= $"a single \"{c}\" at \"{text[at..Math.Min(text.Length, at + 12)]}\"; doubled it stands for itself.";
                plain.Append(c);
                at++;
            }
        }
        if (plain.Length > 0 || _pieces.Count == 0) _pieces.Add(new Piece(plain.ToString()));
    }

    public string? Fault { get; private set; }

    /// The names of all places.
    public IEnumerable<string> Places => _pieces.Where(piece => piece.Name is not null)
        .SelectMany(piece => (piece.Forms ?? []).SelectMany(form => form.Places).Prepend(piece.Name!)).Distinct();

    /// Those that are read, and not only choose between words.
    public IEnumerable<string> ReadPlaces => _pieces.Where(piece => piece.Name is not null)
        .SelectMany(piece => piece.Forms is null ? [piece.Name!] : piece.Forms.SelectMany(form => form.ReadPlaces)).Distinct();

    /// Named places are looked up in arguments that are dictionaries. A place without a value stays as it is written.
    public string Fill(CultureInfo culture, IReadOnlyList<object?>? arguments)
    {
        if (_pieces is [{ Name: null } only]) return only.Text;
        var filled = new StringBuilder();
        Fill(filled, culture, arguments ?? []);
        return filled.ToString();
    }

    private void Fill(StringBuilder filled, CultureInfo culture, IReadOnlyList<object?> arguments)
    {
        foreach (var (text, name, forms) in _pieces)
            if (name is null) filled.Append(text);
            else if (!TryFind(name, arguments, out var value)) filled.Append('{').Append(name).Append('}');
            else if (forms is not null) forms[_plurals.Choose(value, forms.Length)].Fill(filled, culture, arguments);
            else filled.Append(Write(value, text, culture));
    }

    private static string? Write(object? value, string format, CultureInfo culture) => value switch
    {
        string words when format == Lower => words.ToLower(culture),
        long days when format == Day => DateTime.UnixEpoch.AddDays(days).ToString("M", culture),
        IFormattable formattable => formattable.ToString(format, culture),
        _ => value?.ToString(),
    };

    private static bool TryFind(string name, IReadOnlyList<object?> arguments, out object? value)
    {
        if (int.TryParse(name, NumberStyles.None, CultureInfo.InvariantCulture, out int index))
        {
            value = index < arguments.Count ? arguments[index] : null;
            return index < arguments.Count;
        }
        foreach (var argument in arguments)
            if (argument is IDictionary named && named.Contains(name))
            {
                value = named[name];
                return true;
            }
        value = null;
        return false;
    }

    private Piece Place(string inside)
    {
        int colon = inside.IndexOf(':');
        if (colon < 0) return new Piece("", inside.Trim());
        var (name, format) = (inside[..colon].Trim(), inside[(colon + 1)..]);
        var forms = new List<TextFormat>();
        int start = 0;
        for (int i = 0, depth = 0; i < format.Length; i++)
        {
            if (format[i] == '{') depth++;
            else if (format[i] == '}') depth--;
            else if (format[i] == '|' && depth == 0)
            {
                forms.Add(new TextFormat(format[start..i], _plurals));
                start = i + 1;
            }
        }
        if (forms.Count == 0) return new Piece(format, name);
        forms.Add(new TextFormat(format[start..], _plurals));
        Fault ??= forms.Find(form => form.Fault is not null)?.Fault;
        return new Piece("", name, [.. forms]);
    }

    private IEnumerable<Piece> Choices =>
        _pieces.Where(piece => piece.Forms is not null).SelectMany(piece => piece.Forms!.SelectMany(form => form.Choices).Prepend(piece));

    /// Two forms may stand for a truth, unless the text shows the number, too.
    private string? FindUnfitForms() =>
        Choices.FirstOrDefault(choice => choice.Forms!.Length > _plurals.Forms || choice.Forms.Length < _plurals.Forms && ReadPlaces.Contains(choice.Name))
            is { Name: { } name, Forms: { } forms }
            ? $"{{{name}}} has {forms.Length} forms, where this language has {_plurals.Forms}, as for {_plurals.Examples}." : null;

    /// Where the brace that closes this one stands; 0 when there is none.
    private static int End(string text, int start)
    {
        for (int at = start, depth = 0; at < text.Length; at++)
            if (text[at] == '{') depth++;
            else if (text[at] == '}' && --depth == 0) return at;
        return 0;
    }
}
