/*
 * Builds a character query through chained calls that change its reject or accept filter and
 * return the same query. Changes are made only if MayChange agrees, which is told in some methods
 * whether the argument restricts anything.
 */
using Proto;
using static Game.Battle.CombatMaths;

namespace Game.Battle;

public sealed partial class Query
{
    public Query DoesNotHaveSideEffect(SideEffectId mask)
    {
        // Bits add up over several calls instead of replacing earlier ones, and a mask of 0 adds
        // nothing.
        if (MayChange(mask != 0)) _rejectFilter.SideEffectMask |= mask;
        return this;
    }

    public Query DoesNotSatisfy(Func<CharacterGo, bool>? fn)
    {
        // Null adds nothing. A filter has room for one function, and the message is meant for an
        // attempt to set a second.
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
        // The range from minus to plus infinity restricts nothing and so counts as no change.
        // Unlike the reject methods, this narrows the accept filter.
        if (MayChange((min, max) != (float.NegativeInfinity, float.PositiveInfinity))) _acceptFilter.NarrowCollisionVolume(min, max);
        return this;
    }
}
