/*
 * Turns a pull into a shot and limits how often one can be fired. CreateInputParams makes a
 * direction and a strength out of a touch, ResolveInputToFireParams makes a landing place out of
 * those, and OnSlingshotFired starts the cooldown. The server counts in _serverCooldownTimer and
 * replicates it; a client counts in _clientCooldownTimer and is corrected by each message. Tick
 * moves whichever of the two is in use.
 */
using Game.Floor;
using Proto.GameData.GameMode;
using static Game.Battle.CombatMaths;
using State = Game.Battle.IPlacementStateHandler.State;

namespace Game.Battle;

/// Flings heroes into the room. The server counts the time until the next shot; a client counts along for its interface.
public sealed partial class Slingshot : PlayerComponentBase
{
    public const float GRID_SPACE_SLINGSHOT_LOAD_RADIUS = 2;                    // cells
    public const float MIN_CLIENT_SLINGSHOT_APPEAR_PROGRESS_TO_TRIGGER = 1;
    public const float AIM_GAME_SPEED = 0.2f, AIM_GAME_SPEED_INTERPOLATION_TIME = 0.25f;       // seconds
    private const float FullPull = 280, LeastPull = 0.00001f;                   // world units
    private const float LeastMagnitude = 0.05f;
    /// <summary>
    /// A client that lags behind the server by more than this jumps to the server's time.
    /// </summary>
    private const float LargestTimerError = 1;                                  // seconds

    private readonly SlingshotRules? _rules;
    /// <summary>
    /// Null unless the player is on a client, and that null is what sends CooldownIsOver and Tick
    /// to the server's timer.
    /// </summary>
    private readonly ReplicatedTimer? _clientCooldownTimer;
    private float _serverCooldownTimer;                                         // seconds left

    public Slingshot(PlayerGo player) : base(player)
    {
        _rules = player.LevelGo?.GameMode.BattleRules.Slingshot;
        if (player.IsClient) _clientCooldownTimer = new ReplicatedTimer(0.05f, 0, 0);
    }

    /// <summary>
    /// An override of 0 counts too and means no cooldown; a negative one leaves the choice to the
    /// rules.
    /// </summary>
    public float CooldownTime => DebugGlobals.SlingshotCooldownOverride >= 0 ? DebugGlobals.SlingshotCooldownOverride : _rules?.CooldownTime ?? 0;
    public float ClientCooldownProgress => _clientCooldownTimer?.Progress ?? 1;
    public float GridSpaceLoadingArcRadius => GRID_SPACE_SLINGSHOT_LOAD_RADIUS;
    /// <summary>
    /// The comparison binds tighter than ??, so the server's time is looked at only when there is
    /// no client timer.
    /// </summary>
    private bool CooldownIsOver => _clientCooldownTimer?.IsDone ?? _serverCooldownTimer <= 0;

    public bool SlingshotIsEnabled() => _rules is { Enabled: true };

    public bool SlingshotIsReady()
    {
        if (!SlingshotIsEnabled() || _player.PlacementRpg is not { } run || !CooldownIsOver) return false;
        // In Battle the cooldown alone decides. In Placement it must also be the first room, with
        // ShowAtDungeonStart set and no boost being chosen.
        return run.CurrentState == State.Battle
            || run.CurrentState == State.Placement && run.CurrentRoomIndex == 0 && _rules!.ShowAtDungeonStart && !run.IsSelectingBoost();
    }

    /// The run begins with a shot.
    public bool SlingshotIsUsedForRoomStart() =>
        SlingshotIsEnabled() && _rules!.ShowAtDungeonStart && _player.PlacementRpg is { CurrentRoomIndex: 0, CurrentRoomAttemptIndex: 0 };

    public bool SlingshotCanBeLoadedOnServer(CharacterGo character) => SlingshotIsReady() && character.Def.Slingshot is not null;

    /// <summary>
    /// X is a share of the room's width while Y is in cells: 0.5 in a room 10 cells wide gives X =
    /// 5. Without rules or a room the result is zero.
    /// </summary>
    public Vector2 GetSlingshotGridSpacePosition() => _rules is not null && _player.PlacementRpg?.GetCurrentRoomLayout() is { } room
        ? new Vector2(_rules.SlingshotPosNormalizedGridSpaceX * room.GridSpaceWidth, _rules.SlingshotPosGridSpaceY) : Vector2.Zero;

    public Vector2 GetSlingshotWorldSpacePosition() => LevelGo.FromGridSpaceTile(GetSlingshotGridSpacePosition());
    public int GetSlingshotAltitude() => (int)(_rules?.SlingshotAltitude ?? 0);

    public bool TouchWorldPosLoadsSlingshot(Vector2 worldPos) => worldPos.Y <= GetSlingshotWorldSpacePosition().Y - Pickups.LOAD_SLINGSHOT_PICK_UP_OFFSET.Y;

