using Game.Battle.Network;

namespace Game.Battle;

/// What clients get to know of a character, in the order in which their copies read it.
public sealed partial class CharacterServerGo
{
    public override void PackSpawn(TypedBinaryWriter writer) => throw new NotImplementedException();
    public override void PackUpdate(TypedBinaryWriter writer) => throw new NotImplementedException();
}
