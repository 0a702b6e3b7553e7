using Engine.Ui;
using Proto.ClientStateSnapshot;
using Proto.GameData.Totalizer;

namespace Game.Meta;

/// What others ask for, what they pay, and what comes of many good deeds.
public sealed class RequestBoardBuildingDetailModal : BuildingDetailModal
{
    private readonly List<RequestSlotUI> _requestsSlots = [];
    private UITotalizer _uiTotalizer = null!;
    private Totalizer? _totalizerData;
    private UiRect _requests = null!;
    private long _refreshAt;

    public static RequestBoardBuildingDetailModal Open() => UIModalService.Open<RequestBoardBuildingDetailModal>("HomeBase/RequestBoardBuildingDetailModal");

    private protected override float BodyHeight => 720;

    private protected override void BuildBody()
    {
        var track = Room("Track", UITotalizer.Height);
        _uiTotalizer = UITotalizer.Create(track);
        ((UiRect)_uiTotalizer.Transform).Fill();
        var scroll = Kit.Scroll(Room("Requests", 510), 0);
        scroll.Rect.Fill();
        _requests = scroll.Content!.AddRect("Grid");
        _requests.Object.Add<Grid>(grid => (grid.Columns, grid.Cell, grid.Spacing, grid.Alignment, grid.FitsHeight) = (2, new Vector2(322, 248), new Vector2(12, 12), new Vector2(0.5f, 1), true));
    }

    public override void Setup(HomeBaseServerRepository repository, HomeBaseBuilding homeBaseObject)
    {
        base.Setup(repository, homeBaseObject);
        for (int i = 0; i < (_currentUpgrade?.RequestBoard?.AvailableRequests ?? 0); i++)
        {
            int slot = i;
            _requestsSlots.Add(RequestSlotUI.Create(_requests, homeBaseObject,
                button => _repository.FulfillRequest(_homeBaseObject, button, slot, _ => UpdateRequestSlots()), () => _repository.RefillRequest(_homeBaseObject, slot, _ => UpdateRequestSlots())));
        }
        if (homeBaseObject.Config is { TotalizerId: not 0 } config && Rozaru.GameData.Get()!.GetAssetRaw<Totalizer>(config.TotalizerId, out var totalizer)) _totalizerData = totalizer;
        _uiTotalizer.Transform.Parent!.Object.ActiveSelf = _totalizerData is not null;
        if (_totalizerData is not null) _uiTotalizer.Setup(_totalizerData, _cityElement.Totalizer, OnCheckpointCollect);
        UpdateRequestSlots();
    }

    private void UpdateRequestSlots()
    {
        if (IsDestroyed) return;
        UpdateAfterSnapshotRefresh();
        foreach (var (i, slot) in _requestsSlots.Index()) slot.UpdateProgress(_cityElement.Requests.ElementAtOrDefault(i), UpdateRequestSlots);
        if (_totalizerData is not null && _cityElement.Totalizer is { } progress) _uiTotalizer.UpdateProgress(progress);
    }

    private void OnCheckpointCollect(RewardCheckpoint checkpoint) => _repository.CollectTotalizerCheckpoint(_homeBaseObject, _totalizerData!.Header.Id, checkpoint.Requirement, payout =>
    {
        RewardManager.Instance?.ApplyPayout(payout, checkpoint, false);
        UpdateRequestSlots();
    });

    protected override void Update()
    {
        base.Update();
        if (Rozaru.Player.Get() is not { } player) return;
        long left = (_cityElement.TotalizerTimer?.NextCycleAt ?? 0) - player.ServerTimeRaw;
        _heading.SetNonLocalizedText(left > 0 ? $"{LocalizedKey.FromTextRef(_homeBaseObject?.Config?.TotalizerResetText).GetLocalizedString()} {TimeText(left)}" : "");
        if (_requestsSlots.All(slot => !slot.NeedRefresh) || player.ServerTimeRaw < _refreshAt) return;
        _refreshAt = player.ServerTimeRaw + 2;
        player.ForceSubsystemSnapshotRefresh(Subsystem.HomeBaseMetaData, UpdateRequestSlots);
    }
}
