/*
 * Runs a pile of scaffolds with characters on it: their altitudes, who can be targeted, the
 * pathfinder island under it and the shadow behind it. It is filled through AddScaffold and
 * AddCharacterOnTop and started by OnAllScaffoldsAndCharactersAdded. From then on Tick on the
 * server finds deaths, starts a ripple for each and settles the state, which clients receive by
 * message and apply with SetState. _scaffoldStack keeps the dead and _remainingScaffolds doesn't;
 * the difference between the two is how a new death is noticed.
 */
using static Game.Battle.CharacterGo;
using static Game.Battle.CharacterDef;

namespace Game.Battle;

/// Scaffolds piled up on one footprint, and the characters on top. When scaffolds fall, those above drop one after the other.
public sealed partial class ScaffoldStack(LevelGo levelGo, int pathfinderIslandId, uint combatDesirabilityHandle)
{
    /// <summary>
    /// Standing is the zero value, so a new stack stands. The values go over the network as
    /// integers, so server and client need the same order.
    /// </summary>
    public enum State { Standing, Collapsed }

    public const float SHADOW_LENGTH_PER_HEIGHT_WORLD_UNIT = 0.707f;
    public const float COMBAT_DESIRABILITY_IN_SHADOW = -5;
    private const float WorldUnitsPerLevel = 100, AngerAtDestroyer = 3;         // seconds

    private readonly LevelGo _levelGo = levelGo;
    private readonly int _pathfinderIslandId = pathfinderIslandId;
    private readonly uint _combatDesirabilityHandle = combatDesirabilityHandle;
    private readonly List<CharacterGo> _scaffoldStack = [], _charactersOnTop = [];      // from the bottom up, dead ones too
    private LocatedGridShape _locatedGridSpaceShape;
    /// <summary>
    /// True while the footprint's tiles carry this stack's island, so that it is set once and given
    /// back once.
    /// </summary>
    private bool _hasSetPathfinderIsland;
    private State _currentState;

    // The server's
    private readonly List<CharacterGo> _remainingScaffolds = [], _charactersOnTopToSync = [];
    private readonly List<CollapseRipple> _collapseRipples = [];
    private Combat.DamageParcel _lastKillingDamageAgainstScaffolds = Combat.DamageParcel.NoneDamageParcel;

    // A client's: whom the server named
    private readonly List<SyncedObjectId> _scaffoldIds = [], _onTopIds = [];

    public bool IsStanding => _currentState == State.Standing;
    public IReadOnlyList<CharacterGo> ScaffoldsInStack => _scaffoldStack;
    public IReadOnlyList<CharacterGo> CharactersOnTop => _charactersOnTop;
    public LocatedGridShape LocatedGridSpaceShape => _locatedGridSpaceShape;

    /// <summary>
    /// Scaffolds have to be added from the bottom up, as altitudes follow the order of the list.
    /// The first one gives the footprint for all.
    /// </summary>
    public void AddScaffold(CharacterGo scaffold)
    {
        if (_scaffoldStack.Count == 0) _locatedGridSpaceShape = scaffold.LocatedGridSpaceShape;
        _scaffoldStack.Add(scaffold);
    }

    public void AddCharacterOnTop(CharacterGo character, bool duringBattle)
    {
        _charactersOnTop.Add(character);
        // Before the battle the character is only listed, and OnAllScaffoldsAndCharactersAdded
        // does the rest for everybody at once.
        if (!duringBattle) return;

        character.ScaffoldComponent.SetStackStandingOn(this);
        UpdateAltitudes(false);
        if (!_levelGo.IsServer) return;
        UpdateCharacterTargeting();
        _charactersOnTopToSync.Add(character);
    }

