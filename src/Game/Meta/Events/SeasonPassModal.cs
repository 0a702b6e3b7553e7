using Economy;
using Game.Backend;
using Game.Floor;
using Game.Ui;
using Proto.Api.Game;
using Proto.GameData.SeasonPass;
using PassEntry = Proto.GameData.SeasonPass.SeasonPass.Types.PassEntry;
using Proto;
using static Game.Meta.SeasonPassEntry;
using PassProgress = Proto.Player.Progress.GameProgress.Types.SeasonProgress;

namespace Game.Meta;

/// The season, step by step: rooms lead from reward to reward.
[Dialog("SeasonPass/SeasonPassModal", IsPage = true, BackButtonClosesModal = true)]
public sealed partial class SeasonPassModal : Modal
{
    private readonly List<SeasonPassEntry> _entries = [];
    private PassProgress? _progress;
    private SeasonPass? _seasonPassDef;
    private string _seasonId = "";
    private bool _pendingRefresh;
    private ShopProductV2? _seasonPassProduct;

    private static Player? Player => Rozaru.Player.Get();

    public static SeasonPassModal? Open() => UIModalService.Open<SeasonPassModal>();

    internal static SeasonPass? CurrentPass() =>
        Player?.GameConfiguration.CurrentSeason?.Season is { } season
            ? Player.GameConfiguration.World?.SeasonPasses.FirstOrDefault(pass => pass.Header?.Id == season.SeasonPassId) : null;

    internal static PassProgress? ProgressOf(string season) => Player?.GameProgress?.SeasonProgress.GetValueOrDefault(season);
    internal static PassProgress? CurrentProgress() => ProgressOf(CurrentSeasonId);
    private static string CurrentSeasonId => Player?.GameConfiguration.CurrentSeason?.Season?.Id ?? "";

    internal static Prize? GiftFor(Prize? reward) => reward.WithGemsFor(Player?.Inventory.Customizations);

    public static bool HavePlayerUnlockedReward(string seasonId, int seasonRewardIndex) =>
        (seasonId.Length == 0 || seasonId == CurrentSeasonId) && CurrentProgress() is { } progress && CurrentPass() is { } pass
        && seasonRewardIndex >= 0 && seasonRewardIndex < pass.Entries.Count && progress.RoomsCompleted >= pass.Entries[seasonRewardIndex].Requirement;

    /// Rooms behind the last step at which the stretch goal pays again.
    internal static long NextStretchGoal(SeasonPass pass, PassProgress? progress) =>
        (long)pass.StretchGoal.Requirement * ((progress?.StretchGoalCompletions ?? 0) + 1) + (pass.Entries.Count > 0 ? pass.Entries[^1].Requirement : 0);

    internal static bool CanCollectStretchGoal(SeasonPass pass, PassProgress? progress) =>
        pass.StretchGoal is { } goal && progress is not null && progress.StretchGoalCompletions < goal.CompletionLimit
            && progress.RoomsCompleted >= NextStretchGoal(pass, progress);

    protected override void OnCreated()
    {
        SetTopBar(true, TopBarLayoutConfig.OnTheRight(InventoryExtension.GameCurrencyEnumIdGold, InventoryExtension.GameCurrencyEnumIdGems));
        base.OnCreated();
    }

    protected override void OnFirstFrame()
    {
        base.OnFirstFrame();
        RefreshUI();
    }

    public void RefreshUI()
    {
        if (CurrentPass() is not { } pass) return;
        (_seasonPassDef, _seasonId, _progress) = (pass, CurrentSeasonId, CurrentProgress());
        ShowPassButton();
        foreach (var entry in _entries) entry.Object.ActiveSelf = false;
        for (int i = 0; i < pass.Entries.Count; i++)
        {
            if (i == _entries.Count) _entries.Add(SeasonPassEntry.Create(_seasonPassEntryRoot));
            var (step, row) = (pass.Entries[i], _entries[i]);
            row.Object.ActiveSelf = true;
            row.Setup(step, step.Requirement - (i == 0 ? 0 : pass.Entries[i - 1].Requirement), i + 1, null, StateOf(step, isPaid: false),
                StateOf(step, isPaid: true), ShowCollectCount);
        }
        ShowStretchGoal(pass);
        ShowCollectCount();
        _pendingRefresh = true;
    }

    private EntryCollectionState StateOf(PassEntry entry, bool isPaid)
    {
        if (_progress is not { } progress) return EntryCollectionState.NotReached;
        var record = progress.SeasonPassProgress.GetValueOrDefault(entry.Id);
        return (isPaid ? record?.CollectedPaid : record?.CollectedFree) == true ? EntryCollectionState.Collected
            : isPaid && !progress.PaidForPass ? EntryCollectionState.NotPaid
            : progress.RoomsCompleted >= entry.Requirement ? EntryCollectionState.CanCollect : EntryCollectionState.NotReached;
    }

    private void ShowPassButton()
    {
        bool isPaid = _progress?.PaidForPass == true;
        _seasonPassProduct = isPaid ? null : Player!.ShopInventoryInfo?.ProductsV2.FirstOrDefault(product => product.ProductId == "season_pass_" + _seasonId);
        _purchasePassButton.Object.ActiveSelf = _seasonPassProduct is not null;
        if (_seasonPassProduct is { } product) _purchasePassButton.Setup(product.GameCurrencyPrice, false);
    }

