/*
 * Fits heroes, spells and saved teams to the present rules. RenewHeroes cuts levels to their caps
 * through Within, which keeps the surplus aside, and gives each hero as many passive skills as the
 * record has. FillTeams comes after it, since it ranks heroes by the levels that are left, and
 * mends teams whose heroes or spells are gone.
 */
using Proto;
using Proto.Player;

namespace LocalBackend;

internal sealed partial class CatchingUp
{
    /// What was learnt belongs to its place: another skill there has the level of the one before.
    private void RenewHeroes()
    {
        // A cap that is null means no limit, as Within then returns the level unchanged.
        var (caps, most) = (Records.Rules.LevelCaps, Records.Rules.PassiveRules?.MaxLevel);
        foreach (var hero in Inventory.Heroes)
        {
            hero.Level = Within($"{hero.Id}", hero.Level, caps?.MaxHeroLevel);
            hero.SpecialAbilityLevel = Within($"{hero.Id}'s power", hero.SpecialAbilityLevel,
                Math.Min(Records.Rules.HeroPowerUpgradeRules?.MaxUpgradeLevel ?? int.MaxValue, Records.AbilityUpgradesOf(hero.Id)));
            // The ! relies on each hero here having a record. Missing places are added first, so
            // the loop below can give back levels that were put aside for them.
            var skills = Records.RecordOf(hero.Id)!.Passives;
            while (hero.PassivesOwned.Count < skills.Count) hero.PassivesOwned.Add(new Inventory.Types.Passive());
            // Places beyond the skills pass through Within with a cap of 0 before they are
            // removed. A level 3 in such a place thus waits in LevelsAside, and returns when the
            // place does.
            foreach (var (i, skill) in hero.PassivesOwned.Index())
                (skill.Id, skill.Level) = (skills.ElementAtOrDefault(i), Within($"{hero.Id}'s skill {i}", skill.Level, i < skills.Count ? most : 0));
            while (hero.PassivesOwned.Count > skills.Count) hero.PassivesOwned.RemoveAt(skills.Count);
        }
        foreach (var spell in Inventory.Spells) spell.Level = Within($"{spell.TypeId}", spell.Level, caps?.MaxSpellLevel);
    }

    /// The strongest of the others take the places of those who are gone. Who has too few heroes gets some that newcomers begin with.
    private void FillTeams()
    {
        foreach (var id in Start.StartingHeroes.FirstOrDefault()?.Heroes ?? [])
            if (Inventory.Heroes.Count < Teams.Size && Session.FindHero(id) is null && Records.RecordOf(id) is { } record)
                Inventory.Heroes.Add(Session.NewHero(record));
        // Ranked only now, so that heroes just added count as well.
        var best = Inventory.Heroes.OrderByDescending(hero => hero.Level).ThenByDescending(hero => hero.StarRank).Select(hero => hero.Id).ToList();
        var teams = State.LoadoutInfo.SavedLoadouts;
        for (int i = 0; i < teams.Count; i++)
        {
            // The team from before returns only when all its heroes and spells are there again.
            if (Local.TeamsAside.TryGetValue(i, out var before) && IsThere(before)) (teams[i], _) = (before, Local.TeamsAside.Remove(i));
            var team = teams[i];
            if (IsThere(team)) continue;
            // TryAdd keeps the copy that is there already, so a second loss doesn't put a mended
            // team in place of the first one. The copy must be made before the members change.
            Local.TeamsAside.TryAdd(i, team.Clone());
            // Each search sees the places filled before it, so no hero is taken twice. Find gives
            // 0 when nobody is left, and such members are removed next.
            foreach (var member in team.Heroes.Where(member => !best.Contains(member.HeroId)))
                member.HeroId = best.Find(id => team.Heroes.All(other => other.HeroId != id));
            KeepOnly(team.Heroes, member => member.HeroId != 0);
            KeepOnly(team.Spells, spell => Session.FindSpell(spell) is not null);
            if (team.HeroLeader != 0 && !team.Heroes.Any(member => member.HeroId == team.HeroLeader))
                team.HeroLeader = team.Heroes.FirstOrDefault()?.HeroId ?? 0;
        }

        bool IsThere(SavedLoadout team) =>
            team.Heroes.All(member => best.Contains(member.HeroId)) && team.Spells.All(spell => Session.FindSpell(spell) is not null);
    }
}
