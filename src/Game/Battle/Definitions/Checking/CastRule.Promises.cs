/*
 * Compares what heroes, passives, boosts and spells promise with what fights and runs make of it,
 * and reports promises that come to nothing. CheckParts, CheckBoost and CheckHeroesAndSpells hand
 * in single definitions, while CheckBosses goes through the whole cast by itself. Most faults go
 * through Fault and so belong to the file in _file. Where another file is to blame, the message is
 * added to _faults directly with that file's name.
 */
using Proto;
using Proto.Config;
using Proto.GameData.Boosts;
using static Game.Battle.CombatMaths;

namespace Game.Battle;

/// What players would pay for, learn or pick in vain.
public sealed partial class CastRule
{
    private void CheckHeroPower(CharacterDef hero)
    {
        // Pairs each member with its name, so that the fault can say which is missing. The method
        // goes on after a gap, which is why the checks below allow for null.
        foreach (var (part, value) in new (string, object?)[]
        {
            (nameof(hero.RegularAttack), hero.RegularAttack), (nameof(hero.SpecialAbility), hero.SpecialAbility),
            (nameof(hero.SpecialAbilityUpgrades), hero.SpecialAbilityUpgrades),
            (nameof(hero.StarRankSpecialAbilityUpgrades), hero.StarRankSpecialAbilityUpgrades), (nameof(hero.StarHealth), hero.StarHealth),
            (nameof(hero.HeroFormation), hero.HeroFormation), (nameof(hero.Slingshot), hero.Slingshot),
        })
            if (value is null) Fault($"Def.{part}", "is missing, which every hero needs.");
        // Asks for a power first, so a hero without one is told of that alone.
        if (hero is { SpecialAbility: not null, TargetableSpecialAbilityType: CharacterDef.TargetableType.None })
            Fault("Def.TargetableSpecialAbilityType", "None keeps the hero from ever using the power.");
        if (hero.RegularAttack?.GetPowerDef() is { CanLandCriticalHit: false })
            Fault("Def.RegularAttack", "has no CanLandCriticalHit: whatever brings more critical hits would do nothing.");
        // The list of powers may hold nulls, and a null compares as not above 0. Without a
        // SpecialAbility the whole expression is null, which "== true" turns into no fault.
        if (hero.SpecialAbility?.GetAllPowerDefs().Any(power => power?.HealingFractionOfMaxHp > 0) == true)
            Fault("Def.SpecialAbility", "has a HealingFractionOfMaxHp, which no bonus raises; whatever promises more healing needs it as Healing.");
    }

    private void CheckSkills(Hero hero, CharacterDef def, string file)
    {
        // Follows the hero's passive ids to their definitions and looks for a bonus that changes
        // the size of areas. An id without a definition counts as none here; CheckHeroesAndSpells
        // reports it.
        bool growsAreas = hero.Passives.Any(id => _cast.PassivesDefs.Passives?.FirstOrDefault(passive => passive.Id == id)?.StatBonuses?
            .Any(bonus => bonus.AbilityAreaSizePercent != 0) == true);
        if (growsAreas && def.SpecialAbility is { } power && !CanGrow(power))
            Fault($"{hero.Id}.Passives", $"bring a larger area, which the power in {file} doesn't take; it should be of another kind, such as Incantation.");
    }

    /// Fists, shots and spells keep their size, and so do paths.
    private static bool CanGrow(AbilityDef power) => power is { GoldenFist: null, RangedCombat: null, CastMagic: null }
        && power.GetCatchArea().AreaShape is CatchArea.Shape.Circle or CatchArea.Shape.Line or CatchArea.Shape.Cone;

