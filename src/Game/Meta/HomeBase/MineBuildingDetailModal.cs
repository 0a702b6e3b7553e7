/*
 * The dialog of a mine: stored goods, a fill bar with a countdown, what it yields, and what the
 * next level would yield. BuildBody lays out the empty parts and Setup fills them for one
 * building, then asks the player for a fresh snapshot. Refresh shows the stored goods again and
 * decides whether they can be collected, while Update only keeps the countdown going. YieldInfoUI
 * makes one line per yield and lends its wording to the preview of the next level.
 */
using Engine.Ui;
using Game.Floor;
using Game.Ui;
using Proto.ClientStateSnapshot;
using Proto.Extensions;
using Proto.GameData.HomeBase;

namespace Game.Meta;

/// What a mine has made since the last visit, and how much more it makes.
[Dialog("HomeBase/MineBuildingDetailModal", TapOutsideToClose = true)]
public sealed class MineBuildingDetailModal : BuildingDetailModal, IApplyRewardHandler
{
    private const float CardScale = 1.4f, RowHeight = 234, YieldHeight = 46, Gap = 4;

    private ProductContentArea _cards = null!;
    private Image _empty = null!;
    private UIProgressBar _bar = null!;
    private LocalizedTextLabel _fullIn = null!, _nextText = null!;
    private UiRect _yields = null!;
    private UIGenericButton _collectButton = null!;
    /// <summary>
    /// The seconds last written to the clock line, so that its text is built only when the number
    /// changes. ShowStored sets it back to -1 to have the line written again.
    /// </summary>
    private long _shownLeft = -1;

    public static MineBuildingDetailModal Open() => UIModalService.Open<MineBuildingDetailModal>();

    /// <summary>
    /// Where a collected reward starts from: the cards in this dialog, or the building itself as
    /// the fallback.
    /// </summary>
    public Vector3 RewardWorldPoint => _cards.Transform.Position;
    public Vector3 RewardFallbackCollectWorldPoint => _homeBaseObject.RewardFallbackCollectWorldPoint;

    private protected override void BuildBody()
    {
        var row = Row(_body, RowHeight);
        var slot = row.AddRect("CardSlot").Place(new Vector2(0, 0.5f), new Vector2(20, 2), new Vector2(190, 200));
        var well = Kit.Picture(slot, "well");
        (well.Kind, _empty) = (ImageKind.Sliced, well);
        well.Rect.Fill(10, 14, 10, 14);
        well.Transform.AddRect("Good").Fill(34, 34, 34, 34)
            .Object.Add<Image>(image => (image.TakesHits, image.KeepsAspect, image.Color) = (false, true, Color.White.WithAlpha(0.35f)));
        _cards = ProductContentArea.CreateFitting(slot.AddRect("Cards").Center(new Vector2(0.5f, 0.5f), Vector2.Zero, slot.Size), HomeBaseCards.Size, 6,
            largest: CardScale);

        _bar = UIProgressBar.Create(row);
        ((UiRect)_bar.Transform).Place(new Vector2(0, 1), new Vector2(232, -34), new Vector2(412, 52));
        var clock = Kit.Picture(row, "clock");
        clock.KeepsAspect = true;
        clock.Rect.Place(new Vector2(0, 1), new Vector2(238, -100), new Vector2(40, 40));
        _fullIn = LineIn(row, 28, 290, 16, 88, 94);
        _yields = row.AddRect("Yields").Place(new Vector2(0, 0), new Vector2(232, 30), new Vector2(412, YieldHeight));
        _yields.Object.Add<Column>(column => column.Spacing = new Vector2(0, Gap));

        _collectButton = GameKit.Button<UIGenericButton>(Room("Collect", 148), "reward", LocalizationEntries.UI_COLLECT, OnCollectClick, 54);
        _collectButton.Rect.Center(new Vector2(0.5f, 0.5f), Vector2.Zero, new Vector2(500, 134));
        Adorn(_collectButton, "loot-bag", 62);
        _nextText = GameKit.Print(Room("Next", 44), 28, isSecond: true);
        _nextText.Wraps = false;
    }

    public override void Setup(HomeBaseServerRepository repository, HomeBaseBuilding homeBaseObject)
    {
        base.Setup(repository, homeBaseObject);
        // Stays locked until Refresh has looked at the storage, so nobody collects on the strength
        // of what was known before.
        _collectButton.Interactable = false;
        foreach (var yield in _currentUpgrade?.Mine?.Yields ?? []) YieldInfoUI.Create(_yields, yield, YieldHeight);
        // The layout has room for one line; each further one adds 50. Three lines make `more` 100,
        // so the list becomes 146 high and the row 334. With no line at all the maximum keeps it
        // at 0 instead of -50.
        float more = Math.Max(0, _yields.Children.Count - 1) * (YieldHeight + Gap);
        _yields.SizeDelta = new Vector2(_yields.SizeDelta.X, YieldHeight + more);
        _yields.Parent!.Object.Get<LayoutElement>()!.Preferred = new Vector2(-1, RowHeight + more);
        _fullIn.Rect.OffsetMin += new Vector2(0, more);      // it stays below the bar
        ShowNextLevel();
        ShowStored();
        Rozaru.Player.Get()!.ForceSubsystemSnapshotRefresh(Subsystem.HomeBaseMetaData, null);
    }

