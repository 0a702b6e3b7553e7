/*
 * Owns the projectiles of one level and moves them through their lives: from the pool to awaiting,
 * to active when fired, and back to the pool on arrival or when stopped. One that is stopped
 * before it was fired leaves for good instead. Server units also stand in a list of new ones until
 * the next update is packed. The state of each ticket is kept apart from the units, so it can
 * still be asked for a while after the flight. Server and client run the same code and part ways
 * at the IsServer and IsClient checks.
 */
namespace Game.Battle;

/// All projectiles of a level. The server decides what they hit; each client flies the same ones and shows them.
public sealed partial class Projectiles(LevelGo levelGo)
{
    public const uint INVALID_PROJECTILE_SPAWN_TICKET = 0;
    public const float DEFAULT_PROJECTILE_STATE_VALIDITY_TIME = 10, COMPLETE_PROJECTILE_STATE_VALIDITY_TIME = 3,
        PROJECTILE_STATE_TRIM_TIME = 1;       // seconds
    private const int Growth = 25;
    private const float AltitudeLevel = 100;        // world units

    /// <summary>
    /// Starts at 1, because 0 means that no projectile was made.
    /// </summary>
    private uint _nextProjectileSpawnTicket = 1;
    private readonly LevelGo _levelGo = levelGo;
    /// <summary>
    /// A unit belongs to one of inactive, awaiting and active. The list of new ones overlaps with
    /// the last two, so whoever frees a unit must see that it leaves that list too.
    /// </summary>
    private readonly List<ProjectileUnit> _inactiveProjectiles = [], _awaitingActivationProjectiles = [], _newProjectiles = [], _activeProjectiles = [];

    // A client's
    private readonly HashSet<uint> _awaitedProjectilesToCancel = [];        // the cancel came first

    // The server's, until the next update
    private bool _syncStopAll;
    private readonly List<SyncedObjectId> _targetsToCancel = [];

    private readonly Dictionary<uint, (ProjectileState State, double ValidUntil)> _projectileStates = [];
    private double _time;
    private float _projectileStateTrimTimer = PROJECTILE_STATE_TRIM_TIME;

    private readonly List<CharacterGo> _inFlightCandidates = [], _hitsCache = [];

    /// <summary>
    /// For the server only: a client has no server scene, so callers check the side first or run on
    /// the server anyway.
    /// </summary>
    private Combat Combat => _levelGo.ServerLevelScene!.Combat;

    public void Create() { }
    public void AddPredictedUsage(int count) => AddToPool(count);
    /// <summary>
    /// A ticket that is unknown or already trimmed gives the default value of the enum, not an
    /// error.
    /// </summary>
    public ProjectileState GetProjectileState(uint ticket) => _projectileStates.GetValueOrDefault(ticket).State;

    public void FireProjectile(uint spawnTicket)
    {
        // A ticket that was already fired or cancelled ends up here too, so firing twice does no
        // harm beyond the warning.
        if (FindAwaiting(spawnTicket) is not { } unit)
        {
            Log.Combat?.Warning($"Tried to ready projectile with id {spawnTicket}, but it was not found in awaiting projectiles!");
            return;
        }
        _activeProjectiles.Add(unit);
        _awaitingActivationProjectiles.Remove(unit);
        SetState(unit, ProjectileState.Active);
        if (_levelGo.IsServer) unit.pos = unit.start;
        else StartShowing(unit);
    }

    /// One that wasn't fired yet. It isn't reused: it may still be among those that clients are told of.
    public void CancelProjectile(uint spawnTicket, bool removeBooking)
    {
        if (FindAwaiting(spawnTicket) is { } unit)
        {
            Cancel(unit, removeBooking);
            _awaitingActivationProjectiles.Remove(unit);
            unit.go?.Destroy();
        }
        else if (_levelGo.IsClient)
        {
            Log.Combat?.Warning($"Tried to cancel projectile with id {spawnTicket}, but it was not found in awaiting projectiles!");
            // UnpackNew looks the ticket up when the projectile arrives, and drops it.
            _awaitedProjectilesToCancel.Add(spawnTicket);
        }
    }

