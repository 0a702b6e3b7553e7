/*
 * Keeps the ids of enemies that members of a squad have noticed, so that all of them can use the
 * knowledge. UpdateTargetsFor and AddSeenTarget fill the set, Tick prunes it on the server, and
 * SeenTargets turns ids back into living characters.
 */
namespace Game.Battle;

/// Something that a squad is made of.
public abstract partial class SquadComponentBase(ISquad squad, NetworkBehaviour resolver)
{
    protected readonly ISquad _squad = squad;
    protected readonly NetworkBehaviour _resolver = resolver;       // finds objects by id, and knows the side
}

/// What one member has seen, all of them know.
public sealed partial class TargetSharingComponent : SquadComponentBase
{
    private const float TimeBetweenPrunes = 0.5f;       // seconds

    private readonly HashSet<SyncedObjectId> _seenTargets = [];
    /// <summary>
    /// Made once in the constructor, so that pruning needs no new delegate each time.
    /// </summary>
    private readonly Predicate<SyncedObjectId> _isGone;
    private float _pruneTimer;

    public TargetSharingComponent(ISquad squad, NetworkBehaviour resolver) : base(squad, resolver) =>
        _isGone = id => !_resolver.FindSyncedObjectWithId<CharacterGo>(id).Exists() || _resolver.FindSyncedObjectWithId<CharacterGo>(id)!.IsDead();

    /// <summary>
    /// Evaluated while it is walked, so adding a new target inside the loop makes the walk throw.
    /// Ids that died since the last prune are skipped here.
    /// </summary>
    public IEnumerable<CharacterGo> SeenTargets
    {
        get
        {
            foreach (var id in _seenTargets)
                if (_resolver.FindSyncedObjectWithId<CharacterGo>(id) is { } target && target.IsActiveAndNotDead()) yield return target;
        }
    }

    public void Tick()
    {
        // Off the server the timer doesn't even advance. It adds one fixed step per call, so Tick
        // belongs in the fixed update.
        if (!_resolver.IsServer || (_pruneTimer += Dt.Fixed) < TimeBetweenPrunes) return;
        _pruneTimer = 0;
        _seenTargets.RemoveWhere(_isGone);
    }

    public void AddSeenTarget(CharacterGo target)
    {
        if (target.IsActiveAndNotDead()) _seenTargets.Add(target.SyncedObjectId);
    }

    public void UpdateTargetsFor(CharacterGo go)
    {
        _seenTargets.RemoveWhere(_isGone);
        var (center, range, opponents) = (go.TargetDetectionPosition, go.TargetDetectionRange, go.GetOpponentTeamMask());
        // The whole shape counts, so an opponent whose edge reaches into the range is seen even if
        // its centre lies outside.
        foreach (var other in go.LevelScene.Registry.AllCharacters)
            if (CombatMaths.IsTeamInMask(other.Team, opponents) && CharacterShape.Of(other).IntersectsCircle(center, range))
                _seenTargets.Add(other.SyncedObjectId);
    }

    /// <summary>
    /// Counts ids without looking them up, so one that died since the last prune still counts.
    /// </summary>
    public bool HasAnySeenTargets => _seenTargets.Count > 0;

    public void DebugDraw()
    {
        foreach (var target in SeenTargets) DebugTools.DrawCircle(target.Position, 15 + 5 * (float)Math.Sin(2 * Clock.Time), Color.Yellow);
    }
}
