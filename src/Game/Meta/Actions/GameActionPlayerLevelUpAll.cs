using Game.Backend;
using Game.Floor;
using Game.Ui;
using Proto.Api.Game;

namespace Game.Meta;

/// Raises the player level by level, as far as the experience goes, and shows what each brings.
public sealed class GameActionPlayerLevelUpAll : GameActionBase
{
    private PlayerLevelUpResponse? _reply;
    private bool _isAsking;
    private int _levelBefore;

    public override void OnStart()
    {
        if (Rozaru.Player.Get() is not { MetaGame: { } rules } player || !rules.CanLevelUp()) return;
        _levelBefore = player.Inventory.Player.Level;
        var call = player.APIClient.Queue(Operations.PlayerLevelUp, new() { CurrentLevel = _levelBefore });
        _isAsking = true;
        QueueFront(Ask.InTurn(call, reply => _reply = reply));
    }

    /// The first tick comes in the frame of the start, the next when the question in front has its answer.
    public override bool OnTick()
    {
        if (_isAsking) return !(_isAsking = false);
        if (_reply is not null) Show(_reply);
        return false;
    }

    private void Show(PlayerLevelUpResponse reply)
    {
        if (reply.NewInventory?.Player is { } raised) Rozaru.Analytics.Get()?.PlayerLevelUp(raised.Level);
        var last = QueueAfter(new GameActionWaitForModal(PlayerLevelUpModal.Open(reply.NewLevel, reply.Prize, reply.Chests)))!;
        foreach (var chest in reply.Chests) last = QueueAfter(new GameActionOpenChest(chest, null, false), last)!;
        QueueAfter(new GameActionDownloadAssetBundle(GameActionDownloadAssetBundle.EReason.PlayerLevelUp), last);
        // A reply that raised nothing would be asked for again without end.
        if (Rozaru.Player.Get()!.Inventory.Player.Level > _levelBefore) QueueAfter(new GameActionPlayerLevelUpAll(), last);
    }
}
