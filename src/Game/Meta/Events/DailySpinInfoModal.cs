using Engine.Ui;
using Game.Floor;
using Game.Ui;
using Proto.GameData.DailySpin;

namespace Game.Meta;

/// Every wedge of the wheel with its chance.
[Dialog("DailySpin/DailySpinInfoModal")]
public sealed class DailySpinInfoModal : Modal
{
    private const int Columns = 4;
    private const float RowHeight = 182, Gap = 6;      // logical units

    private UiRect _wheelWedgeProbabilityRoot = null!;

    public static DailySpinInfoModal? Open() => UIModalService.Open<DailySpinInfoModal>();

    protected override void Build()
    {
        var frame = DialogFrame.Build(this, hasCloseButton: true);
        frame.Title.SetLocalizationReference(LocalizationEntries.UI_SPIN_INFO_TITLE);
        frame.AddText(30).SetLocalizationReference(LocalizationEntries.EVENTS_CHANCES);
        _wheelWedgeProbabilityRoot = frame.AddRoom("Wedges", 0);
        _wheelWedgeProbabilityRoot.Object.Add<Grid>(grid =>
            (grid.Columns, grid.Cell, grid.Spacing, grid.Alignment) = (Columns, new Vector2(138, RowHeight), new Vector2(4, Gap), new Vector2(0.5f, 1)));
        frame.Buttons.Object.ActiveSelf = false;
    }

    public void Setup(Wheel wheel)
    {
        int rows = (wheel.Wedges.Count + Columns - 1) / Columns;
        _wheelWedgeProbabilityRoot.Object.Get<LayoutElement>()!.Preferred = new Vector2(-1, rows * (RowHeight + Gap));
        foreach (var wedge in wheel.Wedges) _wheelWedgeProbabilityRoot.AddRect("Wedge").Object.Add<WheelWedgeProbability>().Setup(wedge);
    }
}

/// A reward and how likely it is.
public sealed class WheelWedgeProbability : Component
{
    public void Setup(Wheel.Types.Wedge wedge)
    {
        EventPage.ShowPrize(EventPage.AddCard(Transform, new Vector2(0.5f, 1), new Vector2(0, -70)), wedge.Reward);
        Kit.Print(Transform, $"{wedge.Probability}%", 30).Rect.Bottom(40);
    }
}
