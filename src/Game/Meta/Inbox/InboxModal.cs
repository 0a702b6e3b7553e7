using Game.Backend;
using Game.Floor;
using Game.Ui;
using Proto;
using Proto.Api.Game;

namespace Game.Meta;

/// The player's mail. A letter leaves the list once what was in it has been seen.
[Dialog("System/InboxModal", TapOutsideToClose = true)]
public sealed partial class InboxModal : Modal, IInMenu
{
    private const float SpinnerSpeed = 200;      // degrees a second

    private ApiCall<InboxListRequest, InboxListResponse>? _listReq;
    private ApiCall<InboxAcceptRequest, InboxAcceptResponse>? _acceptReq;
    private float _spinnerAngle;

    public static MenuRow MenuRow => new(MenuPlace.More, "mail", LocalizationEntries.UI_INBOX_TITLE, Open, () => Rozaru.Player.Get()?.InboxItemCount ?? 0);
    public static InboxModal Open() => UIModalService.Open<InboxModal>();

    private static Game.Backend.Player Player => Rozaru.Player.Get()!;

    protected override void OnFirstFrame()
    {
        base.OnFirstFrame();
        Reload();
    }

    public void Reload()
    {
        foreach (var old in _itemContentView.Children.ToList()) old.Object.Destroy();
        _loadingSpinner.Object.ActiveSelf = true;
        _listReq = Player.APIClient.Queue(Operations.InboxList, new());
        _listReq.OnSuccess = reply => ShowLetters(reply!);
    }

    private void ShowLetters(InboxListResponse reply)
    {
        _listReq = null;
        if (!this.Exists()) return;
        Player.InboxItemCount = reply.InboxItems.Count;
        _emptyText.Object.ActiveSelf = reply.InboxItems.Count == 0;
        long now = Player.ServerTimeClientAhead;
        foreach (var letter in reply.InboxItems)
            if (letter.ExpireAt == 0 || letter.ExpireAt >= now) AddInboxItem(letter);
        _loadingSpinner.Object.ActiveSelf = false;
    }

    public void AddInboxItem(Proto.InboxItem item)
    {
        var made = InboxItem.Create(_itemContentView);
        made.Set(item);
        made.OpenButton.OnClick.AddListener(() => onAcceptEntry(item.Id, made));
        made.Refresh();
    }

    protected override void Update()
    {
        base.Update();
        if (!_loadingSpinner.Object.ActiveSelf) return;
        _loadingSpinner.Transform.LocalAngles = new Vector3(0, 0, _spinnerAngle);
        _spinnerAngle -= SpinnerSpeed * Clock.Delta;
    }

    /// Nothing is shown before the backend has given it: a refused letter brings nothing.
    public void onAcceptEntry(long id, InboxItem inboxGo)
    {
        if (_acceptReq is not null) return;
        EngineConsole.Info($"accept {id}");
        InputEnabled = false;
        _loadingSpinner.Object.ActiveSelf = true;
        var call = Player.APIClient.Queue(Operations.InboxAccept, new() { InboxId = id });
        _acceptReq = call;
        Ask.Backend(call, reply =>
        {
            ShowContents(reply, inboxGo);
            FinishAccepting(inboxGo);
        }, (error, _) =>
        {
            if (error == Error.InvalidItem) FinishAccepting(inboxGo);      // it is gone already
            else if (this.Exists()) Close();
            return error == Error.InvalidItem;
        }, EndAccepting);
    }

    private void FinishAccepting(InboxItem inboxGo)
    {
        EndAccepting();
        Player.InboxItemCount = Math.Max(0, Player.InboxItemCount - 1);
        Shell.Instance!.GameActions.Queue(new GameActionRewardApplyFinished(inboxGo));
        Shell.Instance.GameActions.Start(false);
    }

    private void ShowContents(InboxAcceptResponse reply, InboxItem inboxGo)
    {
        Rozaru.SaveGame.Get()?.Save();
        var letter = inboxGo.Item;
        if (letter.RewardCase == Proto.InboxItem.RewardOneofCase.Url) Links.Open(letter.Url);
        // Its chests come opened.
        var rest = letter.RewardCase == Proto.InboxItem.RewardOneofCase.Prize ? letter.Prize.Clone() : null;
        rest?.ChestPrizes.Clear();
        if (rest?.CalculateSize() == 0) rest = null;
        if (rest is not null || reply.ChestsRewards.Count > 0) RewardManager.Instance?.ApplyPrizeAndChestReward(rest, reply.ChestsRewards, inboxGo, false);
        if (reply.Reward is { } reward) LegacyShowReward(reward, inboxGo);
    }

    public void LegacyShowReward(Proto.InboxItem item, InboxItem inboxGo)
    {
        if (item.RewardCase == Proto.InboxItem.RewardOneofCase.Chest) OpenChestModal.Open(item.Chest);
        else if (item.RewardCase == Proto.InboxItem.RewardOneofCase.ChestType)
            EngineConsole.Error("Got 'ChestType' as reward from inbox. server should have returned a resolved 'Chest'");
    }

    private void EndAccepting()
    {
        _acceptReq = null;
        if (!this.Exists()) return;
        InputEnabled = true;
        _loadingSpinner.Object.ActiveSelf = false;
    }

    /// Whoever asked for a gift waits for it.
    public override void OnBackPressed()
    {
        if (_acceptReq is null) OnClosePressed();
    }

    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        _listReq?.Abort();
        _acceptReq?.Abort();
    }

    /// With the last letter the mail closes.
    internal void Remove(InboxItem item)
    {
        if (_itemContentView.Children.Count == 1) Close();
        else item.Object.Destroy();
    }
}
