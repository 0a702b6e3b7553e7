using Engine.Ui;
using Game.Floor;
using Game.Ui;
using Proto.GameData.DailySpin;

namespace Game.Meta;

/// Every wedge of the wheel with its chance.
[Dialog("DailySpin/DailySpinInfoModal")]
public sealed class DailySpinInfoModal : Modal
{
    private UiRect _wheelWedgeProbabilityRoot = null!;

    public static DailySpinInfoModal? Open() => UIModalService.Open<DailySpinInfoModal>();

    protected override void Build()
    {
        var frame = DialogFrame.Build(this, hasCloseButton: true);
        frame.Title.SetLocalizationReference(LocalizationEntries.UI_SPIN_INFO_TITLE);
        frame.AddText(30).SetLocalizationReference(LocalizationEntries.EVENTS_CHANCES);
        _wheelWedgeProbabilityRoot = frame.AddRoom("Wedges", 560);
        _wheelWedgeProbabilityRoot.Object.Add<Grid>(grid =>
            (grid.Columns, grid.Cell, grid.Spacing, grid.Alignment) = (4, new Vector2(138, 182), new Vector2(4, 6), new Vector2(0.5f, 1)));
        frame.Buttons.Object.ActiveSelf = false;
    }

    public void Setup(Wheel wheel)
    {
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
