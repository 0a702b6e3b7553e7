/*
 * Carries a table with an entry name or number, plus optional arguments, and turns them into text
 * on request. Constructors and factories bring the different reference forms of the data into this
 * shape, with Find translating table numbers into names. GetLocalizedString checks validity, then
 * handles raw texts itself and asks Engine.Texts for the others. Instances do not change their
 * fields, so new arguments mean a copy; the cache of table names is shared by them all.
 */
using System.Globalization;
using System.Text.RegularExpressions;
using Proto.L10n;
using Proto.Vantor;

namespace Game.Floor;

/// Names a text that players see: an entry of a table by its key or its number, or the text itself behind "raw:".
public sealed partial class LocalizedKey
{
    private const string RawPrefix = "raw:";
    private const string GeneralTexts = LocalizationEntries.LOC_GENERAL_TEXTS;

    /// <summary>
    /// Filled by Find when a number is missing, and not cleared here, so a number once found keeps
    /// its table name.
    /// </summary>
    private static readonly Dictionary<int, string> _cachedMetaTableIds = [];

    public static readonly LocalizedKey Empty = new(GeneralTexts, "empty");

    private readonly string? _table, _entry;
    /// <summary>
    /// Counts only where _entry is null; 0 stands for no number.
    /// </summary>
    private readonly long _entryNumber;
    private readonly object?[]? _arguments;

    public LocalizedKey() { }

    public LocalizedKey(string? table, string? entry, object?[]? arguments = null) => (_table, _entry, _arguments) = (table, entry, arguments);

    private LocalizedKey(string? table, string? entry, long entryNumber, object?[]? arguments) : this(table, entry, arguments) => _entryNumber = entryNumber;

    public LocalizedKey(TextRef? textRef, object?[]? arguments = null)
    {
        // A missing reference becomes the valid "empty" entry, and the arguments are dropped.
        if (textRef is null)
        {
            (_table, _entry) = (GeneralTexts, "empty");
            return;
        }
        _arguments = arguments;
        (_table, _entry, _entryNumber) = Find(textRef.TableId, textRef.KeyId, textRef.RawText);
    }

    public LocalizedKey(Ref? reference)
    {
        // A null reference is treated like an unset one: table and entry stay null and the key is
        // invalid, unlike with a null TextRef.
        switch (reference?.RefCase ?? Ref.RefOneofCase.None)
        {
            case Ref.RefOneofCase.None: break;
            case Ref.RefOneofCase.Name: (_table, _entry) = (reference!.Name.Table, reference.Name.Entry); break;
            case Ref.RefOneofCase.Id: (_table, _entry, _entryNumber) = Find((int)reference!.Id.Table, (long)reference.Id.Entry, ""); break;
            // The prefix marks the entry as literal text; the table is there only because IsValid
            // demands one.
            case Ref.RefOneofCase.Raw: (_table, _entry) = (Engine.Texts.DefaultTable, RawPrefix + reference!.Raw); break;
            default: throw new ArgumentOutOfRangeException(nameof(reference));
        }
    }

    /// References and texts among the arguments are resolved now, in the language selected now.
    public LocalizedKey(Text? text) : this(text?.Ref) => _arguments = text is null ? null : [.. text.Args.Select(Argument)];

    /// <summary>
    /// Nested references and texts become finished strings here, recursively, so the outer key only
    /// ever formats plain values.
    /// </summary>
    private static object? Argument(Arg argument) => argument.LocalizedArgCase switch
    {
        Arg.LocalizedArgOneofCase.None => null,
        Arg.LocalizedArgOneofCase.String => argument.String,
        Arg.LocalizedArgOneofCase.Int => argument.Int,
        Arg.LocalizedArgOneofCase.Float => argument.Float,
        Arg.LocalizedArgOneofCase.Ref => new LocalizedKey(argument.Ref).GetLocalizedString(),
        Arg.LocalizedArgOneofCase.Text => new LocalizedKey(argument.Text).GetLocalizedString(),
        _ => throw new ArgumentOutOfRangeException(nameof(argument)),
    };

    public static LocalizedKey FromTextRef(TextRef? textRef, object?[]? arguments = null) => textRef is null ? Empty : new LocalizedKey(textRef, arguments);

    /// As templates write it: "Table/entry", or an entry of the general texts.
    public static explicit operator LocalizedKey(string fullId) => FromFullId(fullId, GeneralTexts);