    private void ShowStretchGoal(SeasonPass pass)
    {
        _stretchGoalParent.ActiveSelf = pass.StretchGoal is not null;
        _stretchGoalParent.Transform.SiblingIndex = _seasonPassEntryRoot.Children.Count - 1;
        (_collectStretchGoalButton.Object.ActiveSelf, _stretchGoalCompletedImage.ActiveSelf) = (false, false);
        if (pass.StretchGoal is not { } goal || _progress is not { } progress) return;
        int each = goal.Reward?.GameCurrencies.FirstOrDefault()?.Count ?? 0;
        _stretchGoalMaxText.SetLocalizationReference(LocalizationEntries.EVENTS_GOLD_COLLECTED, each * progress.StretchGoalCompletions,
            each * goal.CompletionLimit);
        _stretchGoalCompletedImage.ActiveSelf = progress.StretchGoalCompletions >= goal.CompletionLimit;
        _collectStretchGoalButton.Object.ActiveSelf = CanCollectStretchGoal(pass, progress);
    }

    protected override void Update()
    {
        base.Update();
        if (_pendingRefresh && _entries.Count > 0)
        {
            _pendingRefresh = false;
            _list.Rebuild();
            DrawProgress();
            ScrollToCurrent();
        }
        if (Player?.SecondsToNextSeason() is >= 0 and var left) _seasonEndTimer.UpdateTimer(left);
        if (Player?.SecondsToNextSeason() == 0 && !IsClosing) Close();      // its gifts come by letter; the menu tells of the next one
    }

    /// From the top down, between the signs of what is reached and what comes next.
    private void DrawProgress()
    {
        uint rooms = _progress?.RoomsCompleted ?? 0;
        var steps = _seasonPassDef!.Entries;
        int next = 0;
        while (next < steps.Count && steps[next].Requirement <= rooms) next++;
        if (next == steps.Count)
        {
            _progressBar.SetHeight(_progressBarBg.Height);
            return;
        }
        float low = next == 0 ? 0 : steps[next - 1].Requirement;
        float top = next == 0 ? _progressBarBg.PointToWorld(new Vector3(0, _progressBarBg.Area.YMax, 0)).Y : _entries[next - 1].LineImage.GetWorldAABox().YMax;
        float y = MathTools.RemapClamped(rooms, low, steps[next].Requirement, top, _entries[next].LineImage.GetWorldAABox().YMin);
        _progressBar.SetHeight(MathF.Max(0, _progressBarBg.Area.YMax - _progressBarBg.PointToLocal(new Vector3(0, y, 0)).Y));
    }

    /// To the first step that isn't reached or still has something to take.
    private void ScrollToCurrent()
    {
        if (_progress is not { } progress) return;
        int target = 0;
        foreach (var step in _seasonPassDef!.Entries)
        {
            var record = progress.SeasonPassProgress.GetValueOrDefault(step.Id);
            if (progress.RoomsCompleted < step.Requirement || record?.CollectedFree != true || progress.PaidForPass && !record.CollectedPaid) break;
            target++;
        }
        _scroll.Offset = new Vector2(0, Math.Clamp(target * SeasonPassEntry.Height - SeasonPassEntry.Height, 0, _scroll.Range.Y));
    }

    private void CollectAllRewards()
    {
        if (ProgressOf(_seasonId) is not { } progress || _seasonPassDef is not { } pass) return;
        var request = new CollectSeasonPassRewardRequest { SeasonId = CurrentSeasonId };
        foreach (var step in pass.Entries.Where(step => step.Requirement <= progress.RoomsCompleted))
        {
            var record = progress.SeasonPassProgress.GetValueOrDefault(step.Id);
            if (record?.CollectedFree != true) request.Entries.Add(new Proto.Api.Game.SeasonPassEntry { Id = step.Id, RewardType = SeasonPassReward.Free });
            if (progress.PaidForPass && record?.CollectedPaid != true)
                request.Entries.Add(new Proto.Api.Game.SeasonPassEntry { Id = step.Id, RewardType = SeasonPassReward.Paid });
        }
        CollectRewards(request);
    }

    private void CollectStretchGoal()
    {
        if (_seasonPassDef is not { } pass || !CanCollectStretchGoal(pass, ProgressOf(_seasonId))) return;
        CollectRewards(new CollectSeasonPassRewardRequest { SeasonId = CurrentSeasonId,
            Entries = { new Proto.Api.Game.SeasonPassEntry { RewardType = SeasonPassReward.StretchGoal } } });
    }

    private void CollectRewards(CollectSeasonPassRewardRequest request)
    {
        if (request.Entries.Count == 0 || Shell.Instance!.GameActions.IsRunning) return;
        Ask.Backend(Player!.APIClient.Queue(Operations.CollectSeasonPassReward, request), reply =>
        {
            RewardManager.Instance?.ApplyPayout(reply.Payout, null, true);
            if (this.Exists()) RefreshUI();
        });
    }

    private void OnPurchaseSeasonPassPressed()
    {
        if (CurrentProgress()?.PaidForPass == true || _seasonPassProduct is not { } product) return;
        var purchase = GenericPurchaseProductModal.Open();
        purchase.Setup(product);
        if (_seasonPassDef is { } pass) SeasonPassOffer.Show(purchase.ClearStage(), pass, CurrentProgress()?.RoomsCompleted ?? 0);
        purchase.SetOnPurchaseSuccessCallback(() =>
        {
            if (!this.Exists()) return;
            RefreshUI();
            Confetti.Create(Transform).Rain();
        });
    }
}
