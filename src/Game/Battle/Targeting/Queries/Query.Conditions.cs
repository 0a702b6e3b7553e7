/*
 * Adds conditions to a query and returns the same query, so that calls can be chained. Each method
 * asks MayChange first, which refuses on a protected query and otherwise notes that there are
 * conditions. Until that is noted the query skips its filters, so a new method that left out
 * MayChange could have its condition ignored.
 */
using TeamId = Game.Battle.CombatMaths.TeamId;

namespace Game.Battle;

/// Each condition narrows the query and returns it.
public sealed partial class Query
{
    public Query Accept(BinaryFilter filter)
    {
        if (MayChange()) _acceptFilter.Combine(filter, true);
        return this;
    }

    public Query Reject(BinaryFilter filter)
    {
        if (MayChange()) _rejectFilter.Combine(filter, false);
        return this;
    }

    public Query AddSpatialFilter(ISpatialFilter filter)
    {
        if (MayChange()) (_spatialFilters ??= []).Add(filter);
        return this;
    }

    public Query OnTeam(TeamId includeMask)
    {
        if (MayChange(includeMask != 0)) _acceptFilter.TeamMask |= includeMask;
        return this;
    }

    public Query Satisfies(Func<CharacterGo, bool>? fn)
    {
        if (MayChange(fn is not null)) _acceptFilter.SetFunction(fn!, "Cannot combine two different accept functions into a single BinaryFilter");
        return this;
    }

    public Query BetweenAltitudes(int minInclusive, int maxInclusive)
    {
        // The whole range of int shuts nobody out, so it isn't stored and a query without other
        // conditions stays Clean. A team mask of 0 and a null function are treated alike.
        if (MayChange((minInclusive, maxInclusive) != (int.MinValue, int.MaxValue))) _acceptFilter.NarrowAltitude(minInclusive, maxInclusive);
        return this;
    }

    private bool MayChange(bool isCondition = true)
    {
        // A protected query logs the error even if the call would have added nothing.
        if (_writeProtected) Log.Queries?.Error("Write protected Query can not have filters. Clone it first.");
        else _hasConditions |= isCondition;
        return !_writeProtected && isCondition;
    }
}
