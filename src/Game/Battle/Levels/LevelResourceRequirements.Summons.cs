/*
 * Adds up how many of each character type can be summoned, by following characters to their
 * abilities, abilities to powers, and powers to spells, which have powers again. The overloads all
 * write into the one dictionary that the caller passes along. Circles can close only through
 * spells, so the spell overload is where Enter and Leave guard the walk.
 */
using Proto;

namespace Game.Battle;

/// Counts the characters that others may call into battle.
public static partial class LevelResourceRequirements
{
    public static void AddSummon(CharacterTypeId summonId, int count, Dictionary<CharacterTypeId, int> summons)
    {
        // An id of 0 means no character. Counts add up: two powers that summon 3 of the same type
        // give 6.
        if (summonId != 0) summons[summonId] = summons.GetValueOrDefault(summonId) + count;
    }

    public static void CollectAllSummons(ILevelScene scene, out Dictionary<CharacterTypeId, int> summons)
    {
        summons = [];
        foreach (var character in scene.Registry.AllCharacters) CollectAllSummons(character, summons);
    }

    public static void CollectAllSummons(CharacterGo target, Dictionary<CharacterTypeId, int> summons)
    {
        CollectAllSummons(target.Def, summons);
        target.SummonComponent?.CollectAllPossibleSummons(summons);
    }

    public static void CollectAllSummons(CharacterDef def, Dictionary<CharacterTypeId, int> summons)
    {
        if (def.RegularAttack is { } regular) CollectAllSummons(regular, summons);
        if (def.SpecialAbility is { } special) CollectAllSummons(special, summons);
        foreach (var action in def.Actions ?? []) CollectAllSummons(action, summons);
    }

    public static void CollectAllSummons(AbilityDef ability, Dictionary<CharacterTypeId, int> summons)
    {
        foreach (var power in ability.GetAllPowerDefs())
            if (power is not null) CollectAllSummons(power, summons);
    }

    public static void CollectAllSummons(PowerDef power, Dictionary<CharacterTypeId, int> summons)
    {
        if (power.Summon is { } summon)
        {
            AddSummon(summon.CharacterId, summon.Count, summons);
            // Each further id gets the full count: a Count of 2 with one main and two further ids
            // gives 2 of each, 6 in all.
            foreach (var further in summon.CharacterIds ?? []) AddSummon(further, summon.Count, summons);
        }
        if (power.SpellId != 0) CollectAllSummons(power.SpellId, summons);
    }

    public static void CollectAllSummons(SpellTypeId spellTypeId, Dictionary<CharacterTypeId, int> summons)
    {
        // Also ends here while there is no asset Instance, with the same warning.
        if (NewCharacterAssets.Instance?.GetSpellAsset(spellTypeId)?.Def is not { } def)
        {
            Log.Level?.Warning($"A power casts the spell {spellTypeId}, which does not exist");
            return;
        }
        // A spell that is already being followed adds nothing more, so A casting B casting A comes
        // to an end. After Leave it can be counted again through another power.
        if (!Enter(def)) return;
        foreach (var power in def.GetAllPowerDefs())
            if (power is not null) CollectAllSummons(power, summons);
        // The fallback is the default id, 0, which AddSummon ignores.
        if (def.Summon is { } summon) AddSummon(EnumTools.Parse(summon.CharacterId, default(CharacterTypeId)), summon.CharacterCount, summons);
        Leave(def);
    }
}
