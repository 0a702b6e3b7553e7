/*
 * Sends flights along the paths of the aim, some at once and some after a delay, and hits whom
 * they touch. Start builds the paths and starts or queues each; Tick starts those that are due,
 * moves the flights with the spells they carry, and on the server lets them strike. _flightData
 * and _attachedToPathMagics share one index, the order of starting, so flights may only be added
 * at the end. The spell is done when no path waits and all flights are done.
 */
using static Game.Battle.CombatMaths;

namespace Game.Battle;

/// Sends flyers along paths. Each may carry a spell of its own.
public sealed partial class PathMagic(MagicInstanceGo magicInstance, PathMagicDef def) : MagicBase(magicInstance, def.Power)
{
    /// A path that waits for its start; seconds.
    private record struct DelayedPath(float Timer, int Index, PathDef Path);

    private bool _isDone;
    private readonly PathMagicDef _pathMagicDef = def;
    private PathDef[] _paths = [];
    private SceneObject?[]? _attachedToPathMagics;      // in the order in which the paths started, like the flights
    private int _attachedCount;
    private readonly List<SyncedObjectId> _newAttachedMagics = [];
    private Vector2 _centerPosition, _casterPosition;
    private readonly List<FlightData> _flightData = [];
    private CatchArea _movingCatchArea;
    private readonly RecentHits _damagedTargets = new();
    private readonly HashSet<FlightData> _overrideLastPoint = [];
    private readonly List<DelayedPath> _delayedPaths = [];
    private Combat.ResolvePowerParcel _powerParcel;
    private readonly TargetFilterDef _targetFilter = new()
    {
        TeamFilter = magicInstance.SpellDef.TeamFilter, AffectsSelf = false,
        MinRelativeAltitude = magicInstance.SpellDef.MinRelativeAltitude, MaxRelativeAltitude = magicInstance.SpellDef.MaxRelativeAltitude,
    };

    public override void Start()
    {
        _damagedTargets.Clear();
        _flightData.Clear();
        _isDone = false;
        _paths = PathsOfCast();
        _attachedToPathMagics ??= new SceneObject?[_paths.Length];
        _centerPosition = _magicInstance.Source.Exists() ? _magicInstance.Source.Position : _magicInstance.Position;
        _casterPosition = _centerPosition;
        UpdateCasterPosition();
        if (IsServer)
        {
            _powerParcel = NewPowerParcel();
            // Only the server searches for targets, so only it sets the area. Without an authored
            // one it is a circle whose radius is half the Small size.
            _movingCatchArea = _pathMagicDef.MovingCatchArea?.Convert()
                ?? new CatchArea { AreaShape = CatchArea.Shape.Circle, CircleRadius = AREAS[AreaCategory.Small] / 2 };
        }
        for (int i = 0; i < _paths.Length; i++)
            if (_paths[i].Delay > 0) _delayedPaths.Add(new DelayedPath(_paths[i].Delay, i, _paths[i]));
            else TriggerPath(i);
    }

    /// What the aim made of the paths, with the authored powers and effects, which don't travel.
    private PathDef[] PathsOfCast()
    {
        var (aimed, authored) = (_magicInstance.CatchArea.SourcePathList ?? [], _pathMagicDef.Paths ?? []);
        var paths = new PathDef[aimed.Length];
        for (int i = 0; i < paths.Length; i++)
        {
            paths[i] = aimed[i].CopyWithPoints(aimed[i].PathPoints ?? []);
            // Matched by index: with three aimed and two authored paths, the third keeps the power
            // and effect it came with.
            if (i < authored.Length) (paths[i].Power, paths[i].RunningVfx) = (authored[i].Power, authored[i].RunningVfx);
        }
        return paths;
    }

    private void UpdateCasterPosition()
    {
        // Once the caster is gone the last known position stays, so flights that end at the caster
        // still have a goal.
        if (_magicInstance.Source is not { } caster || !caster.Exists()) return;
        _casterPosition = caster.Position;
        // The sprite's offset is added on a client only; the server reckons with the bare
        // position.
        if (IsClient && _pathMagicDef.StartAttachmentPoint.Length > 0)
            _casterPosition += caster.Renderer?.GetSpriteAttachmentPointOffset(_pathMagicDef.StartAttachmentPoint) ?? Vector2.Zero;
    }

