/*
 * Runs the dialog of a request board: a grid of requests, and above it a reward track with the
 * time until it resets. Setup creates one slot for each request that the current upgrade allows,
 * and hides the track if the building has no totalizer. Fulfilling, refilling and collecting go
 * through the repository, and their callbacks end in UpdateRequestSlots, which brings slots and
 * track up to date. Update counts down to the reset, and asks for a new snapshot when the clock of
 * a slot has run out.
 */
using Engine.Ui;
using Game.Floor;
using Game.Ui;
using Proto.ClientStateSnapshot;
using Proto.GameData.Totalizer;

namespace Game.Meta;

/// What others ask for, what they pay, and what comes of many good deeds.
[Dialog("HomeBase/RequestBoardBuildingDetailModal", TapOutsideToClose = true)]
public sealed class RequestBoardBuildingDetailModal : BuildingDetailModal
{
    private readonly List<RequestSlotUI> _requestsSlots = [];
    private UITotalizer _uiTotalizer = null!;
    private LocalizedTextLabel _totalizerResetText = null!;
    private Totalizer? _totalizerData;
    private UiRect _requests = null!;
    /// <summary>
    /// The -1 can't equal a time left, which is at least 0, so the first Update with a player
    /// writes the label even when the time is 0.
    /// </summary>
    private long _refreshAt, _shownLeft = -1;

    public static RequestBoardBuildingDetailModal Open() => UIModalService.Open<RequestBoardBuildingDetailModal>();

    private protected override float StageHeight => 350;

    private protected override void BuildBody()
    {
        var track = Room("Track", UITotalizer.Height);
        _uiTotalizer = UITotalizer.Create(track);
        ((UiRect)_uiTotalizer.Transform).Fill(8, 0, 8, 0);
        _totalizerResetText = GameKit.Print(track, 26, isSecond: true);
        _totalizerResetText.Rect.Top(48).OffsetMin = new Vector2(230, _totalizerResetText.Rect.OffsetMin.Y);
        (_totalizerResetText.Align, _totalizerResetText.Wraps, _totalizerResetText.SmallestSize) = (TextAlign.Right, false, 20);
        _requests = _body.AddRect("Requests");
        _requests.Object.Add<Grid>(grid =>
            (grid.Columns, grid.Cell, grid.Spacing, grid.Alignment) = (2, new Vector2(328, RequestSlotUI.Height), new Vector2(12, 12), new Vector2(0.5f, 1)));
    }

    public override void Setup(HomeBaseServerRepository repository, HomeBaseBuilding homeBaseObject)
    {
        base.Setup(repository, homeBaseObject);
        _heading.SetLocalizationReference(LocalizationEntries.MENU_HOME_WANTED);
        for (int i = 0; i < (_currentUpgrade?.RequestBoard?.AvailableRequests ?? 0); i++) CreateRequestSlot(i);
        // An id of 0 stands for no totalizer; an id that isn't found leaves _totalizerData null
        // too, and the track is hidden.
        if (homeBaseObject.Config is { TotalizerId: not 0 } config && Rozaru.GameData.Get()!.GetAssetRaw<Totalizer>(config.TotalizerId, out var totalizer))
            _totalizerData = totalizer;
        _uiTotalizer.Transform.Parent!.Object.ActiveSelf = _totalizerData is not null;
        if (_totalizerData is not null) _uiTotalizer.Setup(_totalizerData, _cityElement.Totalizer, OnCheckpointCollect);
        UpdateRequestSlots();
    }

    /// <summary>
    /// The index is a parameter, so the callbacks of each slot keep their own; captured from the
    /// loop in Setup, they would all see its final value.
    /// </summary>
    private void CreateRequestSlot(int index) => _requestsSlots.Add(RequestSlotUI.Create(_requests, _homeBaseObject,
        button => _repository.FulfillRequest(_homeBaseObject, button, index, _ => UpdateRequestSlots()),
        () => _repository.RefillRequest(_homeBaseObject, index, _ => UpdateRequestSlots())));

    private void UpdateRequestSlots()
    {
        // This also runs as a callback of the repository and of the snapshot refresh, which can
        // arrive after the dialog has been closed.
        if (IsDestroyed) return;
        UpdateAfterSnapshotRefresh();
        // A slot without an entry in Requests gets null and shows neither a request nor a clock.
        foreach (var (i, slot) in _requestsSlots.Index()) slot.UpdateProgress(_cityElement.Requests.ElementAtOrDefault(i), UpdateRequestSlots);
        if (_totalizerData is not null && _cityElement.Totalizer is { } progress) _uiTotalizer.UpdateProgress(progress);
    }

    private protected override void Refresh()
    {
        base.Refresh();
        UpdateRequestSlots();
    }

    /// <summary>
    /// The payout is applied before the slots and the track are redrawn.
    /// </summary>
    private void OnCheckpointCollect(RewardCheckpoint checkpoint) =>
        _repository.CollectTotalizerCheckpoint(_homeBaseObject, _totalizerData!.Header.Id, checkpoint.Requirement, payout =>
    {
        RewardManager.Instance?.ApplyPayout(payout, checkpoint, false);
        UpdateRequestSlots();
    });

    protected override void Update()
    {
        base.Update();
        if (Rozaru.Player.Get() is not { } player) return;
        // A missing timer counts as 0, and a cycle that is over would give a negative time; both
        // end as 0, which empties the label.
        long left = Math.Max(0, (_cityElement.TotalizerTimer?.NextCycleAt ?? 0) - player.ServerTimeRaw);
        if (left != _shownLeft)
        {
            _shownLeft = left;
            _totalizerResetText.SetNonLocalizedText(left > 0
                ? $"{LocalizedKey.FromTextRef(_homeBaseObject?.Config?.TotalizerResetText).GetLocalizedString()} {TimeText(left)}" : "");
        }
        // While a slot stays run down, this is reached in each frame. The next request is
        // therefore put off before this one is sent: one at 100 holds back others until 102. With
        // no slots, All is true and nothing is asked for.
        if (_requestsSlots.All(slot => !slot.NeedRefresh) || player.ServerTimeRaw < _refreshAt) return;
        _refreshAt = player.ServerTimeRaw + 2;
        player.ForceSubsystemSnapshotRefresh(Subsystem.HomeBaseMetaData, UpdateRequestSlots);
    }
}
