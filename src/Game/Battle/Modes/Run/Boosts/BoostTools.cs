/*
 * Finds the definition behind a boost and judges from it what the boost would do.
 * GetBoostDefForBoost leads from record to definition by ReadableId, and the methods for whole
 * instances drop boosts that have none. An instance takes its rarity and effect from its first
 * definition, but increases the ability level if any of them does. The HasEffect methods only
 * compare an effect with a character's present state and change nothing, so they can be asked
 * before a boost is offered.
 */
using Game.Floor;
using Proto;
using Proto.GameData.Boosts;
using RecordTools = Game.Floor.BoostTools;

namespace Game.Battle;

/// What the boosts of a run mean in battle: their definitions, whom they reach and what they would do there.
public static partial class BoostTools
{
    /// Fills both lists: the boosts, and the definitions of those that have one.
    public static void GetBoostDefsForBoostInstance(BoostInstance instance, RecordTools tool, List<Boost> boosts, List<BoostDef> boostDefs)
    {
        tool.GetBoostsForBoostInstance(instance, boosts);
        // Since boosts without a definition are left out, the two lists can differ in length and
        // their indexes need not match.
        boostDefs.Clear();
        foreach (var boost in boosts)
            if (GetBoostDefForBoost(boost) is { } def) boostDefs.Add(def);
    }

    /// <summary>
    /// Evaluated lazily and anew on each pass; callers that need only the first definition stop
    /// there.
    /// </summary>
    public static IEnumerable<BoostDef> GetBoostDefsForBoostInstance(BoostInstance instance, RecordTools tool)
    {
        foreach (var boost in tool.GetBoostsForBoostInstance(instance))
            if (GetBoostDefForBoost(boost) is { } def) yield return def;
    }

    public static BoostEffect GetBoostInstanceEffect(BoostInstance instance, RecordTools tool) =>
        GetBoostDefsForBoostInstance(instance, tool).FirstOrDefault()?.Effect?.Type ?? BoostEffect.Invalid;

    /// <summary>
    /// Null for a null boost, an empty id and an id that the map doesn't hold.
    /// </summary>
    public static BoostDef? GetBoostDefForBoost(Boost? boost) =>
        string.IsNullOrEmpty(boost?.ReadableId) ? null : World.BoostIdMap.GetValueOrDefault(boost.ReadableId);
    public static BoostDef? GetBoostDefForBoostAssetId(RawAssetId boostAssetId, BoostAssetSet boostAssets) =>
        boostAssets.GetRaw(boostAssetId, out var boost) ? GetBoostDefForBoost(boost) : null;

    public static Rarity GetBoostInstanceRarity(BoostInstance instance, RecordTools tool) =>
        GetBoostDefsForBoostInstance(instance, tool).FirstOrDefault()?.Rarity ?? default;
    public static bool BoostInstanceIncreasesSpecialAbilityLevel(BoostInstance instance, RecordTools tool) =>
        GetBoostDefsForBoostInstance(instance, tool).Any(def => def.Effect?.Type == BoostEffect.IncreaseSpecialAbilityLevel);

    /// <summary>
    /// Passives owned by a character are left to BoostHasEffectOnCharacter.
    /// </summary>
    public static bool BoostHasEffectOnPlayer(BoostEffectDef effect, PlayerGo player) =>
        effect is { Type: BoostEffect.ApplyPassiveAbility, Passive.OwnedBy: PassiveDef.OwnershipType.Player };

    /// <summary>
    /// Stat bonuses and spells count as useful without a look at the character. An ability increase
    /// needs room: with 2 upgrades, +1 helps at level 1 but not at level 2, and a decrease needs a
    /// level above 0.
    /// </summary>
    public static bool BoostHasEffectOnCharacter(BoostEffectDef effect, CharacterHypothesis character) => effect.Type switch
    {
        BoostEffect.ApplyStatBonus or BoostEffect.CastSpell => true,
        BoostEffect.ApplyPower => effect.Power is { } power && BoostPowerDefHasEffectOnCharacter(power, character),
        BoostEffect.ApplyPassiveAbility => effect.Passive is { OwnedBy: PassiveDef.OwnershipType.Character },
        BoostEffect.IncreaseSpecialAbilityLevel => effect.SpecialAbilityLevelIncrease switch
        {
            > 0 => character.GetSpecialAbilityLevel() < NumberOfUpgrades(character),
            < 0 => character.GetSpecialAbilityLevel() > 0,
            _ => false,
        },
        _ => false,
    };

