namespace Game.Battle;

/// Keeps a client's copy near the place that the server reports, without visible jumps.
public sealed partial class CharacterClientGo
{
    private const float Approach = 0.025f;              // share of the way to the server's place, a step
    private const float HandSpeed = 1800;               // world units a second: another player's, of which the server tells only now and then
    private const float JumpDistanceSqr = 200 * 200;    // world units

    public Vector2 ClientPositionError => IsClient ? _serverPosition - Position : default;
    public bool SetAngleFromServer => _currentActSlotId != ActSlotId.Slingshot;

    /// Something else moves the copy, and ends where the server does.
    public bool DisableTeleporting =>
        IsMovedByComponents || IsInOtherHand || _currentActSlotId is ActSlotId.GridBasedMovement or ActSlotId.Slingshot
        || LevelScene.GameMode is GameModePlacementRpg { CurrentState: not IPlacementStateHandler.State.Battle };

    private bool IsMovedByComponents => RemoteControl.IsRemoteControlled || Pulls.HasPullsLeft || Impacts.HasImpacts || IsHeldByLocalPlayer;
    private bool IsHeldByLocalPlayer => IsLocalPlayer && (Blackboard.BeingPickedUp || ClientLevelScene?.LocalPlayer?.Pickups.GetPickingUpHero() == this);

    private bool IsInOtherHand => !IsLocalPlayer && (Blackboard.BeingPickedUp || _currentActSlotId == ActSlotId.PickUp);

    protected override void OnFirstFrame()
    {
        base.OnFirstFrame();
        TickPosition();
    }

    public override void TickPosition()
    {
        if (IsInOtherHand) Position = Vector2.MoveTowards(Position, _serverPosition, HandSpeed * Dt.Fixed);
        else if (!IsMovedByComponents && _currentActSlotId != ActSlotId.GridBasedMovement && IsAstray()) Position += ClientPositionError * Approach;

        base.TickPosition();
        ApplySceneNodePosition();
        if (_charRender is not null)
        {
            _charRender.Angle = _clientAngle;
            _charRender.ElevationAngle = _elevationAngle;
        }
        if (SetAngleFromServer) _targetAngle = _serverAngle;
    }

    /// On another cell than the server's copy, or off the middle while that stands in it.
    private bool IsAstray() =>
        LevelGo.ToGridSpaceTile(_serverPosition) != LevelGo.ToGridSpaceTile(Position)
        || !IsWithinSafeRadiusOfGridSpaceCenter() && IsWithinSafeRadiusOfGridSpaceCenter(_serverPosition);

    public void ApplySceneNodePosition() =>
        Transform.LocalPosition = MathTools.ToVector3(Position + _visualOffset + _lead) + (Offsets?.CharacterSpaceOffset ?? default);

    public void ForceUpdateSceneNode(string debugReason)
    {
        Log.Characters?.ReportLog($"Forcing transform update for '{this}' because '{debugReason}'", this);
        Offsets?.Update();
        ApplySceneNodePosition();
    }

    private void JumpWhenFarOff()
    {
        if (DisableTeleporting || ClientPositionError.SqrLength <= JumpDistanceSqr) return;
        EngineConsole.Warning("Teleported character!");
        Position = _serverPosition;
        SetAngle(_serverAngle);
        if (_charRender is not null) _charRender.Angle = _serverAngle;
    }
}
