/*
 * Carries one hero of a boost selection over the network; Deserialize must read the fields in the
 * order Serialize writes them.
 */
using Proto;

namespace Game.Battle;

public partial record struct BoostSelectionCharacterContext
{
    public void Serialize(TypedBinaryWriter writer)
    {
        writer.WriteSyncedObjectId(Sid);
        writer.WriteInt((int)CharacterType);
        writer.WriteInt(SpecialAbilityLevel);
    }

    public static BoostSelectionCharacterContext Deserialize(TypedBinaryReader reader) =>
        new(reader.ReadSyncedObjectId(), (CharacterTypeId)reader.ReadInt(), reader.ReadInt());
}
