/*
 * Builds a search for characters step by step and then runs it. The rule methods add to an accept
 * or a reject filter, ask MayChange first and return the same query, so calls can be chained. Any,
 * First and Count run the search through Iterate, with a new walk per call.
 */
using Proto;
using static Game.Battle.CombatMaths;

namespace Game.Battle;

public sealed partial class Query
{
    public Query DoesNotHaveSideEffect(SideEffectId mask)
    {
        // Masks add up over calls: 1 and then 4 give 5. A mask of 0 is reported to MayChange as no
        // change, as it would add nothing.
        if (MayChange(mask != 0)) _rejectFilter.SideEffectMask |= mask;
        return this;
    }

    public Query DoesNotSatisfy(Func<CharacterGo, bool>? fn)
    {
        // The filter has room for one function, and the text is the error for a second, different
        // one.
        if (MayChange(fn is not null)) _rejectFilter.SetFunction(fn!, "Cannot combine two different reject functions into a single BinaryFilter");
        return this;
    }

    public Query IsNotCharacterType(IEnumerable<CharacterTypeId> types)
    {
        if (MayChange()) BinaryFilter.Add(ref _rejectFilter.CharacterTypes, types);
        return this;
    }

    public Query HasNoneOfTags(IEnumerable<string> tags)
    {
        if (MayChange()) BinaryFilter.Add(ref _rejectFilter.Tags, tags);
        return this;
    }

    public Query CollisionVolumeOverlapsAltitudes(float min, float max)
    {
        // The range from minus to plus infinity excludes nothing, so it is reported as no change.
        if (MayChange((min, max) != (float.NegativeInfinity, float.PositiveInfinity))) _acceptFilter.NarrowCollisionVolume(min, max);
        return this;
    }

    public Query Accept(BinaryFilter[] filters)
    {
        // Applies the filters one after another to this same query; an empty array adds no rule.
        foreach (var filter in filters) Accept(filter);
        return this;
    }

    public Query Reject(BinaryFilter[] filters)
    {
        foreach (var filter in filters) Reject(filter);
        return this;
    }

    public Query HasSideEffect(SideEffectId mask)
    {
        if (MayChange(mask != 0)) _acceptFilter.SideEffectMask |= mask;
        return this;
    }

    public Query IsNot(CharacterGo character) => IsNotOneOf([character]);

    public Query IsNotOneOf(IEnumerable<CharacterGo> chars)
    {
        // Adds to the rejected individuals, so repeated calls widen the set of excluded
        // characters.
        if (MayChange()) BinaryFilter.Add(ref _rejectFilter.Individuals, chars);
        return this;
    }

    public Query IsCharacterType(CharacterTypeId type) => IsCharacterType([type]);

    public Query IsCharacterType(IEnumerable<CharacterTypeId> types)
    {
        if (MayChange()) BinaryFilter.Join(ref _acceptFilter.CharacterTypes, types, true);
        return this;
    }

    public Query HasTag(string tag) => HasAllTags([tag]);

    public Query HasAllTags(IEnumerable<string> tags)
    {
        // Adds to the tags already required, so HasTag("a").HasTag("b") asks for the same as one
        // call with both.
        if (MayChange()) BinaryFilter.Add(ref _acceptFilter.Tags, tags);
        return this;
    }

    public Query Is(CharacterGo character) => IsOneOf([character]);

    public Query IsOneOf(IEnumerable<CharacterGo> chars)
    {
        if (MayChange()) BinaryFilter.Join(ref _acceptFilter.Individuals, chars, true);
        return this;
    }

    /// <summary>
    /// Stops at the first match, which makes it cheaper than comparing Count with 0.
    /// </summary>
    public bool Any() => Iterate().GetEnumerator().MoveNext();

    /// <summary>
    /// First in the order of Iterate, or null without a match. The "is var" pattern always holds
    /// and just gives the enumerator a name.
    /// </summary>
    public CharacterGo? First() => Iterate().GetEnumerator() is var walk && walk.MoveNext() ? walk.Current : null;

    public int Count()
    {
        int count = 0;
        foreach (var _ in Iterate()) count++;
        return count;
    }
}
