using Game.Battle.Network;

namespace Game.Battle;

/// Reads what the server's copy packed.
public sealed partial class CharacterClientGo
{
    public override void UnpackSpawn(TypedBinaryReader reader) => throw new NotImplementedException();
    public override void UnpackUpdate(TypedBinaryReader reader) => throw new NotImplementedException();
}
