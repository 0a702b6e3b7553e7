using Game.Backend;
using Game.Floor;
using Proto.Api.Game;
using Proto.GameData.Totalizer;

namespace Game.Meta;

/// What the mode's battles add up to, and the rewards along the way.
public partial class BattleStartModal
{
    private void ShowTotalizer(Game.Meta.ActiveGameModeWrapper mode)
    {
        if (totalizer is null) return;
        Totalizer? record = null;
        bool isShown = mode.TotalizerProgress is not null && Rozaru.GameData.Get()?.GetAssetRaw(mode.TotalizerId, out record) == true;
        totalizer.Object.ActiveSelf = isShown;
        MakeRoom(isShown);
        if (isShown) totalizer.Setup(record!, mode.TotalizerProgress, OnCheckpointCollect);
    }

    public void OnCheckpointCollect(RewardCheckpoint checkpoint)
    {
        if (ActiveGameModeWrapper is not { } mode || Rozaru.Player.Get() is not { } player || Shell.Instance!.GameActions.IsRunning) return;
        checkpoint.UpdateAlreadyCollectedState(true);
        var request = new ConsumeGameModeTotalizerCheckpointRequest
        {
            SlotId = mode.SlotId, GameModeId = mode.GameModeId,
            CheckpointPointer = new() { PointsRequirement = checkpoint.Requirement, TotalizerId = mode.TotalizerId },
        };
        Ask.Backend(player.APIClient.Queue(Operations.GameModeTotalizerConsume, request), reply =>
        {
            RewardManager.Instance?.ApplyPayout(reply.Payout, checkpoint.Exists() ? checkpoint : null, false);
            if (!this.Exists()) return;
            SetGameMode(reply.ActiveGameMode is { } active && Rozaru.GameModes.Get()?.WrapActiveGameMode(active) is { } newest
                ? new BattleFlowService.BattleStartRequest(_battleStartRequest, newest)
                : Rozaru.BattleFlow.Get()!.RefreshStartRequest(_battleStartRequest));
        }, failed: () =>
        {
            if (checkpoint.Exists()) checkpoint.UpdateAlreadyCollectedState(false);
        });
    }
}
