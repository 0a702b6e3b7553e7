using static LocalBackend.People;

namespace LocalBackend;

/// What the members of the player's clan have to tell each other: their chat reads it.
internal sealed partial class Clans
{
    private const int NewsKept = 20, FewestLeft = 3, MostLeft = 12;      // wins

    /// After some seconds, and about the player unless it is about somebody else. Answers who tells it; none when nobody is there.
    public Person? Tell(string occasion, int after = 5, Person? about = null, int left = 0)
    {
        var speakers = Mates.Where(mate => mate != about).ToList();
        if (speakers.Count == 0) return null;
        long at = Now + after;
        var speaker = speakers[(int)(Chance.HashOf((ulong)at, Question.WhoTells) % (ulong)speakers.Count)];
        int turn = (Own.News.LastOrDefault(last => last.Occasion == occasion)?.Turn ?? 0) + 1;
        Own.News.Add(new ClanNews { At = at, Occasion = occasion, Speaker = speaker.Key, About = about?.Key ?? "", Left = left, Turn = turn });
        while (Own.News.Count > NewsKept) Own.News.RemoveAt(0);
        return speaker;
    }

    /// Each step of the chest once, and once that the next is near.
    public void TellOfChest()
    {
        if (Local.Clan is not { } own) return;
        var (steps, left) = ChestOf(own);
        int told = 2 * steps + (left is >= FewestLeft and <= MostLeft ? 1 : 0);
        if (told <= own.ChestTold) return;
        own.ChestTold = told;
        if (told % 2 == 0) Tell("chest_step");
        else Tell("chest_near", left: left);
    }

    /// What its wins have reached this week, and how many are missing for more.
    private (int Steps, int Left) ChestOf(OwnClan own)
    {
        int wins = ClanWins(own.WeekEnds - Week, Now) + own.Wins, steps = StepsOf(wins);
        return (steps, Records.ClanRules.TotalizerChests.Take(steps + 1).Sum(step => step.WinRequirement) - wins);
    }
}
