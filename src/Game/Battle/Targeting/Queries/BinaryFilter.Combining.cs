/*
 * Merges further conditions into a filter that may already have some. Flags and masks are joined
 * by OR and altitude ranges are cut down to their common part, while sets of individuals and types
 * depend on whether the filter accepts or rejects. Query calls Combine for whole filters and the
 * smaller helpers for single conditions.
 */
namespace Game.Battle;

public partial struct BinaryFilter
{
    public void Combine(BinaryFilter other, bool acceptFilter)
    {
        Alive |= other.Alive;
        Active |= other.Active;
        // Joined masks name more teams, of which a character needs just one: masks 1 and 2 give 3.
        TeamMask |= other.TeamMask;
        SideEffectMask |= other.SideEffectMask;
        Boss |= other.Boss;
        OnTargetPriority |= other.OnTargetPriority;
        NonePriority |= other.NonePriority;
        BookedToDie |= other.BookedToDie;
        ActingAsScaffold |= other.ActingAsScaffold;
        // The bounds of a filter without a range are 0 by default. Without this check they would
        // be taken for a real range from 0 to 0.
        if (other.Altitude) NarrowAltitude(other.MinAltitudeInclusive, other.MaxAltitudeInclusive);
        if (other.CollisionVolumeAltitude) NarrowCollisionVolume(other.CollisionVolumeMinAltitude, other.CollisionVolumeMaxAltitude);
        // Tags need no acceptFilter. Accepting asks for all of them and rejecting for any, so more
        // tags let fewer characters through either way.
        if (other.Tags is not null) Add(ref Tags, other.Tags);
        // Accepting A, B and then B, C leaves B, while rejecting the same leaves A, B and C.
        // Accepted sets with nothing in common leave an empty set, not null, and so accept nobody.
        if (other.Individuals is not null) Join(ref Individuals, other.Individuals, acceptFilter);
        if (other.CharacterTypes is not null) Join(ref CharacterTypes, other.CharacterTypes, acceptFilter);
        if (other.Function is not null) SetFunction(other.Function, "Cannot combine two different accept/reject functions into a single BinaryFilter");
    }

    public readonly BinaryFilter Clone()
    {
        // This copies only the references to the sets. The new sets below keep a clone from
        // changing the filter it came from.
        var copy = this;
        if (Tags is not null) copy.Tags = [.. Tags];
        if (Individuals is not null) copy.Individuals = [.. Individuals];
        if (CharacterTypes is not null) copy.CharacterTypes = [.. CharacterTypes];
        return copy;
    }

    internal void NarrowAltitude(int min, int max)
    {
        (MinAltitudeInclusive, MaxAltitudeInclusive) = Altitude ? (Math.Max(MinAltitudeInclusive, min), Math.Min(MaxAltitudeInclusive, max)) : (min, max);
        // Set last, because the line above reads it to tell a first range, taken as it is, from a
        // later one: 0 to 10 and then 5 to 20 give 5 to 10.
        Altitude = true;
    }

    internal void NarrowCollisionVolume(float min, float max)
    {
        (CollisionVolumeMinAltitude, CollisionVolumeMaxAltitude) = CollisionVolumeAltitude
            ? (MathF.Max(CollisionVolumeMinAltitude, min), MathF.Min(CollisionVolumeMaxAltitude, max)) : (min, max);
        CollisionVolumeAltitude = true;
    }

    /// The new one counts.
    internal void SetFunction(Func<CharacterGo, bool> function, string errorForSecond)
    {
        if (Function is not null) Log.Queries?.Error(errorForSecond);
        Function = function;
    }

    /// Accepting needs a member of every set, rejecting one of any.
    internal static void Join<T>(ref HashSet<T>? set, IEnumerable<T> more, bool acceptFilter)
    {
        if (acceptFilter && set is not null) set.IntersectWith(more);
        else Add(ref set, more);
    }

    /// <summary>
    /// The members go into a set of this filter's own, so the given collection isn't kept and later
    /// changes to it don't show here.
    /// </summary>
    internal static void Add<T>(ref HashSet<T>? set, IEnumerable<T> more) => (set ??= []).UnionWith(more);
}
