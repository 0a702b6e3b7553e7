using Proto;
using Proto.L10n;

namespace LocalBackend;

/// Letters to the player: what was won, and couldn't be handed over on a screen.
internal sealed partial class Session
{
    private const string LettersTable = "MetaGameTexts";

    public static Text TextOf(string entry, params Arg[] arguments) =>
        new() { Ref = new() { Name = new() { Table = LettersTable, Entry = entry } }, Args = { arguments } };

    public void Post(InboxItem letter)
    {
        letter.Id = ++Local.InboxCounter;
        letter.Internal = new() { AddedAt = Now };
        Account.Inbox.Insert(0, letter);
    }

    /// Nothing that was won may lapse. A prize with nothing in it needs no letter.
    public void Post(Prize? prize, InboxItem.Types.Type type, InboxItem.Types.Icon icon, string title, string message)
    {
        if (prize is null || prize.CalculateSize() == 0) return;
        Post(new InboxItem { Type = type, Icon = icon, Title = TextOf(title), Message = TextOf(message), Prize = prize.Clone() });
    }
}
