/*
 * Fills the body of a building dialog with two lists: the perks of the current upgrade in large
 * rows, and below them one row for each level that has perks. BuildBody makes the two empty
 * columns, and Setup adds the rows through AddPerk and AddLevel. The second list compares each
 * level with the one reached, to mark it as done, next or locked.
 */
using Engine.Ui;
using Game.Floor;
using Game.Ui;
using Proto.GameData.HomeBase;
using Proto.GameData.Perks;

namespace Game.Meta;

/// A building that makes heroes better by being there: what it gives now, and what each of its levels gives.
[Dialog("HomeBase/PassiveBuildingDetailModal", TapOutsideToClose = true)]
public sealed class PassiveBuildingDetailModal : BuildingDetailModal
{
    private const float PerkWidth = 146, PerksWidth = 438;      // logical units, of several in one row

    private UiRect _perks = null!, _levels = null!;

    public static PassiveBuildingDetailModal Open() => UIModalService.Open<PassiveBuildingDetailModal>();

    private protected override void BuildBody()
    {
        _heading.SetLocalizationReference(LocalizationEntries.MENU_HOME_GIVES);
        _perks = _body.AddRect("Perks");
        _perks.Object.Add<Column>();
        _levels = _body.AddRect("Levels");
        _levels.Object.Add<Column>(column => column.Spacing = new Vector2(0, 8));
    }

    /// <summary>
    /// The rows are made from _currentUpgrade and _cityElement, so base.Setup comes first. Rows are
    /// only added here and none removed, so a dialog is set up once.
    /// </summary>
    public override void Setup(HomeBaseServerRepository repository, HomeBaseBuilding homeBaseObject)
    {
        base.Setup(repository, homeBaseObject);
        foreach (var perk in PerksOf(_currentUpgrade)) AddPerk(perk);
        // Index counts from 0, as UpgradeLevel does; only the badge adds 1. Without a Config the
        // list is empty and no level is shown.
        foreach (var (level, upgrade) in (homeBaseObject.Config?.Upgrades ?? []).Index()) AddLevel(level, upgrade);
    }

    private void AddPerk(Perk perk)
    {
        var row = Room(_perks, "Perk", 108);
        row.Object.Add<Row>(made => (made.Spacing, made.Alignment) = (new Vector2(16, 0), new Vector2(0.5f, 0.5f)));
        var icon = row.AddRect("Picture").Object.Add<Image>(image => (image.TakesHits, image.KeepsAspect) = (false, true));
        icon.Sprite = Engine.Assets.LoadNow<Sprite>(perk.Presentation?.Icon?.Address ?? "Kit[star]").Result;
        icon.Object.Add<LayoutElement>(element => element.Preferred = new Vector2(92, 92));
        var amount = GameKit.Text(row, 76);
        amount.Color = Palette.Healing;
        amount.SetNonLocalizedText(BuildingBenefits.AmountOf(perk));
        var name = GameKit.Print(row, 28);
        name.SetNonLocalizedText(BuildingBenefits.NameOf(perk));
        (amount.Wraps, name.Wraps) = (false, false);
    }

    private void AddLevel(int level, HomeBaseObjectUpgrade upgrade)
    {
        var perks = PerksOf(upgrade);
        if (perks.Count == 0) return;
        var row = Row(_levels, 78);
        Badge(row, level + 1, 56).Place(new Vector2(0, 0.5f), new Vector2(16, 2), new Vector2(56, 56));
        foreach (var (i, perk) in perks.Index())
        {
            // Up to three perks stand 146 apart, at 88, 234 and 380. More of them share the 438
            // units: four stand 109.5 apart, the last at 416.5.
            float left = 88 + i * MathF.Min(PerkWidth, PerksWidth / perks.Count);
            PictureIn(row, perk.Presentation?.Icon?.Address ?? "Kit[star]", 44, left);
            string amount = BuildingBenefits.AmountOf(perk);      // their names stand above
            // A perk that is alone in its row has room for its name as well; several show just
            // their amounts.
            LineIn(row, 28, left + (perks.Count > 1 ? 50 : 58), 150, 4, 0)
                .SetNonLocalizedText(perks.Count > 1 ? amount : $"{amount} {BuildingBenefits.NameOf(perk)}");
        }
        // With UpgradeLevel 1, index 1 gives 0 and a check, index 2 gives 1 and the note for the
        // next level, and index 3 gives 2, a lock and a duller row.
        int ahead = level - _cityElement.UpgradeLevel;
        if (ahead == 1) Note(row, LocalizationEntries.MENU_HOME_NEXT, Color.Parse("#C9315E"));
        else
            Kit.Picture(row, ahead <= 0 ? "check" : "lock").Rect.Place(new Vector2(1, 0.5f), new Vector2(-24, 2), new Vector2(42, 42))
                .Object.Get<Image>()!.KeepsAspect = true;
        if (ahead > 1) row.Object.Get<Image>()!.Color = Color.Parse("#E4DCD2");
    }
}
