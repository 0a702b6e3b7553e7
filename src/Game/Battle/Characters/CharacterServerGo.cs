using Game.Battle.Network;

namespace Game.Battle;

/// A character as the server decides it.
public sealed partial class CharacterServerGo : CharacterGo
{
    [Authored("DebugMaterial")] internal Material? _serverDebugMaterial;

    public override void UnpackSpawn(TypedBinaryReader reader) { }
    public override void UnpackUpdate(TypedBinaryReader reader) { }
}
