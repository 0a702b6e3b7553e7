using Proto.Player;

namespace LocalBackend;

internal sealed partial class CatchingUp
{
    /// What was learnt belongs to its place: another skill there has the level of the one before.
    private void RenewHeroes()
    {
        var rules = Records.Rules;
        foreach (var hero in Inventory.Heroes)
        {
            var skills = Records.RecordOf(hero.Id)!.Passives;
            while (hero.PassivesOwned.Count > skills.Count) hero.PassivesOwned.RemoveAt(skills.Count);
            while (hero.PassivesOwned.Count < skills.Count) hero.PassivesOwned.Add(new Inventory.Types.Passive());
            foreach (var (i, skill) in hero.PassivesOwned.Index())
                (skill.Id, skill.Level) = (skills[i], Math.Min(skill.Level, rules.PassiveRules?.MaxLevel ?? 0));
            hero.SpecialAbilityLevel = Math.Min(hero.SpecialAbilityLevel,
                Math.Min(rules.HeroPowerUpgradeRules?.MaxUpgradeLevel ?? 0, Records.AbilityUpgradesOf(hero.Id)));
            hero.Level = Math.Min(hero.Level, rules.LevelCaps?.MaxHeroLevel ?? 1);
            if (Records.World.HeroSkins?.HeroSkins_.Any(skin => skin.HeroId == hero.Id && skin.VisualVariantSkin == hero.VisualVariantSkin) != true)
                hero.VisualVariantSkin = "";
        }
        foreach (var spell in Inventory.Spells) spell.Level = Math.Min(spell.Level, rules.LevelCaps?.MaxSpellLevel ?? 1);
    }

    /// The strongest of the others take the places of those who are gone. Who has too few heroes gets some that newcomers begin with.
    private void FillTeams()
    {
        foreach (var id in Start.StartingHeroes.FirstOrDefault()?.Heroes ?? [])
            if (Inventory.Heroes.Count < Teams.Size && Session.FindHero(id) is null && Records.RecordOf(id) is { } record)
                Inventory.Heroes.Add(Session.NewHero(record));
        var best = Inventory.Heroes.OrderByDescending(hero => hero.Level).ThenByDescending(hero => hero.StarRank).Select(hero => hero.Id).ToList();
        foreach (var team in State.LoadoutInfo.SavedLoadouts)
        {
            foreach (var member in team.Heroes.Where(member => !best.Contains(member.HeroId)))
                member.HeroId = best.Find(id => team.Heroes.All(other => other.HeroId != id));
            Keep(team.Heroes, member => member.HeroId != 0);
            Keep(team.Spells, spell => Session.FindSpell(spell) is not null);
            if (team.HeroLeader != 0 && !team.Heroes.Any(member => member.HeroId == team.HeroLeader))
                team.HeroLeader = team.Heroes.FirstOrDefault()?.HeroId ?? 0;
        }
    }
}
