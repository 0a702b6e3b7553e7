/*
 * Sorts target candidates, walks the characters around another one and starts aim calculations.
 * Most of the work lies elsewhere: these entry points prepare a shared list, a test or default
 * arguments and pass them to SortAndFilter, CharacterWalk or a fuller overload.
 */
using static Game.Battle.AimAssistDef;
using static Game.Battle.SizeComponent;

namespace Game.Battle;

public static partial class Targeting
{
    public static void SortMatches(CharacterGo? source, SortingType sortMethod, bool sortByPriority, int maxCount, ref List<CharacterGo> matches)
    {
        _candidates.Clear();
        // Since matches is both input and output, its contents are copied before SortAndFilter
        // writes the result to it.
        _candidates.AddRange(matches);
        SortAndFilter(_candidates, GetTargetingFilter<AnyTargetFilter>(), source, sortMethod, sortByPriority, maxCount, ref matches);
        // The list is static, so clearing it keeps it from holding on to characters between calls.
        _candidates.Clear();
    }

    /// The aim at a given character, without a search.
    public static void GetAimForSpecificTarget(CharacterGo source, AbilityDef ability, CharacterGo target, ref AimResult aim, bool isSpecialAbility) =>
        GetAimForSpecificTarget(source, ability.AimFilters ?? AimFilterDef.Default, source.GetModifiedAbilityCatchAreaForAiming(ability, isSpecialAbility),
            target, ref aim);

    public readonly struct AroundCharacter(CharacterGo source, float range, HitTest hitTest) : ICharacterTest
    {
        /// <summary>
        /// A candidate exactly at range passes, and both shapes are built with the same hitTest.
        /// </summary>
        public bool Passes(CharacterGo candidate) => CharacterShape.Of(source, hitTest).GetDistanceToShape(CharacterShape.Of(candidate, hitTest)) <= range;
    }

    /// `range` lies between both shapes.
    public static CharacterWalk<AroundCharacter> GetCharactersInCircle(GameRegistry registry, CharacterGo source, float range, bool includeOnTargetPriority,
        HitTest hitTest = HitTest.Shape) =>
        new(registry, null, includeOnTargetPriority, new AroundCharacter(source, range, hitTest));

    /// <summary>
    /// For callers without a catch area: CatchArea.None and null fill the two places after the
    /// spell.
    /// </summary>
    public static void DoSpellAimAssist(SpellDef spell, Query validTargets, PlayerGo player, float lookAheadTime, out SpellAimResultWrapper results) =>
        DoSpellAimAssist(spell, CatchArea.None, null, validTargets, player, lookAheadTime, out results);
}
