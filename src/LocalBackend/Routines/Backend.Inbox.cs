using Proto;
using Proto.L10n;

namespace LocalBackend;

/// Letters to the player: what was won, and couldn't be handed over on a screen.
public sealed partial class Backend
{
    private const string LettersTable = "MetaGameTexts";

    private static Text TextOf(string entry) => new() { Ref = new() { Name = new() { Table = LettersTable, Entry = entry } } };

    private void Post(InboxItem letter)
    {
        letter.Id = ++Local.InboxCounter;
        letter.Internal = new() { AddedAt = Now };
        Account.Inbox.Insert(0, letter);
    }

    /// Each comes once, or again when it happens again.
    private void SettleLetters()
    {
        long today = Today, away = Local.LetterDay > 0 ? today - Local.LetterDay : 0;
        if (away == 0 && Local.LetterDay > 0 && Local.LettersChecked) return;
        string day = Date.ToString("MM-dd", System.Globalization.CultureInfo.InvariantCulture);
        var longest = _world.Letters.Where(letter => letter.DaysAway > 0 && letter.DaysAway <= away).MaxBy(letter => letter.DaysAway);
        foreach (var letter in _world.Letters)
        {
            bool isDue = letter.Won is var (area, dungeon) ? Modes.Any(entry => HasAreas(entry.Mode) && IsCompleted(entry.Slot, area, dungeon))
                : letter.DaysSinceStart > 0 ? DayOfPlayer >= letter.DaysSinceStart : letter.Day.Length > 0 ? letter.Day == day && Local.LetterDay != today : letter == longest;
            if (!isDue || !letter.ComesAgain && Local.Letters.Contains(letter.Item.Id)) continue;
            if (!letter.ComesAgain) Local.Letters.Add(letter.Item.Id);
            Post(letter.Item.Clone());
        }
        (Local.LetterDay, Local.LettersChecked) = (today, true);
    }

    /// Nothing that was won may lapse. A prize with nothing in it needs no letter.
    private void Post(Prize? prize, InboxItem.Types.Type type, InboxItem.Types.Icon icon, string title, string message)
    {
        if (prize is null || prize.CalculateSize() == 0) return;
        Post(new InboxItem { Type = type, Icon = icon, Title = TextOf(title), Message = TextOf(message), Prize = prize.Clone() });
    }
}
