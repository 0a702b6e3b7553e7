/*
 * Sends the outcome of a pick-up from the server to the owning player's client, which completes
 * the record and reports it. Pickups calls ReportTouch or ReportShot, both of which go through
 * SendBattleTouchEvent; ReportBattleTouch unpacks the record on the other side.
 */
using Proto.Analytics.Battle;

namespace Game.Battle;

public sealed partial class Pickups
{
    /// <summary>
    /// Relies on the position stored when the pick-up began, not on where the hero is now.
    /// </summary>
    private static Vector2Int LiftedFrom(CharacterGo hero) => LevelGo.ToGridSpaceTile(hero.Blackboard.PositionOnPickupStart);

    partial void ReportTouch(CharacterGo hero, Vector2Int? droppedOn) => _player.SendBattleTouchEvent(
        droppedOn is { } cell
            ? BattleTouchAnalyticsEvent.ServerCreateLift(hero, cell, LiftedFrom(hero))
            : BattleTouchAnalyticsEvent.ServerCreateCancelled(hero, LiftedFrom(hero)));

    partial void ReportShot(CharacterGo hero) => _player.SendBattleTouchEvent(BattleTouchAnalyticsEvent.ServerCreateSlingshot(hero, LiftedFrom(hero)));
}

public sealed partial class PlayerGo
{
    public void SendBattleTouchEvent(BattleTouchAnalyticsEvent touch) => touch.SyncToClient(this, CmdBattleTouchEvent);

    partial void ReportBattleTouch(TypedBinaryReader payload)
    {
        var report = ReplicatedAnalyticsEvent<BattleTouchAction>.CreateAndUnpack<BattleTouchAnalyticsEvent>(payload);
        // Without a client scene there is nothing to complete the record with, so it is dropped.
        if (ClientLevelScene is { } scene) report.ClientSend(scene);
    }
}
