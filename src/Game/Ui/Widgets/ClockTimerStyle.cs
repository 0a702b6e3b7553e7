namespace Game.Ui;

/// How a countdown looks.
[Authored]
public sealed class ClockTimerStyle
{
    public enum ETimeStyle { MAX_TWO_TIME_UNITS, THREE_TIME_UNITS, HOURS }

    public Color TimerTextColor = Color.Parse("#006CA1");
    public bool ShowInfoText;
    public Color InfoTextColor = Color.White, BackgroundImageColor = Color.White;
    public ETimeStyle TimeUnits;
}