    /// <summary>
    /// On a client this runs again whenever awaited characters have come, so its steps must bear
    /// repeating.
    /// </summary>
    public void OnAllScaffoldsAndCharactersAdded()
    {
        foreach (var scaffold in _scaffoldStack) scaffold.ScaffoldComponent.SetStackActingAsScaffoldIn(this);
        foreach (var character in _charactersOnTop) character.ScaffoldComponent.SetStackStandingOn(this);

        if (_levelGo.IsServer)
        {
            _remainingScaffolds.Clear();
            foreach (var scaffold in _scaffoldStack)
                if (Lives(scaffold)) _remainingScaffolds.Add(scaffold);
            // Forced, since a stack whose scaffolds are all dead has to go through the collapse
            // even if the state is the same. It comes before the island is set, so such a stack
            // gets none.
            SetState(_remainingScaffolds.Count == 0 ? State.Collapsed : State.Standing, true);
        }
        if (IsStanding && !_hasSetPathfinderIsland) SetPathfinderIsland(_pathfinderIslandId);
        if (!_levelGo.IsServer) return;

        UpdateCharacterTargeting();
        // Immediate, so that everybody starts in place instead of moving there.
        UpdateAltitudes(true);
        RecalculateCombatDesirabilityBehindStack();
    }

    private static bool Lives(CharacterGo character) => character.Exists() && !character.IsDead();

    private void UpdateAltitudes(bool immediate)
    {
        // Grows with the living scaffolds only: with heights of 1, 1 and 2 and the middle one
        // dead, the others stand at 0 and 1 and the characters at 3.
        int altitude = 0;
        foreach (var scaffold in _scaffoldStack)
        {
            if (!Lives(scaffold)) continue;
            scaffold.Altitude.SetAltitude(altitude, immediate, "Updating altitudes for scaffold stack");
            altitude += scaffold.ScaffoldComponent.Height;
        }
        foreach (var character in _charactersOnTop)
            if (character.Exists()) character.Altitude.SetAltitude(altitude, immediate, "Updating altitudes for characters on scaffold stack");
    }

    /// While somebody stands on top, the lowest scaffold is a target like any other.
    private void UpdateCharacterTargeting()
    {
        bool isTarget = false;
        // One living character on top is enough. With none, all living scaffolds get OnTarget.
        foreach (var character in _charactersOnTop) isTarget |= Lives(character);
        foreach (var scaffold in _scaffoldStack)
        {
            if (!Lives(scaffold)) continue;
            scaffold.SetTargetingPriority(PriorityChanger.Scaffold, isTarget ? PriorityType.Normal : PriorityType.OnTarget);
            // Used up by the lowest living scaffold, so those above it get OnTarget.
            isTarget = false;
        }
    }

    private void SetPathfinderIsland(int islandId)
    {
        // Leaves the flag as it was when there is no footprint or no pathfinder, so a later
        // OnAllScaffoldsAndCharactersAdded tries again.
        if (!_locatedGridSpaceShape.IsValid() || _levelGo.PathFinder is not { } pathfinder) return;
        foreach (var cell in _locatedGridSpaceShape.AllPointsWithin)
        {
            var tile = LevelGo.GridSpaceToPathfinderTile(cell);
            if (pathfinder.IsValidCoordinate(tile)) pathfinder.SetFixedIsland(tile, islandId);
        }
        // Island 0 gives the tiles back, which is why it clears the flag.
        _hasSetPathfinderIsland = islandId != 0;
    }

    /// Nobody likes to fight in the shadow behind a stack.
    private void RecalculateCombatDesirabilityBehindStack()
    {
        if (_levelGo.CombatDesirabilityMap is not { } map) return;
        // The old shadow goes first, because a shorter stack reaches fewer rows and would
        // otherwise leave the far ones behind.
        map.RemoveAllWithHandle(_combatDesirabilityHandle);
        if (!_locatedGridSpaceShape.IsValid()) return;

        int height = 0;
        foreach (var scaffold in _remainingScaffolds) height += scaffold.ScaffoldComponent.Height;
        // The length of the shadow in rows, rounded up. With a height of 2 and cells 50 world
        // units deep, 2 * 100 * 0.707 / 50 is about 2.83, so 3 rows. Without scaffolds it is 0,
        // and the shadow is gone.
        int depth = Maths.CeilToInt(height * WorldUnitsPerLevel * SHADOW_LENGTH_PER_HEIGHT_WORLD_UNIT / CombatMaths.GridSpaceTileSize.Y);
        for (int x = _locatedGridSpaceShape.XMin; x < _locatedGridSpaceShape.XMax; x++)
            for (int y = _locatedGridSpaceShape.YMax; y < _locatedGridSpaceShape.YMax + depth; y++)
                map.SetValue(new Vector2Int(x, y), COMBAT_DESIRABILITY_IN_SHADOW, _combatDesirabilityHandle);
    }

