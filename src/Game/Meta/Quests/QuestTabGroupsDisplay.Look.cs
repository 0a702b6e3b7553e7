namespace Game.Meta;

public sealed partial class QuestTabGroupsDisplay
{
    private UiRect _tabRoot = null!;
    private ClockTimer _timer = null!;
    private QuestDisplayPool _questDisplayPool = null!;
    private UITotalizer _uiTotalizer = null!;

    /// `strip` takes the tabs, `line` the countdown.
    public static QuestTabGroupsDisplay Create(UiRect strip, UiRect line, UITotalizer totalizer) => strip.Object.Add<QuestTabGroupsDisplay>(made =>
    {
        (made._tabRoot, made._timer, made._uiTotalizer) = (strip, ClockTimer.Print(line), totalizer);
        made._questDisplayPool = strip.Object.Add<QuestDisplayPool>();
    });
}
