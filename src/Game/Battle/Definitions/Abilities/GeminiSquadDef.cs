namespace Game.Battle.Definitions;

/// How a squad of summoned copies acts together.
public sealed partial class GeminiSquadDef
{
    public enum TargetSharingType { SeparateTargeting, AllMembersShareSingleTarget }
    public enum OnRoomEndType { None, UndoParentSplit }
    public enum SpecialChargingType { SeparateCharge, AllMembersShareSingleCharge }
    public enum OnPutDownType { None, SquadRetargetsNextTargetOfPutDownCharacter }

    public TargetSharingType TargetSharing;
    public OnRoomEndType OnRoomEnd;
    public SpecialChargingType SpecialCharging;
    public OnPutDownType OnPutDown;
}