    private void ShowNextLevel()
    {
        var yields = NextUpgrade?.Mine?.Yields;
        // Hides the whole room around the text, not just the text, so no gap remains when there is
        // no next level or it yields nothing.
        _nextText.Transform.Parent!.Object.ActiveSelf = yields?.Count > 0;
        if (yields is not { Count: > 0 }) return;
        // UpgradeLevel counts from 0 while players count from 1, so the level after UpgradeLevel 0
        // is called 2.
        string level = LocalizationEntries.MENU_HOME_LEVEL_MAKES.CopyWithArguments(_cityElement.UpgradeLevel + 2).GetLocalizedString();
        var made = yields.Select(yield => $"{GoodOf(yield.Yield)?.TextIconAddress} <color=#251736>{YieldInfoUI.TextOf(yield)}</color>");
        _nextText.SetNonLocalizedText($"{level} {string.Join("  ", made)}");
    }

    private protected override void Refresh()
    {
        base.Refresh();
        ShowStored();
        _collectButton.Interactable = !_cityElement.Storage.IsEmpty();
    }

    private void ShowStored()
    {
        var (mine, stored) = (_currentUpgrade?.Mine, _cityElement.Storage?.GameCurrencies.Sum(stack => stack.Count) ?? 0);
        // Fill gives 0 when there are no cards to show; then the faint picture and the "in the
        // works" heading take their place.
        _empty.Object.ActiveSelf = _cards.Fill(_cityElement.Storage, null, HomeBaseCards.Stored) == 0;
        _heading.SetLocalizationReference(_empty.Object.ActiveSelf ? LocalizationEntries.MENU_HOME_IN_THE_WORKS : LocalizationEntries.MENU_HOME_READY);
        if (GoodOf(mine?.Yields.FirstOrDefault()?.Yield) is { } good)
            _empty.Transform.Children[0].Object.Get<Image>()!.Sprite = Engine.Assets.LoadNow<Sprite>(good.DisplayedSprite.Address).Result;
        // What the mine can hold: for each yield, its amount times the whole rounds that fit into
        // MaxProductionTime. 5 every 60 with a maximum of 3600 make 5 * 60 = 300. A round longer
        // than the maximum still counts once, and a duration of 0 is left out, as it would divide
        // by zero.
        long most = mine?.Yields.Where(yield => yield.Duration > 0)
            .Sum(yield => yield.Yield.GameCurrencies.Sum(stack => stack.Count) * Math.Max(1, mine.MaxProductionTime / yield.Duration)) ?? 0;
        // Never an empty range, even with nothing stored and nothing made; and if more is stored
        // than was reckoned, the bar stretches to hold it.
        _bar.SetRange(0, Math.Max(1, Math.Max(most, stored)));
        _bar.SetValue(stored);
        _shownLeft = -1;
    }

    protected override void Update()
    {
        base.Update();
        long left = HomeBaseServerRepository.SecondsLeft(_cityElementMeta?.ProductionTimer);
        if (left == _shownLeft) return;
        _shownLeft = left;
        // Once no seconds are left the line says that the mine is full, without a time.
        _fullIn.SetNonLocalizedText(left > 0
            ? $"<color=#7A5238>{LocalizationEntries.MENU_HOME_FULL_IN.GetLocalizedString()}</color> {TimeText(left)}"
            : LocalizationEntries.MENU_HOME_FULL.GetLocalizedString());
    }

    /// <summary>
    /// The dialog passes itself along as the reward handler, and its Close as the callback.
    /// </summary>
    private void OnCollectClick() => _repository.CollectCityElement(_homeBaseObject, this, Close);
}

/// How much of something comes how often.
public sealed class YieldInfoUI : Component
{
    /// <summary>
    /// Counts the first currency of the yield, or 0 if it has none: 5 of it give "x5/" followed by
    /// the time.
    /// </summary>
    public static string TextOf(ResourcesYield yield) => $"x{yield.Yield.GameCurrencies.FirstOrDefault()?.Count ?? 0}/{HomeBaseTexts.TimeOf(yield.Duration)}";

    public static YieldInfoUI Create(UiRect parent, ResourcesYield yield, float height)
    {
        var line = BuildingDetailModal.Room(parent, "Yield", height);
        // Only a yield of exactly one currency can be shown by its own picture; none or several
        // get the gift.
        BuildingDetailModal.PictureIn(line,
            yield.Yield.GameCurrencies.Count == 1 ? BuildingDetailModal.GoodOf(yield.Yield)?.DisplayedSprite?.Address : "Kit[gift]", 44, 4);
        BuildingDetailModal.LineIn(line, 28, 58, 0, 0, 0)
            .SetNonLocalizedText(TextOf(yield));
        return line.Object.Add<YieldInfoUI>();
    }
}