    /// <summary>
    /// The three rules are independent, so one passive can bring several faults.
    /// </summary>
    private void CheckEffect(PassiveDef passive, string at)
    {
        if (passive is { Trigger: PassiveDef.TriggerType.RoomStart, EffectAppliesTo: PassiveDef.AppliesTo.Squad })
            Fault($"{at}.EffectAppliesTo", "Squad finds nobody when a room starts; it should be None, with a power that casts a spell on them.");
        // Both triggers wait for a debuff of a listed type, so an empty list is as bad as none.
        // Passives with other triggers may leave it out.
        if (passive is { Trigger: PassiveDef.TriggerType.DebuffReceived or PassiveDef.TriggerType.EnemyDebuffed, DebuffTypes: null or [] })
            Fault($"{at}.DebuffTypes", "is missing: the passive never works.");
        // SideEffectId is tested as a set of bits. Both halves must hold: a power that respects
        // resistance passes if its side effect lacks that bit.
        if (passive.PowerDefs?.Any(power => power.RespectResistance && (power.SideEffectId & SideEffectId.AffectedByMagicalResistance) != 0) == true)
            Fault($"{at}.PowerDefs", "should say \"RespectResistance\": false: passives count as cast at level 1, and later foes would hardly feel it.");
    }

    private void CheckEffect(BoostDef boost, string at)
    {
        // "not 0" applies only where there is a StatBonus, so a boost without one passes.
        if (boost.Effect?.StatBonus is { AbilityAreaSizePercent: not 0 })
            Fault($"{at}.Effect.StatBonus.AbilityAreaSizePercent", "does nothing: boosts leave areas as they are.");
    }

    /// Runs draw among the records of boosts: one that stands for all heroes needs a record for each.
    private void CheckRecords(BoostDef boost)
    {
        // Uses the Parse that takes the index, because the other would set _file to each record,
        // and later faults of the boosts would name the wrong file.
        var records = _index.Files.Where(static file => file.StartsWith("world/export/boosts/")).Select(file => Parse<Boost>(_index, file)?.ReadableId).ToHashSet();
        // ForHero gives the boost as it is for one hero, and the id of that one is looked for
        // among the records.
        foreach (var hero in Parse<Heroes>(_index, "world/heroes.json")?.Heroes_ ?? [])
            if (World.ForHero(boost, hero.Id).IdToMatchWithBoostAsset is var id && !records.Contains(id))
                _faults.Add($"content/world/heroes.json: {hero.Id} has no record in export/boosts with \"readable_id\": \"{id}\"; no run ever offers that boost.");
    }

    /// As opponents cast them, too.
    private void CheckSpellOfPlayers(SpellTypeId id, SpellDef spell, string file)
    {
        if (spell.ManaCost > 0)
            Fault(id.ToString(), $"has the ManaCost {spell.ManaCost} in {file}: opponents, who also bring it, have no mana, and never cast it.");
        // A count of 1 next to a ChainMagic means the chain is all there is. With a second
        // specialization beside it the spell passes.
        if (spell.ChainMagic is not null && spell.GetAllSpecializations().Count() == 1)
            Fault(id.ToString(), $"is only a chain in {file}, which begins with nobody; an Instant that strikes somebody should cast it.");
    }

    /// A foe with more health than a boss would outlast him.
    private void CheckBosses()
    {
        // Buildings and heroes are left out. The lookup holds bosses under true and other foes
        // under false, and gives an empty list for a key that has none.
        var foes = _cast.AllCharacterAssets.Where(asset => asset is { IsHero: false, Def.ArcheType: ArcheType.Character })
            .ToLookup(asset => asset.Def.Traits.Contains(CharacterTrait.Boss));
        // Without a boss there is nothing to measure by. If the weakest has 5000 health, a foe
        // with 5000 passes and one with 5001 is reported.
        if (foes[true].MinBy(asset => asset.Def.Health) is not { } weakest) return;
        foreach (var foe in foes[false].Where(asset => asset.Def.Health > weakest.Def.Health))
            _faults.Add($"{foe.SourceFile}: Def.Health {foe.Def.Health} is more than the {weakest.Def.Health} of the weakest boss, {weakest.SourceFile}.");
    }
}
