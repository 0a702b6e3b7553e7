/*
 * Holds the rules that a squad follows for targets, charging, the end of a room and a member being
 * put down, and turns them into four ints and back.
 */
namespace Game.Battle;

/// How a squad of summoned copies acts together.
public sealed class GeminiSquadDef
{
    /// <summary>
    /// The numbers of these enums are what gets written, so reordering the members changes the
    /// meaning of data already written.
    /// </summary>
    public enum TargetSharingType { SeparateTargeting, AllMembersShareSingleTarget }
    public enum OnRoomEndType { None, UndoParentSplit }
    public enum SpecialChargingType { SeparateCharge, AllMembersShareSingleCharge }
    public enum OnPutDownType { None, SquadRetargetsNextTargetOfPutDownCharacter }

    public TargetSharingType TargetSharing;
    public OnRoomEndType OnRoomEnd;
    public SpecialChargingType SpecialCharging;
    public OnPutDownType OnPutDown;

    /// <summary>
    /// Deserialize reads in this same order; a field added to one has to be added at the same place
    /// in the other.
    /// </summary>
    public void Serialize(TypedBinaryWriter writer)
    {
        writer.WriteInt((int)TargetSharing);
        writer.WriteInt((int)OnRoomEnd);
        writer.WriteInt((int)SpecialCharging);
        writer.WriteInt((int)OnPutDown);
    }

    /// <summary>
    /// The casts accept any int, so an unknown number becomes an undefined enum value and raises no
    /// exception.
    /// </summary>
    public static GeminiSquadDef Deserialize(TypedBinaryReader reader) => new()
    {
        TargetSharing = (TargetSharingType)reader.ReadInt(),
        OnRoomEnd = (OnRoomEndType)reader.ReadInt(),
        SpecialCharging = (SpecialChargingType)reader.ReadInt(),
        OnPutDown = (OnPutDownType)reader.ReadInt(),
    };
}
