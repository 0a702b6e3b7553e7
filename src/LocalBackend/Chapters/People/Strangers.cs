/*
 * Invents an opponent from the bots' configuration and remembers him among the player's documents.
 * Invent draws a personality, if these are in use, then a team, a name, heroes and a level, and
 * gives null as soon as one of the needed parts can't be had. The result is stored as a Stranger,
 * and PersonOf turns it into a Person, so that OtherPeople can treat him like one of the cast.
 */
using Economy;
using Engine;
using Proto.Config;
using static LocalBackend.People;
using Criteria = Proto.Config.BotTeam.Types.Criteria;

namespace LocalBackend;

/// Opponents from elsewhere, made as the bots' definitions say. They are in no clan and on no board, and the latest are remembered.
internal sealed class Strangers(Session session, OtherPeople people, Teams teams) : Chapter(session)
{
    private const int FirstIndex = 1_000_000;      // the cast has those below
    private const int Remembered = 40, TrophiesApart = 30;

    /// <summary>
    /// As Trophies is set, OtherPeople.TrophiesOf returns it at once and doesn't count wins.
    /// </summary>
    public static Person PersonOf(Stranger stranger) =>
        new(stranger.Index, stranger.Name, "", stranger.DaysHere, null, stranger.Diligence, "", null, "", stranger.Heroes)
        {
            Spells = stranger.Spells, Trophies = stranger.Trophies,
        };

    /// Nobody, where the definitions have none for this player.
    public Person? Invent()
    {
        if (Records.World.BotConfig is not { } config) return null;
        float handicap = Bots.HandicapOf(config.Handicap, Progress.Pvp);
        // The elements of the heroes in the active team, which IsMeant hands to the criteria.
        var elements = (Records.World.Heroes?.Heroes_ ?? []).Where(record => teams.Active.Heroes.Any(hero => hero.HeroId == record.Id))
            .Select(record => record.ElementalType).ToList();

        // A personality takes part only if at least one of its teams is meant for this player.
        // Otherwise one could be drawn that leaves the next draw without a team.
        var setup = !config.UseBotPersonalities ? null : Bots.Draw(config.BotPersonalities.Where(setup =>
            IsMeant(setup.Criteria) && Bots.TeamsOf(config, setup).Any(team => IsMeant(team.Criteria))), setup => setup.Weight, Below);
        if (config.UseBotPersonalities && setup is null) return null;
        var team = Bots.Draw((setup is null ? config.Teams : Bots.TeamsOf(config, setup)).Where(team => IsMeant(team.Criteria)), team => team.Weight, Below);
        string name = setup is { PlayerNames.Count: > 0 } ? Chance.Pick(setup.PlayerNames) : "";
        if (name.Length == 0) name = InventName(config.NameGenerator);
        if (team is null || name.Length == 0) return null;
        // A hero has to pass all the team's filters; without filters everybody passes.
        var filters = (Records.World.LevelLoadoutFilters?.Filters ?? []).Where(filter => team.LoadoutFilterIds.Contains(filter.Id)).ToList();
        // Others come in place of those who may not.
        var heroes = team.Heroes.Select(Records.RecordOf).Concat((Records.World.Heroes?.Heroes_ ?? []).Where(hero => !hero.WorkInProgress)
                .OrderBy(hero => Chance.HashOf((ulong)Now, (ulong)hero.Id)))
            .OfType<Hero>().Where(hero => filters.TrueForAll(filter => filter.LetsIn(hero))).Select(hero => hero.Id).Distinct().Take(team.Heroes.Count)
            .ToList();
        // So it is when the filters let nobody in, or when the team names no heroes, as Take then
        // takes 0.
        if (heroes.Count == 0) return null;
        if (team.Name.Length > 0) EngineConsole.Info($"{name} leads the team \"{team.Name}\"");

        // PastOf turns the level round into days and diligence from which LevelOf finds it again.
        // Level 7 gives 11 days and a diligence of about 0.75, and LevelOf makes 7.5 of these, cut
        // to 7.
        var (days, diligence) = OtherPeople.PastOf(DrawLevel(config.PlayerLevelGenerator ?? new()));
        // The index goes on from the last one, so those remembered differ in it, and with it in
        // all that is hashed from it. DaysHere counts from the player's first day and may be
        // negative: with 11 days of play and a player who came 30 days ago it is -19, which makes
        // FirstDayOf the day 11 days ago.
        var stranger = new Stranger
        {
            Index = Math.Max(FirstIndex, Local.Strangers.LastOrDefault()?.Index + 1 ?? 0), Name = name, Diligence = diligence,
            DaysHere = days - (int)(Calendar.DayOf(Now) - people.FirstDay), Heroes = { heroes },
            Spells = { team.Spells.Where(id => filters.TrueForAll(filter => Records.RecordOf(id) is { } spell && filter.LetsIn(spell))) },
            Trophies = Math.Max(0, Inventory.Player.Trophies + Chance.Draw(-TrophiesApart, TrophiesApart)),
        };
        // New ones go to the end and the oldest leave at the front. Who has left isn't found by
        // OtherPeople.Find any more.
        Local.Strangers.Add(stranger);
        while (Local.Strangers.Count > Remembered) Local.Strangers.RemoveAt(0);
        return PersonOf(stranger);

        bool IsMeant(Criteria? criteria) => Bots.Holds(criteria, Progress.Pvp, Inventory.Player.Level, handicap, elements);
        int Below(int end) => Chance.Draw(0, end - 1);
    }

    /// <summary>
    /// Each part is drawn for itself, so a name may lack some or all of them. An empty name makes
    /// Invent give up.
    /// </summary>
    private string InventName(BotNameGenerator? generator) =>
        string.Concat((generator?.Parts ?? []).Where(part => part.Strings.Count > 0 && Chance.Draw(1, 100) <= part.Chance)
            .Select(part => Chance.Pick(part.Strings)));

    /// <summary>
    /// The upper bound is never below the lower one, for Clamp would throw: with Min 5 and only 3
    /// levels known, both are 5.
    /// </summary>
    private int DrawLevel(BotPlayerLevelGenerator around) =>
        Math.Clamp(Inventory.Player.Level + Chance.Draw(-around.Below, around.Above), Math.Max(1, around.Min),
            Math.Max(Math.Max(1, around.Min), Records.Levels.LevelUpXpRequirements.Count));
}
