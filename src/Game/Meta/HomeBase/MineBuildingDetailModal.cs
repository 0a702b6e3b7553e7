using Engine.Ui;
using Proto.ClientStateSnapshot;
using Proto.Extensions;
using Proto.GameData.HomeBase;

namespace Game.Meta;

/// What a mine has made since the last visit, and how much more it makes.
public sealed class MineBuildingDetailModal : BuildingDetailModal, IApplyRewardHandler
{
    private Image _good = null!;
    private UIProgressBar _bar = null!;
    private LocalizedTextLabel _stored = null!, _fullIn = null!;
    private UiRect _yields = null!;
    private UIGenericButton _collectButton = null!;

    public static MineBuildingDetailModal Open() => UIModalService.Open<MineBuildingDetailModal>("HomeBase/MineBuildingDetailModal");

    public Vector3 RewardWorldPoint => _good.Transform.Position;
    public Vector3 RewardFallbackCollectWorldPoint => new(100, 350, 100);
    public void OnRewardApplyFinished() { }

    private protected override float BodyHeight => 440;

    private protected override void BuildBody()
    {
        _heading.SetLocalizationReference(HomeBaseTexts.ReadyForYou);
        var row = Row(_body, 230);
        _good = PictureIn(row, null, 150, 30);
        _stored = GameKit.Text(row, 44);
        _stored.Rect.Place(new Vector2(0, 0), new Vector2(90, 18), new Vector2(130, 56));
        _bar = UIProgressBar.Create(row);
        ((UiRect)_bar.Transform).Place(new Vector2(0, 1), new Vector2(236, -28), new Vector2(400, 52));
        _fullIn = LineIn(row, 28, 240, 20, 92, 92, isSecond: true);
        _yields = row.AddRect("Yields").Place(new Vector2(0, 0), new Vector2(236, 28), new Vector2(400, 48));
        _collectButton = GameKit.Button<UIGenericButton>(Room("Collect", 130), "reward", LocalizationEntries.UI_COLLECT, OnCollectClick, 50);
        _collectButton.Rect.Center(new Vector2(0.5f, 0.5f), Vector2.Zero, new Vector2(480, 130));
    }

    public override void Setup(HomeBaseServerRepository repository, HomeBaseBuilding homeBaseObject)
    {
        base.Setup(repository, homeBaseObject);
        _collectButton.Interactable = false;
        if (_currentUpgrade?.Mine is { } mine)
            foreach (var yield in mine.Yields) YieldInfoUI.Create(_yields, yield);
        ShowStored();
        Rozaru.Player.Get()!.ForceSubsystemSnapshotRefresh(Subsystem.HomeBaseMetaData, OnSuccessSnapshotRefresh);
    }

    private void OnSuccessSnapshotRefresh()
    {
        if (IsDestroyed) return;
        UpdateAfterSnapshotRefresh();
        ShowStored();
        _collectButton.Interactable = !_cityElement.Storage.IsEmpty();
    }

    private void ShowStored()
    {
        var (mine, stored) = (_currentUpgrade?.Mine, _cityElement.Storage?.GameCurrencies.Sum(stack => stack.Count) ?? 0);
        _good.Sprite = GoodOf(mine?.Yields.FirstOrDefault()?.Yield) is { } good ? Engine.Assets.LoadNow<Sprite>(good.DisplayedSprite.Address).Result : null;
        _stored.SetNonLocalizedText(stored.ToString());
        long most = mine?.Yields.Where(yield => yield.Duration > 0).Sum(yield => yield.Yield.GameCurrencies.Sum(stack => stack.Count) * Math.Max(1, mine.MaxProductionTime / yield.Duration)) ?? 0;
        _bar.SetRange(0, Math.Max(1, Math.Max(most, stored)));
        _bar.SetValue(stored);
    }

    protected override void Update()
    {
        base.Update();
        long left = HomeBaseServerRepository.SecondsLeft(_cityElementMeta?.ProductionTimer);
        _fullIn.SetNonLocalizedText(left > 0 ? $"{HomeBaseTexts.FullIn.GetLocalizedString()} {TimeText(left)}" : "");
    }

    private void OnCollectClick() => _repository.CollectCityElement(_homeBaseObject, this, Close);
}

/// How much of something comes how often.
public sealed class YieldInfoUI : Component
{
    public static YieldInfoUI Create(UiRect parent, ResourcesYield yield)
    {
        var line = parent.AddRect("Yield").Fill();
        BuildingDetailModal.PictureIn(line, yield.Yield.GameCurrencies.Count == 1 ? BuildingDetailModal.GoodOf(yield.Yield)?.DisplayedSprite?.Address : "Kit[gift]", 44, 4);
        var text = BuildingDetailModal.LineIn(line, 28, 60, 0, 0, 0);
        text.SetLocalizationReference(HomeBaseTexts.EveryTime, yield.Yield.GameCurrencies.FirstOrDefault()?.Count ?? 0,
            LocalizationGlobals.ToLocalizedTimeFormat(yield.Duration, out var parts).CopyWithArguments(parts).GetLocalizedString());
        return line.Object.Add<YieldInfoUI>();
    }
}
