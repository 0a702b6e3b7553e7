using Game.Battle.Network;
using Proto.Analytics.Battle;

namespace Game.Battle;

public sealed partial class Pickups
{
    private static Vector2Int LiftedFrom(CharacterGo hero) => LevelGo.ToGridSpaceTile(hero.Blackboard.PositionOnPickupStart);

    partial void ReportTouch(CharacterGo hero, Vector2Int? droppedOn) =>
        (droppedOn is { } cell ? BattleTouchAnalyticsEvent.ServerCreateLift(hero, cell, LiftedFrom(hero)) : BattleTouchAnalyticsEvent.ServerCreateCancelled(hero, LiftedFrom(hero)))
        .SyncToClient(_player, PlayerGo.CmdBattleTouchEvent);

    partial void ReportShot(CharacterGo hero) => BattleTouchAnalyticsEvent.ServerCreateSlingshot(hero, LiftedFrom(hero)).SyncToClient(_player, PlayerGo.CmdBattleTouchEvent);
}

public sealed partial class PlayerGo
{
    partial void ReportBattleTouch(TypedBinaryReader payload)
    {
        var report = ReplicatedAnalyticsEvent<BattleTouchAction>.CreateAndUnpack<BattleTouchAnalyticsEvent>(payload);
        if (ClientLevelScene is { } scene) report.ClientSend(scene);
    }
}
