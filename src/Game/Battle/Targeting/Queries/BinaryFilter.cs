/*
 * Holds conditions on a character and tests them in two ways. CheckAccept wants all that are set
 * to hold and CheckReject is content with one, so an empty filter accepts everybody and rejects
 * nobody. A Query keeps one filter for each way and lets through who passes the first and isn't
 * caught by the second. A new condition needs a place in both checks, in Combine and, if it is a
 * collection, in Clone.
 */
using Proto;
using static Game.Battle.CombatMaths;
using TeamId = Game.Battle.CombatMaths.TeamId;

namespace Game.Battle;

/// Conditions on a character. What is off, zero or absent is no condition.
public partial struct BinaryFilter
{
    /// <summary>
    /// Off means that it doesn't matter, not the opposite: without Alive the dead pass too. To find
    /// only the dead, set Alive in a filter that rejects.
    /// </summary>
    public bool Alive, Active;
    public TeamId TeamMask;
    public SideEffectId SideEffectMask;                 // any of them
    public bool Boss, OnTargetPriority, NonePriority, BookedToDie, ActingAsScaffold;
    /// <summary>
    /// Needed besides the bounds because 0 is a possible altitude, so zeroed bounds can't stand for
    /// no range.
    /// </summary>
    public bool Altitude;
    public int MinAltitudeInclusive, MaxAltitudeInclusive;
    public bool CollisionVolumeAltitude;
    public float CollisionVolumeMinAltitude, CollisionVolumeMaxAltitude;
    /// <summary>
    /// An empty set is not the same as null for the sets below: empty Individuals or CharacterTypes
    /// accept nobody, while empty Tags accept everybody. In a rejecting filter an empty set catches
    /// nobody.
    /// </summary>
    public HashSet<string>? Tags;
    public HashSet<CharacterGo>? Individuals;
    public HashSet<CharacterTypeId>? CharacterTypes;
    /// <summary>
    /// Both checks ask it last, so it runs only if the conditions before it left the answer open.
    /// </summary>
    public Func<CharacterGo, bool>? Function;

    /// Do all conditions hold?
    public readonly bool CheckAccept(CharacterGo character) =>
        (!Alive || !character.IsDead()) &&
        (!Active || character.IsActive()) &&
        (TeamMask == 0 || IsTeamInMask(character.Team, TeamMask)) &&
        (SideEffectMask == 0 || character.SideEffectComponent.HasSideEffect(SideEffectMask)) &&
        (!Boss || character.IsBoss) &&
        (!OnTargetPriority || character.PriorityType == CharacterDef.PriorityType.OnTarget) &&
        (!NonePriority || character.PriorityType == CharacterDef.PriorityType.None) &&
        (!BookedToDie || IsBookedToDie(character)) &&
        (!ActingAsScaffold || character.ScaffoldComponent.ActingAsScaffold) &&
        (!Altitude || character.Altitude.FundamentalIsBetweenAltitudes(MinAltitudeInclusive, MaxAltitudeInclusive)) &&
        (!CollisionVolumeAltitude || OverlapsAltitudes(character)) &&
        (Tags is null || HasAllTags(character)) &&
        (Individuals is null || Individuals.Contains(character)) &&
        (CharacterTypes is null || CharacterTypes.Contains(character.TypeId)) &&
        (Function is null || Function(character));

    /// Does any condition hold?
    public readonly bool CheckReject(CharacterGo character) =>
        Alive && !character.IsDead() ||
        Active && character.IsActive() ||
        TeamMask != 0 && IsTeamInMask(character.Team, TeamMask) ||
        SideEffectMask != 0 && character.SideEffectComponent.HasSideEffect(SideEffectMask) ||
        Boss && character.IsBoss ||
        OnTargetPriority && character.PriorityType == CharacterDef.PriorityType.OnTarget ||
        NonePriority && character.PriorityType == CharacterDef.PriorityType.None ||
        BookedToDie && IsBookedToDie(character) ||
        ActingAsScaffold && character.ScaffoldComponent.ActingAsScaffold ||
        Altitude && character.Altitude.FundamentalIsBetweenAltitudes(MinAltitudeInclusive, MaxAltitudeInclusive) ||
        CollisionVolumeAltitude && OverlapsAltitudes(character) ||
        Tags is not null && HasAnyTag(character) ||
        Individuals is not null && Individuals.Contains(character) ||
        CharacterTypes is not null && CharacterTypes.Contains(character.TypeId) ||
        Function is not null && Function(character);

    /// <summary>
    /// Without a server scene nobody counts as booked to die, so accepting by this finds nobody and
    /// rejecting by it drops nobody.
    /// </summary>
    private static bool IsBookedToDie(CharacterGo character) => ServerLevelScene.Instance?.Combat.IsBookedToDie(character) ?? false;

    private readonly bool OverlapsAltitudes(CharacterGo character)
    {
        // Collision height is in a smaller unit than altitude: a height of 200 adds 2 to the
        // bottom.
        float bottom = character.Altitude.SecondaryAltitude, top = bottom + character.GetCollisionHeight() / 100;
        // Two ranges overlap if each starts before the other ends, and touching is enough: a body
        // from 1 to 3 meets a range from 3 to 5.
        return top >= CollisionVolumeMinAltitude && bottom <= CollisionVolumeMaxAltitude;
    }

    /// <summary>
    /// Tags must not be null, which the checks ask before they call this. One missing tag settles
    /// it, and with no tags at all the answer is true.
    /// </summary>
    private readonly bool HasAllTags(CharacterGo character)
    {
        foreach (var tag in Tags!)
            if (!character.HasTag(tag)) return false;
        return true;
    }

    /// <summary>
    /// The counterpart for rejecting, with the same need for Tags. One match settles it, and with
    /// no tags the answer is false.
    /// </summary>
    private readonly bool HasAnyTag(CharacterGo character)
    {
        foreach (var tag in Tags!)
            if (character.HasTag(tag)) return true;
        return false;
    }
}
