/*
 * Asks the backend for one player level, applies the reply, queues what there is to show, and then
 * queues a new action of its own kind for the next level. OnStart sends the request and puts an
 * action with the busy spinner in front; that one gets no handlers, because OnTick here reads the
 * finished request itself. The chain ends when CanLevelUp refuses, the call does not succeed, or
 * the reply leaves the level where it was.
 */
using Proto;
using Proto.Api.Game;

namespace Game.App;

/// Raises the player level by level, as far as the experience goes, and shows what each brings.
public sealed class GameActionPlayerLevelUpAll : GameActionBase
{
    private ApiCall<PlayerLevelUpRequest, PlayerLevelUpResponse>? _request;
    private int _levelBefore;

    public override void OnStart()
    {
        if (Rozaru.Player.Get() is not { MetaGame: { } rules } player || !rules.CanLevelUp()) return;
        _levelBefore = player.Inventory.Player.Level;
        _request = player.APIClient.PlayerLevelUp(new PlayerLevelUpRequest { CurrentLevel = _levelBefore });
        QueueFront(GameActionWaitForServer.New(_request));
    }

    public override bool OnTick()
    {
        // A null request means that OnStart had nothing to send. Aborted is tested before
        // KeepWaiting, so an aborted call can't hold the queue.
        if (_request is null || _request.Error == Session.Error.Aborted) return false;
        if (_request.KeepWaiting) return true;
        if (_request is not { State: Session.State.Success, Response: { } reply }) return false;
        if (reply.Error == Error.Ok) Apply(reply);
        else QueueFront(new GameActionWaitForModal(ErrorBroker.ReportServerError(reply.Error, _request)));
        return false;
    }

    private void Apply(PlayerLevelUpResponse reply)
    {
        var player = Rozaru.Player.Get()!;
        if (reply.NewInventory?.Player is { } raised) Rozaru.Analytics.Get()?.PlayerLevelUp(raised.Level);
        player.UpdateInventoryByServer(reply.NewInventory, "Player level up response");
        if (reply.AppConfiguration is { } configuration) player.UpdateAppConfigByServer(configuration, "player level up all");
        player.UpdateProgressByServer(reply.NewProgress, "Player level up response");

        // Each action is queued behind the last one, which keeps the order: with two chests it is
        // level-up modal, first chest, second chest, download check, next level.
        var last = QueueAfter(new GameActionWaitForModal(PlayerLevelUpModal.Open(reply.NewLevel, reply.Prize, reply.Chests)))!;
        foreach (var chest in reply.Chests) last = QueueAfter(new GameActionOpenChest(chest, null, false), last)!;
        QueueAfter(new GameActionDownloadAssetBundle(GameActionDownloadAssetBundle.EReason.PlayerLevelUp), last);
        // A reply that raised nothing would be asked for again without end.
        if (player.Inventory.Player.Level > _levelBefore) QueueAfter(new GameActionPlayerLevelUpAll(), last);
    }
}
