namespace Game.Battle;

/// Keeps a client's copy near the place that the server reports, without visible jumps.
public sealed partial class CharacterClientGo
{
    public Vector2 ClientPositionError => IsClient ? _serverPosition - Position : default;
    public bool SetAngleFromServer => _currentActSlotId != ActSlotId.Slingshot;
    public bool DisableTeleporting => throw new NotImplementedException();
    public override void TickPosition() => throw new NotImplementedException();
    public void ApplySceneNodePosition() => throw new NotImplementedException();
    public void ForceUpdateSceneNode(string debugReason) => throw new NotImplementedException();
}
