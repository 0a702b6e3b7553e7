/*
 * Rates a clan by a weighted sum, which Membership uses to order the clans it offers. ScoreOf
 * reads the wins of the members that Clans lists, and LinesOn estimates how much they chat in a
 * day.
 */
using static LocalBackend.People;

namespace LocalBackend;

/// How lively a clan is, by the `activity_weights` of the rules. Each of the terms lies between 0 and 1.
internal sealed class ClanActivity(Session session, OtherPeople people, Clans clans) : Chapter(session)
{
    public float ScoreOf(Clan clan)
    {
        if (Records.ClanRules.ActivityWeights is not { } weights || clans.MembersOf(clan).ToList() is not { Count: > 0 } members) return 0;
        // The running week began seven days before the next chest: week to Now is this week,
        // before to week the last full one.
        long week = clans.NextChestTime() - Clans.Week, before = week - Clans.Week;
        var wins = members.ConvertAll(person => people.WinsOf(person, before, week));
        return weights.WinsContrSpread * members.Count(person => people.WinsOf(person, week, Now) > 0) / members.Count
            + weights.PrevWeekWinsContrSpread * wins.Count(static won => won > 0) / members.Count
            + weights.MemberCount * members.Count / Math.Max(1, Records.ClanRules.MemberCapacity)
            + weights.PrevChestReached * clans.StepsOf(wins.Sum()) / Math.Max(1, Records.ClanRules.TotalizerChests.Count)
            + weights.PrevWeekChatMsgs * Enumerable.Range(0, 7).Sum(day => LinesOn(members, Calendar.DayOf(before) + day)) / (7f * ClanChat.LinesADay);
    }

    /// <summary>
    /// Capped like a day in the chat, so seven days give at most 84 lines and the ratio stays at or
    /// below 1.
    /// </summary>
    private int LinesOn(List<Person> members, long day) =>
        Math.Min(ClanChat.LinesADay, members.Sum(person =>
            people.SessionsOf(person, day).Index().Count(session => people.SaysSomething(person, day, session.Index))));
}
