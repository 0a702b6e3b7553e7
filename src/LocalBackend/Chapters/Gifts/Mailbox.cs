using Proto;
using Proto.Api.Game;
using Proto.Extensions;

namespace LocalBackend;

/// The player's letters, from the day they come to the day they are read.
internal sealed class Mailbox : Chapter
{
    private const int MostAcceptedLetters = 50;

    public Mailbox(Session session) : base(session)
    {
        On(Operations.InboxList, _ => new() { InboxItems = { Account.Inbox }, ServerNow = Now });
        On(Operations.InboxAccept, Accept);
    }

    public void Settle()
    {
        for (int i = Account.Inbox.Count - 1; i >= 0; i--)
            if (Account.Inbox[i].ExpireAt is > 0 and var end && end <= Now) Account.Inbox.RemoveAt(i);
    }

    private InboxAcceptResponse Accept(InboxAcceptRequest request)
    {
        if (Account.Inbox.FirstOrDefault(letter => letter.Id == request.InboxId) is not { } letter)
            throw new Refusal(Error.InvalidItem, "This letter is gone.");
        Account.Inbox.Remove(letter);
        letter.ConsumedAt = Now;
        Account.ConsumedInbox.Insert(0, letter);
        while (Account.ConsumedInbox.Count > MostAcceptedLetters) Account.ConsumedInbox.RemoveAt(Account.ConsumedInbox.Count - 1);

        var reply = new InboxAcceptResponse { InboxId = letter.Id };
        switch (letter.RewardCase)
        {
            case InboxItem.RewardOneofCase.Prize: reply.ChestsRewards.Add(Session.Grant(letter.Prize, source: ChestSource.Inbox).ChestRewards); break;
            case InboxItem.RewardOneofCase.ChestId: reply.ChestsRewards.Add(Session.Open(letter.ChestId, ChestSource.Inbox)); break;
            case InboxItem.RewardOneofCase.Chest:
                Session.Grant(letter.Chest.Unboxed());
                reply.Reward = letter;      // clients open it themselves
                break;
        }
        return reply;
    }

    /// Each comes once, or again when it happens again.
    public void Send()
    {
        if (!Records.IsWhole && !Records.Letters.Any(letter => letter.DaysAway > 0)) return;      // who comes back is welcomed once they can be read
        long today = Calendar.Today, away = Local.LetterDay > 0 ? today - Local.LetterDay : 0;
        if (away == 0 && Local.LetterDay > 0 && Local.LettersChecked) return;
        string day = Calendar.Date.ToString("MM-dd", System.Globalization.CultureInfo.InvariantCulture);
        var longest = Records.Letters.Where(letter => letter.DaysAway > 0 && letter.DaysAway <= away).MaxBy(letter => letter.DaysAway);
        foreach (var letter in Records.Letters)
        {
            bool isDue = letter.Won is var (area, dungeon)
                ? Records.Modes.Any(entry => GameRecords.HasAreas(entry.Mode) && Session.IsCompleted(entry.Slot, area, dungeon))
                : letter.DaysSinceStart > 0
                    ? Calendar.DayOfPlayer >= letter.DaysSinceStart : letter.Day.Length > 0 ? letter.Day == day && Local.LetterDay != today : letter == longest;
            if (!isDue || !letter.ComesAgain && Local.Letters.Contains(letter.Item.Id)) continue;
            if (!letter.ComesAgain) Local.Letters.Add(letter.Item.Id);
            Session.Post(letter.Item.Clone());
        }
        (Local.LetterDay, Local.LettersChecked) = (today, true);
    }
}
