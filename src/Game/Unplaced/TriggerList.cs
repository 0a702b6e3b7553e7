/*
 * Writes and reads nothing for updates; both methods must stay symmetric.
 */
namespace Game.Battle;

public sealed partial class TriggerList
{
    public void PackUpdate(TypedBinaryWriter writer) { }
    public void UnpackUpdate(TypedBinaryReader reader) { }
}
