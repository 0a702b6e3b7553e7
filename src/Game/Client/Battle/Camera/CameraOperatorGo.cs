using Game.Battle;
using Game.Battle.Network;

namespace Game.Client;

/// Carries one player's camera.
public sealed partial class CameraOperatorGo : NetworkBehaviour, ITickable
{
    public override SyncCircle SyncCircle => SyncCircle.Inf;
    public override void PackSpawn(TypedBinaryWriter writer) { }
    public override void UnpackSpawn(TypedBinaryReader reader) { }
    public override void PackUpdate(TypedBinaryWriter writer) { }
    public override void UnpackUpdate(TypedBinaryReader reader) { }
    public void Tick() { }
    public bool ShouldTick() => !IsDestroyed && Object.IsActive;

    public void ResetCameraController(PlayerGo playerToFollow) { }
}