    public void Tick()
    {
        if (!_levelGo.IsServer) return;

        bool anyDied = false;
        for (int i = 0; i < _scaffoldStack.Count; i++)
        {
            var scaffold = _scaffoldStack[i];
            // Remove succeeds just once per scaffold, so a death starts one ripple and not a new
            // one each tick.
            if (Lives(scaffold) || !_remainingScaffolds.Remove(scaffold)) continue;
            anyDied = true;
            _collapseRipples.Add(new CollapseRipple(i));
            // If several die in the same tick, the highest one that still exists decides who is
            // blamed.
            if (scaffold.Exists()) _lastKillingDamageAgainstScaffolds = scaffold.Blackboard.PreviousDamageParcel;
        }
        if (anyDied) RecalculateCombatDesirabilityBehindStack();

        // Runs after all deaths of this tick have been taken out, since the characters' final
        // height comes from the remaining scaffolds.
        foreach (var ripple in _collapseRipples) ripple.Tick(_scaffoldStack, _remainingScaffolds, _charactersOnTop);
        _collapseRipples.RemoveAll(static ripple => ripple.IsDone);
        // The stack counts as standing until the last ripple has ended, so the characters are down
        // before the collapse takes effect. When a lone scaffold dies, all of this happens within
        // one tick.
        SetState(_remainingScaffolds.Count == 0 && _collapseRipples.Count == 0 ? State.Collapsed : State.Standing, false);
        // Needed each tick, because the lowest scaffold or the last character on top may have
        // died.
        UpdateCharacterTargeting();
    }

    public void SetState(State newState, bool forceUpdate)
    {
        // Keeps the reactions to a collapse from being repeated, as Tick calls this each time.
        if (newState == _currentState && !forceUpdate) return;
        _currentState = newState;
        if (newState != State.Collapsed) return;

        if (_hasSetPathfinderIsland) SetPathfinderIsland(0);
        // The characters turn on the destroyer only on the server, and only if the last damage has
        // a source that is still alive.
        if (_levelGo.IsServer && _lastKillingDamageAgainstScaffolds is { IsNoneParcel: false, SourceCharacter: { } destroyer } && Lives(destroyer))
            TurnOn(destroyer);
    }

    private void TurnOn(CharacterGo destroyer)
    {
        foreach (var character in _charactersOnTop)
        {
            if (!Lives(character)) continue;
            // The old target is dropped before the new priority is set.
            if (character.CurrentBrain is BrainGridBasedFighting fighting) fighting.ClearCurrentTarget("my scaffold stack just got destroyed");
            character.TargetFinder.PrioritizeTarget(destroyer, AngerAtDestroyer, TargetFinder.TargetPrioritizationCondition.MustBeInAttackRange,
                "they destroyed my scaffold stack");
        }
    }

    public void Clear()
    {
        // Uses the footprint, which stays until a first scaffold is added to the emptied stack.
        if (_hasSetPathfinderIsland) SetPathfinderIsland(0);
        _levelGo.CombatDesirabilityMap?.RemoveAllWithHandle(_combatDesirabilityHandle);
        _scaffoldStack.Clear();
        _charactersOnTop.Clear();
        _remainingScaffolds.Clear();
        _charactersOnTopToSync.Clear();
        _collapseRipples.Clear();
    }
}
