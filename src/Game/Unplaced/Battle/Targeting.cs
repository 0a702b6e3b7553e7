/*
 * Supports the search for targets: sorting matches, testing characters by distance, asking shapes
 * for geometry and copying spatial filters. Most work is passed on to fuller overloads or to the
 * Shape, with a character's Position filled in. The walks are structs that a foreach can step
 * through without building a list first.
 */
using static Game.Battle.AimAssistDef;
using static Game.Battle.SizeComponent;

namespace Game.Battle;

public static partial class Targeting
{
    public static void SortMatches(CharacterGo? source, SortingType sortMethod, bool sortByPriority, int maxCount, ref List<CharacterGo> matches)
    {
        // The matches are copied to the shared list because the same list is also the output. As
        // _candidates is static, this must not run while another search is using it.
        _candidates.Clear();
        _candidates.AddRange(matches);
        SortAndFilter(_candidates, GetTargetingFilter<AnyTargetFilter>(), source, sortMethod, sortByPriority, maxCount, ref matches);
        // Emptied again so that the static list doesn't keep characters alive between searches.
        _candidates.Clear();
    }

    /// The aim at a given character, without a search.
    public static void GetAimForSpecificTarget(CharacterGo source, AbilityDef ability, CharacterGo target, ref AimResult aim, bool isSpecialAbility) =>
        GetAimForSpecificTarget(source, ability.AimFilters ?? AimFilterDef.Default, source.GetModifiedAbilityCatchAreaForAiming(ability, isSpecialAbility),
            target, ref aim);

    public readonly struct AroundCharacter(CharacterGo source, float range, HitTest hitTest) : ICharacterTest
    {
        /// <summary>
        /// Measured from shape to shape, not between centres: two circles of radius 10 whose
        /// centres are 50 apart pass with a range of 30.
        /// </summary>
        public bool Passes(CharacterGo candidate) => CharacterShape.Of(source, hitTest).GetDistanceToShape(CharacterShape.Of(candidate, hitTest)) <= range;
    }

    /// `range` lies between both shapes.
    public static CharacterWalk<AroundCharacter> GetCharactersInCircle(GameRegistry registry, CharacterGo source, float range, bool includeOnTargetPriority,
        HitTest hitTest = HitTest.Shape) =>
        new(registry, null, includeOnTargetPriority, new AroundCharacter(source, range, hitTest));

    /// <summary>
    /// For spells aimed without a catch area; it passes CatchArea.None and null to the full
    /// overload.
    /// </summary>
    public static void DoSpellAimAssist(SpellDef spell, Query validTargets, PlayerGo player, float lookAheadTime, out SpellAimResultWrapper results) =>
        DoSpellAimAssist(spell, CatchArea.None, null, validTargets, player, lookAheadTime, out results);
}

public sealed partial class CharacterShape
{
    public bool IntersectsLine(Vector2 pos, Vector2 dir) => Shape.IntersectsLine(Position, pos, dir);
    public bool IntersectsShape(CharacterShape other) => IntersectsShape(other.Shape, other.Position);
    public bool IntersectsShape(ShapeBase otherShape, Vector2 otherPos) => Shape.IntersectsShape(Position, otherShape, otherPos);
    public Vector2 GetDirectionFromRimToPoint(Vector2 p) => Shape.GetDirectionFromRimToPoint(Position, p);
    public Vector2 GetDirectionFromRimToRim(CharacterShape other) => Shape.GetDirectionFromRimToRim(Position, other.Shape, other.Position);
    public void GetAABB(out Vector2 topLeft, out Vector2 bottomRight) => Shape.GetAABB(Position, out topLeft, out bottomRight);
    public override void DebugDraw() => DebugDraw(Color.White);
    public void DebugDraw(Color color) => Shape.DebugDraw(Position, color);
}

public sealed partial class CircleFilter
{
    /// <summary>
    /// Returns the exact type, so a caller that holds a CircleFilter needs no cast.
    /// </summary>
    public override CircleFilter Clone() => new(position, radius);
}

public partial interface ISpatialFilter
{
    ISpatialFilter Clone();
}

public sealed partial class RectFilter
{
    public override RectFilter Clone() => new(rect);
}

public abstract partial class SpatialFilterBase
{
    /// <summary>
    /// A filter that can be cloned must override this, or the call throws with the name of its
    /// type.
    /// </summary>
    public virtual ISpatialFilter Clone() => throw new NotImplementedException($"{GetType().Name} can't be cloned.");
}

public sealed partial class TargetFinder
{
    public bool HasLastAttacker() => IsFit(_lastAttacker);

    /// In the order of their rank.
    public HierarchyWalk TargetHierarchy => new(_targetHierarchy);

    /// Goes on when targets are lost meanwhile.
    public struct HierarchyWalk : IEnumerable<CharacterGo>
    {
        private readonly List<TargetHierarchyEntry> _entries;
        /// <summary>
        /// Starts before the first entry, as MoveNext steps forward before Current is read.
        /// </summary>
        private int _at = -1;

        internal HierarchyWalk(List<TargetHierarchyEntry> entries) => _entries = entries;

        public readonly CharacterGo Current => _entries[_at].Character;
        /// <summary>
        /// Count is read at each step, so a list that shrinks ends the walk early where a List
        /// enumerator would throw. Removing an entry at or before the current place shifts the
        /// others down, and one may be passed over.
        /// </summary>
        public bool MoveNext() => ++_at < _entries.Count;
        /// <summary>
        /// Hands out a copy, so a foreach doesn't move the walk it was given.
        /// </summary>
        public readonly HierarchyWalk GetEnumerator() => this;
        /// <summary>
        /// Through the interface, as with LINQ, the characters are first copied to a new list, so
        /// later changes to the hierarchy don't show.
        /// </summary>
        readonly IEnumerator<CharacterGo> IEnumerable<CharacterGo>.GetEnumerator() => _entries.ConvertAll(static entry => entry.Character).GetEnumerator();
        readonly System.Collections.IEnumerator System.Collections.IEnumerable.GetEnumerator() => ((IEnumerable<CharacterGo>)this).GetEnumerator();
    }
}

public readonly partial struct CharacterWalk<TTest>
{
    /// <summary>
    /// Stops at the first character that passes, so it costs less than counting them.
    /// </summary>
    public bool Any() => GetEnumerator().MoveNext();
}
