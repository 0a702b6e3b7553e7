using Game.Backend;
using Game.Floor;
using Game.Ui;
using Proto;
using Proto.Api.Game;
using Item = Proto.Expeditions.Types.Item;

namespace Game.Meta;

/// One trip: a tap sends heroes out, and collects what they bring.
public sealed partial class ExpeditionButton : TolvenarkFiniteStateMachine, IApplyRewardHandler
{
    public enum EState { None, Idle, Running, WaitToCollect, Disabled, Collected }

    private ExpeditionPanel _expeditionPanel = null!;
    private Item _item = new();

    private static Player Player => Rozaru.Player.Get()!;
    private static Proto.Player.Inventory.Types.Expeditions Held => Player.Inventory.Expeditions;
    internal static Modifier? TimeScale => Player.MetaGame?.GetActiveModifierByType(ModifierType.ExpeditionTimeScale, null);

    public long DurationWithModifier => (long)((float)_item.Duration / (TimeScale is { Value: > 0 } boost ? boost.Value : 1));
    public static long WillFinishAt => Held.RunningExpeditionStartTime;
    public static bool IsExpeditionFinished => WillFinishAt >= 1 && Player.ServerTimeRaw >= WillFinishAt;
    public bool IsOut => Held.RunningExpeditionId == _item.Id;

    public Vector3 RewardWorldPoint => Transform.Position;
    public Vector3 RewardFallbackCollectWorldPoint => new(0, 0, 100);

    public void OnRewardApplyFinished()
    {
        if (_expeditionPanel.Exists()) _expeditionPanel.RefreshVisuals();
    }

    private void CreateStates()
    {
        CreateState(EState.Idle, null, _ => ShowIdle(), null);
        CreateState(EState.Running, UpdateRunning, _ => ShowRunning(), null);
        CreateState(EState.WaitToCollect, null, before => ShowBack(Equals(before, EState.Running)), null);
        CreateState(EState.Disabled, null, _ => SetDimmed(true), _ => SetDimmed(false));
        CreateState(EState.Collected, null, _ => _button.Interactable = false, _ => _button.Interactable = true);
    }

    public void Setup(Item item, int index, ExpeditionPanel panel)
    {
        bool isNew = _item.Id != item.Id;
        (_expeditionPanel, _item) = (panel, item);
        if (isNew) ShowTrip();
        if (!IsOut || !IsExpeditionFinished)
            _durationText.SetLocalizationReference(LocalizationEntries.EVENTS_SET_OFF, HomeBaseTexts.TimeOf(DurationWithModifier));
        ChangeState(Held.RunningExpeditionId == 0 ? EState.Idle : !IsOut ? EState.Disabled : IsExpeditionFinished ? EState.WaitToCollect : EState.Running);
    }

    /// Whoever is out stands first.
    private void MoveToFront()
    {
        _expeditionPanel.SetEmptySlotToPosition(Transform.SiblingIndex);
        Transform.SiblingIndex = ExpeditionPanel.FrontSlot;
    }

    private void UpdateRunning()
    {
        _timeLeft.SetRange(0, MathF.Max(1, DurationWithModifier));
        _timeLeft.SetValue(DurationWithModifier - (WillFinishAt - Player.ServerTimeRaw));
        _clockTimer.UpdateTimer(WillFinishAt - Player.ServerTimeRaw);
        if (IsExpeditionFinished) ChangeState(EState.WaitToCollect);
    }

    private void OnTapped()
    {
        if (Shell.Instance!.GameActions.IsRunning) return;
        if (IsInState(EState.Idle)) SendOut();
        else if (IsInState(EState.Running)) TolvenarkFloatingTextManager.ShowToastText("exp_running", LocalizationEntries.MSG_EXPEDITION_NOT_COMPLETED);
        else if (IsInState(EState.WaitToCollect)) Collect();
    }

    private void SendOut()
    {
        var player = Player;
        var call = player.APIClient.Queue(Operations.ExpeditionStart, new() { Id = _item.Id });
        Ask.Backend(call, reply =>
        {
            OnRewardApplyFinished();
        }, failed: () =>
        {
            (player.Inventory.Expeditions.RunningExpeditionId, player.Inventory.Expeditions.RunningExpeditionStartTime) = (0, 0);
            OnRewardApplyFinished();
        });
        (Held.RunningExpeditionId, Held.RunningExpeditionStartTime) = (_item.Id, player.ServerTimeRaw + DurationWithModifier);
        _expeditionPanel.RefreshVisuals();
    }

    private void Collect()
    {
        ChangeState(EState.Collected);
        var player = Player;
        var consume = Ask.InTurn(player.APIClient.Queue(Operations.ExpeditionConsume, new() { Id = _item.Id }), reply =>
        {
            RewardManager.Instance?.TopUpChestRewards(reply.ChestsRewards);
            OnRewardApplyFinished();
        }, failed: () =>
        {
            RewardManager.Instance?.TakeBackReward();
            OnRewardApplyFinished();
        });
        RewardManager.Instance?.ApplyReward(_item.Reward, this, consume);
    }
}