    /// "Table/entry", or an entry of the default table.
    public static LocalizedKey FromFullId(string fullId, string defaultTable, object?[]? arguments = null)
    {
        // The first slash separates: "Shop/title" has it at 4 and gives table "Shop" with entry
        // "title". Raw texts are exempt, so "raw:a/b" stays whole, and a slash at the very start
        // does not separate either.
        int slash = fullId.StartsWith(RawPrefix, StringComparison.Ordinal) ? -1 : fullId.IndexOf('/');
        return slash > 0 ? new LocalizedKey(fullId[..slash], fullId[(slash + 1)..], arguments) : new LocalizedKey(defaultTable, fullId, arguments);
    }

    /// <summary>
    /// Both groups are greedy, so the last slash separates: "[A/b/c]" gives table "A/b" and entry
    /// "c", whereas FromFullId would split after "A".
    /// </summary>
    [GeneratedRegex(@"\[(.*)\/(.*)\]")]
    private static partial Regex LocalizedIdRegex { get; }

    /// "[Table/entry]", perhaps inside a longer text.
    public static LocalizedKey FromCompoundFormat(string compoundLocalizerRef, object?[]? arguments = null)
    {
        if (LocalizedIdRegex.Match(compoundLocalizerRef) is { Success: true } match)
            return new LocalizedKey(match.Groups[1].Value, match.Groups[2].Value, arguments);
        EngineConsole.Warning($"Localization :: Missing table or entry in ID '{compoundLocalizerRef}' (format is [tableID/entryID])");
        return Empty;
    }

    /// <summary>
    /// Called with nothing, this passes an empty array and not null, which makes a raw text go
    /// through formatting.
    /// </summary>
    public LocalizedKey CopyWithArguments(params object?[]? arguments) => new(_table, _entry, _entryNumber, arguments);

    public object?[]? Arguments => _arguments;
    public bool IsValid() => !string.IsNullOrEmpty(_table) && (!string.IsNullOrEmpty(_entry) || _entryNumber > 0);

    public string GetLocalizedString() => GetLocalizedString(_arguments);

    public string GetLocalizedString(object?[]? arguments)
    {
        if (!IsValid())
        {
            EngineConsole.Warning($"Invalid LocalizedKey {this}");
            return "";
        }
        // Must precede the table look-up, since a raw entry is no key of any table.
        if (TryToParseKeyAsRaw(arguments, out var raw)) return raw;
        // A name takes precedence; the number is used for keys that Find made from a key id.
        return _entry is not null ? Engine.Texts.Get(_table!, _entry, arguments ?? []) : Engine.Texts.Get(_table!, _entryNumber, arguments ?? []);
    }

    public string GetLocalizedStringUpper() => GetLocalizedStringUpper(_arguments);
    public string GetLocalizedStringUpper(object?[]? arguments) => GetLocalizedString(arguments).ToUpper(Engine.Texts.Culture);

    /// Given arguments, even none, a raw text is a format: its braces are doubled.
    public bool TryToParseKeyAsRaw(object?[]? arguments, [System.Diagnostics.CodeAnalysis.NotNullWhen(true)] out string? text)
    {
        text = null;
        if (_entry?.StartsWith(RawPrefix, StringComparison.Ordinal) != true) return false;
        text = _entry[RawPrefix.Length..];
        // With the argument 5, "raw:{0} gold" becomes "5 gold"; with null it stays "{0} gold". A
        // placeholder without a matching argument makes Format throw.
        if (arguments is not null) text = string.Format(Engine.Texts.Culture, text, arguments);
        return true;
    }

    private static (string Table, string? Entry, long Number) Find(int tableId, long keyId, string rawText)
    {
        // Key ids start at 1. For 0 and the text "Hi" the entry becomes "raw:Hi"; without a text
        // it stays null, which makes the key invalid. From 1 on, the raw text is ignored.
        if (keyId < 1) return (Engine.Texts.DefaultTable, rawText.Length == 0 ? null : RawPrefix + rawText, 0);
        if (!_cachedMetaTableIds.TryGetValue(tableId, out var table))
        {
            // A miss reads the metadata of all tables again, so tables added since are found;
            // where two share a number, the later one wins.
            foreach (var setup in Engine.Texts.Tables)
                if (setup.Get<MirethalTableMetadata>() is { } metadata) _cachedMetaTableIds[metadata.Id] = setup.Name;
            // The fallback is not cached, so an unknown number is searched for again next time.
            table = _cachedMetaTableIds.GetValueOrDefault(tableId, Engine.Texts.DefaultTable);
        }
        return (table, null, keyId);
    }

    public override string ToString() =>
        $"{_table ?? "(no table)"}/{_entry ?? (_entryNumber > 0 ? _entryNumber.ToString(CultureInfo.InvariantCulture) : "(no entry)")}";
}

/// The number by which data refers to a table.
public sealed partial class MirethalTableMetadata : TextMetadata
{
    public int Id;

    public override int? TableNumber => Id;
}
