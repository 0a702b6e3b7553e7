using Engine.Ui;
using Game.Floor;
using Game.Ui;
using Proto.ClientStateSnapshot;
using ChestStatus = Proto.ClientStateSnapshot.CampaignChestPresentation.Types.CampaignChestStatus;

namespace Game.Meta;

/// The chests of a campaign side by side; the first that is not collected is in view.
public sealed class CampaignChestsPresenter : Component
{
    [Authored] private UICarousel _chestCarousel = null!;
    [Authored] private UiRect _chestsRootGroup = null!;
    [Authored] private TolvenarkBadge? _chestCollectBadge;
    [Authored] private GameModeSlotEnumRef _gameModeSlotId = new();

    private readonly OrderedDictionary<int, CampaignChest> _campaignChests = [];      // by order number
    private int badgeInfoCounter, lastCampaignChestDataGeneration = -1;

    internal static CampaignChestsPresenter Create(Transform parent, GameModeSlotEnum slot, Vector2 size)
    {
        var scroll = Kit.Strip(parent, 0);
        scroll.Rect.SizeDelta = size;
        var carousel = scroll.Object.Add<UICarousel>(made => made.Configure(scroll, null, false));
        var badge = TolvenarkBadge.Create(scroll.Transform.Parent!);
        return scroll.Object.Add<CampaignChestsPresenter>(made =>
            (made._chestCarousel, made._chestsRootGroup, made._chestCollectBadge, made._gameModeSlotId) =
                (carousel, scroll.Content!, badge, new GameModeSlotEnumRef { currentValue = slot }));
    }

    protected override void OnFirstFrame() => _chestCollectBadge?.AddInfoGetter(GetChestCollectBadgeInfo);

    public void Setup()
    {
        lastCampaignChestDataGeneration = Rozaru.Player.Get()?.GetSnapshotGeneration(Subsystem.ActiveGameModes) ?? 0;
        RefreshCampaignChests();
    }

    protected override void Update() => CheckForChanges();

    public int GetChestCollectBadgeInfo()
    {
        CheckForChanges();
        return badgeInfoCounter;
    }

    public void CheckForChanges()
    {
        if (Rozaru.Player.Get()?.HasSnapshotUpdated(Subsystem.ActiveGameModes, ref lastCampaignChestDataGeneration) == true) RefreshCampaignChests();
    }

    public void RefreshCampaignChests()
    {
        var mode = Rozaru.GameModes.Get()?.GetActiveGameMode((GameModeSlotEnum)_gameModeSlotId);
        IList<CampaignChestPresentation> shown = mode?.CampaignChests?.Chests ?? [];
        if (!_campaignChests.Keys.SequenceEqual(shown.Select(static chest => chest.OrderNumber))) RemoveChests();      // else a finger may be on one
        badgeInfoCounter = mode?.HasPendingCampaignChests() == true ? 1 : 0;
        if (mode is null) return;

        foreach (var chest in shown)
            (_campaignChests.GetValueOrDefault(chest.OrderNumber) ?? AddCampaignChest(chest))?.Setup(mode.SlotId, chest, OnChestCollected);
        if (GetMostValidChestToFocus() is { } focus)
        {
            _chestsRootGroup.Object.Get<Row>()?.Rebuild();
            if (_chestCarousel.IsInitialized) _chestCarousel.SetFocusToSlide(focus.Object, false);
            else _chestCarousel.Init(focus.Object);
        }
        _chestCollectBadge?.ForceCheckConditions();
    }

    private void RemoveChests()
    {
        foreach (var chest in _campaignChests.Values)
        {
            chest.Transform.SetParent(null, keepWorld: false);
            chest.Object.Destroy();
        }
        _campaignChests.Clear();
        _chestCarousel.ClearSlides();
    }

    public CampaignChest? AddCampaignChest(CampaignChestPresentation presentation)
    {
        if (_campaignChests.ContainsKey(presentation.OrderNumber))
        {
            EngineConsole.Warning($"Trying to add campaign chest with already existing index {presentation.OrderNumber}");
            return null;
        }
        var chest = CampaignChest.Create(_chestsRootGroup);
        _campaignChests.Add(presentation.OrderNumber, chest);
        _chestCarousel.AddSlide(chest.Object, null, -1);
        return chest;
    }

    public CampaignChest? GetMostValidChestToFocus() =>
        _campaignChests.Values.FirstOrDefault(chest => chest.Status is ChestStatus.Locked or ChestStatus.Unlocked or ChestStatus.WaitingToCollect)
            ?? _campaignChests.Values.LastOrDefault();

    public void OnChestCollected(CampaignChest chest)
    {
        if (GetMostValidChestToFocus() is { } next) _chestCarousel.SetFocusToSlide(next.Object, true);
        _chestCollectBadge?.ForceCheckConditions();
    }
}