    public void StopAllProjectiles(bool removeBookings)
    {
        foreach (var unit in _awaitingActivationProjectiles)
        {
            Cancel(unit, removeBookings);
            unit.go?.Destroy();
        }
        _awaitingActivationProjectiles.Clear();
        // Active units are about to return to the pool, and must not be sent later with the data
        // of another flight. Clients learn of the stop by the flag below.
        _newProjectiles.Clear();

        foreach (var unit in _activeProjectiles)
        {
            Cancel(unit, removeBookings);
            Free(unit);
        }
        _activeProjectiles.Clear();
        _awaitedProjectilesToCancel.Clear();

        if (_levelGo.IsServer) _syncStopAll = true;
        else StopEffects();
    }

    public void StopProjectilesWithTarget(SyncedObjectId target, bool removeBookings)
    {
        // Backwards, so that a removal doesn't shift the ones still to be looked at.
        for (int i = _awaitingActivationProjectiles.Count - 1; i >= 0; i--)
        {
            var unit = _awaitingActivationProjectiles[i];
            if (!IsAimedAt(unit, target)) continue;
            Cancel(unit, removeBookings);
            _awaitingActivationProjectiles.RemoveAt(i);
            unit.go?.Destroy();
        }
        // Must come before the active ones are freed: Free clears the target, and IsAimedAt would
        // then no longer find them here.
        for (int i = _newProjectiles.Count - 1; i >= 0; i--)
            if (IsAimedAt(_newProjectiles[i], target)) _newProjectiles.RemoveAt(i);
        for (int i = _activeProjectiles.Count - 1; i >= 0; i--)
        {
            var unit = _activeProjectiles[i];
            if (!IsAimedAt(unit, target)) continue;
            Cancel(unit, removeBookings);
            _activeProjectiles.RemoveAt(i);
            Free(unit);
        }
        if (_levelGo.IsServer) _targetsToCancel.Add(target);
    }

    /// <summary>
    /// A projectile whose target is already gone matches no id, and so is not stopped.
    /// </summary>
    private static bool IsAimedAt(ProjectileUnit unit, SyncedObjectId target) => unit.targetGo.Exists() && unit.targetGo.SyncedObjectId == target;

    private ProjectileUnit? FindAwaiting(uint ticket)
    {
        foreach (var unit in _awaitingActivationProjectiles)
            if (unit.projectileSpawnTicket == ticket) return unit;
        return null;
    }

    private void Cancel(ProjectileUnit unit, bool removeBooking)
    {
        // Damage is booked on the server alone. The ticket is cleared in any case, so a booking
        // can't be removed twice through the same unit.
        if (removeBooking && unit.damageBookingTicket != 0 && _levelGo.IsServer) Combat.RemoveBooking(unit.damageBookingTicket);
        unit.damageBookingTicket = 0;
        SetState(unit, ProjectileState.Cancelled);
    }

    private void SetState(ProjectileUnit unit, ProjectileState state)
    {
        // An ended state is kept for 3 s, others for 10 s from their last change. One cancelled at
        // time 20 lasts until 23 and goes with the next trim after that.
        bool isOver = state is ProjectileState.Cancelled or ProjectileState.Complete;
        _projectileStates[unit.projectileSpawnTicket] = (state,
            _time + (isOver ? COMPLETE_PROJECTILE_STATE_VALIDITY_TIME : DEFAULT_PROJECTILE_STATE_VALIDITY_TIME));
    }

    private void AddToPool(int count)
    {
        // Only clients need something to show; on the server a unit has no sprite, hence the null
        // checks on go.
        for (int i = 0; i < count; i++)
            _inactiveProjectiles.Add(new ProjectileUnit { go = _levelGo.IsClient ? CreateProjectileSprite() : null });
    }

    private ProjectileUnit TakeProjectileUnit()
    {
        // The pool grows by 25 at a time, so a level that predicted too few projectiles still gets
        // its unit.
        if (_inactiveProjectiles.Count == 0)
        {
            AddToPool(Growth);
            Log.Combat?.Log($"{(_levelGo.IsServer ? "SERVER" : "CLIENT")}: Not enough projectiles! Adding more - the total is now {_activeProjectiles.Count + _inactiveProjectiles.Count}");
        }
        // Taken from the end, which shifts no other element.
        var unit = _inactiveProjectiles[^1];
        _inactiveProjectiles.RemoveAt(_inactiveProjectiles.Count - 1);
        _awaitingActivationProjectiles.Add(unit);
        return unit;
    }

    private void Free(ProjectileUnit unit)
    {
        if (_levelGo.IsClient) StopShowing(unit);
        // Pooled units must not hold on to characters. The sprite stays with the unit for its next
        // flight.
        unit.targetGo = unit.startGo = unit.attackerGo = null;
        _inactiveProjectiles.Add(unit);
    }
}