    private void TriggerPath(int index)
    {
        var path = _paths[index];
        if (IsServer) AttachSpell(index);
        var flight = new FlightData(path, _centerPosition, _magicInstance.CatchArea.PathScale, _magicInstance.Aim.Direction,
            IsClient ? _magicInstance.BorrowEffect(path.RunningVfx) : null);
        // The caster may have moved since Start, so a delayed path begins at the newer position,
        // while _centerPosition stays as Start set it.
        flight.ReplaceFlightPoint(0, _casterPosition);
        if (flight.LastPointIsStart) flight.ReplaceFlightPoint(flight.GetNumFlightPoints() - 1, _casterPosition);
        _flightData.Add(flight);
        if (path.OverrideLastPoint) _overrideLastPoint.Add(flight);
    }

    public override void Tick()
    {
        if (_isDone) return;
        // Comes before the flights are moved, so a path that starts now already flies in this
        // tick.
        bool waits = StartDelayedPaths();
        UpdateCasterPosition();
        if (IsServer) _damagedTargets.Tick();

        bool allDone = true;
        for (int n = 0; n < _flightData.Count; n++)
        {
            var flight = _flightData[n];
            flight.Update(_overrideLastPoint.Contains(flight) ? _casterPosition : Vector2.Zero, Dt.Fixed);
            if (_attachedToPathMagics![n] is { } carrier && carrier.Exists()) carrier.Transform.LocalPosition = flight.Position;
            if (IsServer) Strike(flight);
            allDone &= flight.IsDone();
        }
        // waits is still true in the tick that starts the last path. With no paths at all the
        // first tick ends the spell.
        _isDone = !waits && allDone;
    }

    /// Says whether any was still waiting.
    private bool StartDelayedPaths()
    {
        bool waits = false;
        for (int i = 0; i < _delayedPaths.Count; i++)
        {
            var delayed = _delayedPaths[i];
            if (delayed.Timer <= 0) continue;
            waits = true;
            delayed.Timer -= Dt.Fixed;
            // delayed is a copy of a struct, so it must be written back or the time would never
            // run down. A delay of 0.12 at 0.05 a tick goes 0.07, 0.02, -0.03 and starts in the
            // third tick; the entry stays in the list and is skipped from then on.
            _delayedPaths[i] = delayed;
            if (delayed.Timer <= 0) TriggerPath(delayed.Index);
        }
        return waits;
    }

    private void Strike(FlightData flight)
    {
        var aim = AimAt(flight.Position, flight.MoveDirection.Normalized);
        // The path's own power goes to the place, with the flight's catch area; _powerDef goes to
        // each character touched, further down.
        if (flight.ShouldTriggerPowerDef) Resolve(ref _powerParcel, flight.PathPowerDef, null, aim.CopyWithCustomCatchArea(flight.CatchArea));

        Targeting.GetCharactersInCatchArea(_magicInstance.LevelGo, _magicInstance.Team, _targetFilter, aim, _movingCatchArea, true, _targets);
        for (int i = 0; i < _targets.Count; i++)
        {
            var target = _targets[i];
            // _damagedTargets is shared by the flights, so somebody hit by one is spared by the
            // others too during the cooldown.
            if (!target.Exists() || target == _magicInstance.Source || _damagedTargets.Contains(target)) continue;
            _pendingCharacterVfx.Add(target);
            Resolve(ref _powerParcel, _powerDef, target, aim);
            if (target.Exists() && target.IsActiveAndNotDead()) _damagedTargets.Add(target, _pathMagicDef.DamageCooldownTime);
        }
    }

    /// The spells that were carried run on by themselves.
    public override void End()
    {
        _damagedTargets.Clear();
        foreach (var flight in _flightData) flight.End();
        // The array is still null if the spell ends before Start or an update has made it.
        foreach (var carrier in _attachedToPathMagics ?? [])
            if (carrier.Exists()) carrier.Destroy();
        _isDone = true;
    }

    public override bool IsDone() => _isDone;
}
