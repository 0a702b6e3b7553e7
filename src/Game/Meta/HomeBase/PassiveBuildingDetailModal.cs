using Engine.Ui;
using Game.Floor;
using Game.Ui;
using Proto.GameData.HomeBase;

namespace Game.Meta;

/// A building that makes heroes better by being there: what it gives now, and what each of its levels gives.
[Dialog("HomeBase/PassiveBuildingDetailModal", TapOutsideToClose = true)]
public sealed class PassiveBuildingDetailModal : BuildingDetailModal
{
    private Image _perkIcon = null!;
    private LocalizedTextLabel _perkAmount = null!, _perkName = null!;
    private UiRect _levels = null!;

    public static PassiveBuildingDetailModal Open() => UIModalService.Open<PassiveBuildingDetailModal>();

    private protected override void BuildBody()
    {
        _heading.SetLocalizationReference(LocalizationEntries.MENU_HOME_GIVES);
        var now = Room("Perk", 108);
        now.Object.Add<Row>(row => (row.Spacing, row.Alignment) = (new Vector2(16, 0), new Vector2(0.5f, 0.5f)));
        _perkIcon = now.AddRect("Picture").Object.Add<Image>(image => (image.TakesHits, image.KeepsAspect) = (false, true));
        _perkIcon.Object.Add<LayoutElement>(element => element.Preferred = new Vector2(92, 92));
        _perkAmount = GameKit.Text(now, 76);
        _perkAmount.Color = Palette.Healing;
        _perkName = GameKit.Print(now, 28);
        (_perkAmount.Wraps, _perkName.Wraps) = (false, false);
        _levels = _body.AddRect("Levels");
        _levels.Object.Add<Column>(column => column.Spacing = new Vector2(0, 8));
    }

    public override void Setup(HomeBaseServerRepository repository, HomeBaseBuilding homeBaseObject)
    {
        base.Setup(repository, homeBaseObject);
        var perk = PerksOf(_currentUpgrade).FirstOrDefault();
        _perkIcon.Transform.Parent!.Object.ActiveSelf = perk is not null;
        if (perk is not null)
        {
            _perkIcon.Sprite = Engine.Assets.LoadNow<Sprite>(perk.Presentation.Icon.Address).Result;
            _perkAmount.SetNonLocalizedText(BuildingBenefits.AmountOf(perk));
            _perkName.SetNonLocalizedText(BuildingBenefits.NameOf(perk));
        }
        foreach (var (level, upgrade) in (homeBaseObject.Config?.Upgrades ?? []).Index()) AddLevel(level, upgrade);
    }

    private void AddLevel(int level, HomeBaseObjectUpgrade upgrade)
    {
        if (PerksOf(upgrade) is not [var perk, ..]) return;
        var row = Row(_levels, 78);
        Badge(row, level + 1, 56).Place(new Vector2(0, 0.5f), new Vector2(16, 2), new Vector2(56, 56));
        PictureIn(row, perk.Presentation.Icon.Address, 44, 88);
        LineIn(row, 28, 146, 150, 4, 0).SetNonLocalizedText($"{BuildingBenefits.AmountOf(perk)} {BuildingBenefits.NameOf(perk)}");
        int ahead = level - _cityElement.UpgradeLevel;
        if (ahead == 1) Note(row, LocalizationEntries.MENU_HOME_NEXT, Color.Parse("#C9315E"));
        else
            Kit.Picture(row, ahead <= 0 ? "check" : "lock").Rect.Place(new Vector2(1, 0.5f), new Vector2(-24, 2), new Vector2(42, 42))
                .Object.Get<Image>()!.KeepsAspect = true;
        if (ahead > 1) row.Object.Get<Image>()!.Color = Color.Parse("#E4DCD2");
    }
}