    /// <summary>
    /// A character without a definition or upgrades gives 0, so an increase counts as useless for
    /// him.
    /// </summary>
    private static int NumberOfUpgrades(CharacterHypothesis character) => character.GetCharacterDef()?.SpecialAbilityUpgrades?.Length ?? 0;

    /// <summary>
    /// One useful part is enough, so the tests run in turn and the first hit decides.
    /// </summary>
    public static bool BoostPowerDefHasEffectOnCharacter(PowerDef power, CharacterHypothesis character)
    {
        const float healthy = 0.9f;     // who has so much needs no healing
        if (power.BaseDamage > 0 || power.DirectDamage > 0 || power.DamageFractionOfMaxHp > 0) return true;
        // Healing alone counts at a health of 0.85 but not at 0.9.
        if ((power.Healing > 0 || power.DirectHealing > 0 || power.HealingFractionOfMaxHp > 0) && character.GetNormalizedHealth() < healthy) return true;
        // Armor helps only if it exceeds what is left: 20 against 30 does nothing, 40 does.
        if (power.Armor > character.GetRemainingArmor() || power.ChargeGain > 0 || power.DirectChargeGain > 0) return true;
        if (power.KnockBackDistance != 0 || power.PullPower is not null) return true;

        var active = character.GetActiveSideEffects();
        // The ids are bit flags. With 1 and 2 active, 2 is no news but 4 is; an id of several bits
        // is none as soon as one of them is active. Without an id or a time above 0 there is no
        // effect to add.
        bool IsNews(CombatMaths.SideEffectId id, float time) => id != 0 && (active & id) == 0 && time > 0;
        if (IsNews(power.SideEffectId, power.SideEffectTimer)) return true;
        foreach (var sideEffect in power.SideEffects ?? [])
            if (IsNews(sideEffect.SideEffectId, sideEffect.SideEffectTimer)) return true;
        return power.Summon is not null || power.SpellId != 0 || power.Harvest is not null;
    }

    /// Healing for the team lasts beyond the room in which it comes.
    public static bool BoostAffectsCarryOverState(BoostDef boostDef) =>
        boostDef is { Effect: { Type: BoostEffect.ApplyPower, Power: { } power }, Target.Team: CombatMaths.TargetTeam.SameTeam
            or CombatMaths.TargetTeam.HeroesOnSameTeam }
        && (power.Healing > 0 || power.DirectHealing > 0 || power.HealingFractionOfMaxHp > 0);

    /// The grade that a boost's card shows, of how many. False if it has none.
    public static bool TryGetDisplayedBoostLevel(Boost boost, IEnumerable<CharacterHypothesis>? targets, CombatMaths.TeamId playerTeam, LevelGo level,
        out int thisLevel, out int numLevels)
    {
        (thisLevel, numLevels) = (0, 0);
        // The place in a chain goes before ability levels. The index starts at 0, so the second of
        // three boosts shows as 2 of 3.
        if (Rozaru.GameData.Get() is { } data && data.BoostTools.GetChainForBoost(boost, out var chain, out int index))
        {
            (thisLevel, numLevels) = (index + 1, chain.BoostIds.Count);
            return true;
        }
        if (targets is null || GetBoostDefForBoost(boost) is not { Effect: { Type: BoostEffect.IncreaseSpecialAbilityLevel } effect } def) return false;
        // The first target that passes the filter decides; later ones aren't looked at.
        foreach (var target in targets)
        {
            if (!CharacterPassesBoostTargetFilter(target, def.Target, playerTeam, level)) continue;
            // Level 0 is a grade too, hence the added 1 on both sides. With 3 upgrades, level 1
            // and an increase of 1 show as 3 of 4; at level 3 the cap keeps it at 4 of 4.
            int upgrades = NumberOfUpgrades(target);
            (thisLevel, numLevels) = (Math.Min(target.GetSpecialAbilityLevel() + effect.SpecialAbilityLevelIncrease, upgrades) + 1, upgrades + 1);
            return true;
        }
        return false;
    }
}
