namespace Game.Battle;

/// A character as a client mirrors it.
public sealed partial class CharacterClientGo : CharacterGo
{
    public override void PackSpawn(TypedBinaryWriter writer) { }
    public override void PackUpdate(TypedBinaryWriter writer) { }
}