    /// The hero flies away from where it is pulled to, and never out of the room's lower corners.
    public SlingshotInputParams CreateInputParams(Vector2 worldPos)
    {
        var slingshot = GetSlingshotWorldSpacePosition();
        var pull = slingshot - worldPos;
        // So short a pull has no usable direction, so it becomes a weak shot straight up.
        if (pull.Length < LeastPull) return new SlingshotInputParams(Vector2.Up, LeastMagnitude);

        float roomWidth = GridSpaceTileSize.X * (_player.PlacementRpg?.GetCurrentRoomLayout()?.GridSpaceWidth ?? 0);
        // The angles to the lower right and lower left corners bound the shot. With the slingshot
        // at (500, -500) and a room 1000 wide they are 45 and 135 degrees, so a pull towards 30
        // degrees is turned to 45.
        float least = AngleFromTo(slingshot, new Vector2(roomWidth, 0));
        float most = slingshot is { X: > 0, Y: 0 } ? MathF.PI : AngleFromTo(slingshot, Vector2.Zero);
        float angle = MathF.Atan2(pull.Y, pull.X);
        angle = angle < least ? least : angle > most ? most : angle;
        // A pull of 140 gives 0.5; from 280 on it stays 1.
        return new SlingshotInputParams(new Vector2(MathF.Cos(angle), MathF.Sin(angle)), Math.Min(pull.Length / FullPull, 1));
    }

    private static float AngleFromTo(Vector2 from, Vector2 to) => MathF.Atan2(to.Y - from.Y, to.X - from.X);

    public SlingshotFireParams ResolveInputToFireParams(SlingshotInputParams input, CharacterGo character)
    {
        var distances = character.Def.Slingshot?.Distance ?? default;
        // With distances from 200 to 1000, a magnitude of 0.5 flies 600.
        float distance = Maths.Lerp(distances.Min, distances.Max, input.Magnitude);
        if (character.Def.Slingshot?.Trajectory is { LevelEdgeCollisionsEnabled: false })      // who flies above the walls comes down before them
            distance = Math.Min(distance, _player.LevelGo!.GameMode.CountWaysToWall(character.Position, input.Direction, GridSpaceTileSize * 0.5f));
        // Measured from where the character is, not from the slingshot.
        var target = LevelGo.ToGridSpaceSubTile(character.Position + input.Direction * distance);
        // A target below the room's lower edge is raised to row 0.
        return new SlingshotFireParams(new Vector2(target.X, Math.Max(target.Y, 0)), input.Magnitude);
    }

    public void OnSlingshotFired(CharacterGo character)
    {
        // Server and client each start their own timer here. A cooldown of 0 leaves the timer as
        // it is.
        float cooldown = CooldownTime;
        if (_player.IsServer)
        {
            if (cooldown > 0) _serverCooldownTimer = cooldown;
            _player.LevelGo!.GameMode.OnSlingshotFired(_player.Team);
            return;
        }
        if (cooldown > 0) _clientCooldownTimer!.Reset(cooldown, 0);
        ShowShot(character);
    }

    public void Tick()
    {
        // The cooldown stands still in a pause, without a level, and while the only living hero is
        // in the air or held.
        if (CooldownIsOver || _player.LevelGo?.CurrentPauseMode != LevelGo.PauseMode.NotPaused || IsLastHeroInTheAir()) return;
        if (_clientCooldownTimer is not null) _clientCooldownTimer.Tick(Dt.Fixed);
        else _serverCooldownTimer = Math.Max(_serverCooldownTimer - Dt.Fixed, 0);
    }

    /// No hero is ready again by the time that the last one has landed.
    private bool IsLastHeroInTheAir()
    {
        int alive = 0, flying = 0, held = 0;
        foreach (var hero in _player.ControlledCharacters)
        {
            if (!hero.Exists()) continue;
            if (hero.IsActiveAndNotDead()) alive++;
            if (hero.CurrentActSlotId == CharacterGo.ActSlotId.Slingshot) flying++;
            if (hero.Blackboard.BeingPickedUp || hero.CurrentActSlotId == CharacterGo.ActSlotId.PickUp) held++;
        }
        // With two heroes alive and one flying the answer is false and the cooldown runs on, since
        // the other could be loaded next.
        return alive == 1 && (flying == 1 || held == 1);
    }

    public void Update() { }

    public override void PackSpawn(TypedBinaryWriter writer) => writer.WriteFloat(_serverCooldownTimer);
    public override void PackUpdate(TypedBinaryWriter writer) => writer.WriteFloat(_serverCooldownTimer);
    public override void UnpackSpawn(TypedBinaryReader reader) => Follow(reader.ReadFloat());

    public override void UnpackUpdate(TypedBinaryReader reader)
    {
        float left = reader.ReadFloat();
        Follow(left);
        // With 3.5 seconds left here and 2 on the server, the gap of 1.5 is too large to smooth
        // out, so the timer skips to 2. A client that is ahead is not made to skip.
        if (_clientCooldownTimer!.Value - left > LargestTimerError) _clientCooldownTimer.SkipTo(left);
    }

    private void Follow(float left)
    {
        // A timer that is done is left alone, so a late message from the server doesn't start it
        // again; OnSlingshotFired does.
        if (!_clientCooldownTimer!.IsDone) _clientCooldownTimer.SetRabbitValue(left);
    }
}
