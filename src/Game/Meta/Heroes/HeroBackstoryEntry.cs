/*
 * Shows one entry of a hero's story as either plain text or an italic quote. Create builds a row
 * with both labels, and Setup then turns on the one that fits the entry's content.
 */
using Engine.Ui;
using Game.Floor;
using Game.Ui;
using EntryRecord = Proto.Config.HeroBackstoryEntry;

namespace Game.Meta;

/// A paragraph of a hero's story, or somebody's words.
public sealed class HeroBackstoryEntry : Component
{
    private LocalizedTextLabel _text = null!, _quoteText = null!;
    private EntryRecord? _entry;

    public static HeroBackstoryEntry Create(Transform column)
    {
        var row = column.AddRect("Entry");
        row.Object.Add<Column>();
        var text = GameKit.Print(row, 28);
        text.Align = TextAlign.Left;
        var quote = GameKit.Print(row, 30, isSecond: true);
        quote.IsItalic = true;
        return row.Object.Add<HeroBackstoryEntry>(entry => (entry._text, entry._quoteText) = (text, quote));
    }

    public void Setup(EntryRecord entry)
    {
        _entry = entry;
        // ContentCase tells which of the two keys is set. The other label gets null and is hidden;
        // an entry with neither shows nothing.
        Show(_text, entry.ContentCase == EntryRecord.ContentOneofCase.TextLocKeyId ? entry.TextLocKeyId : null);
        Show(_quoteText, entry.ContentCase == EntryRecord.ContentOneofCase.QuoteLocKeyId ? entry.QuoteLocKeyId : null);
    }

    private static void Show(LocalizedTextLabel label, string? key)
    {
        // Switched off, not just emptied, so that no old text stays visible.
        label.Object.ActiveSelf = key is not null;
        if (key is not null) label.SetLocalizationReference(LocalizedKey.FromFullId(key, LocalizationEntries.LOC_GENERAL_TEXTS));
    }
}
