/*
 * Builds timers that sit within a line of text. Print and Paint pick the colours and the way
 * labels are made, and Write puts info text, clock and time into a row and wires them to a
 * ClockTimer. The finished timer is then shown and hidden by the same Show and Hide as the
 * free-standing one.
 */
using Engine.Ui;
using Game.Floor;
using Game.Ui;

namespace Game.Meta;

public sealed partial class ClockTimer
{
    private const float PrintedSize = 28;

    /// What happens and when, to be read on birch: "New deals in" and a clock at the right of a line.
    public static ClockTimer Print(UiRect line, Vector2? alignment = null) =>
        Write(line, alignment ?? new Vector2(1, 0.5f), GameKit.Print,
            new ClockTimerStyle { TimerTextColor = Palette.Ink, ShowInfoText = true, InfoTextColor = Palette.SecondText,
                BackgroundImageColor = Color.White.WithAlpha(0) });

    /// The same in white, for coloured ground.
    public static ClockTimer Paint(UiRect line, Vector2? alignment = null, bool showsInfo = false) =>
        Write(line, alignment ?? new Vector2(0, 0.5f), (parent, size, key, _) => GameKit.Text(parent, size, key),
            new ClockTimerStyle { TimerTextColor = Color.White, ShowInfoText = showsInfo, BackgroundImageColor = Color.White.WithAlpha(0) });

    /// <summary>
    /// The label maker is passed in, so ink on birch and white on colour share one layout.
    /// </summary>
    private static ClockTimer Write(UiRect line, Vector2 alignment, Func<Transform, float, LocalizedKey?, bool, LocalizedTextLabel> write,
        ClockTimerStyle style)
    {
        var made = SceneObject.Build("Timer", line, made =>
        {
            ((UiRect)made.Transform).Fill();
            // The ground lets touches through to whatever lies beneath the timer.
            var ground = made.Add<Image>(image => (image.Color, image.TakesHits) = (style.BackgroundImageColor, false));
            made.Add<Row>(row => (row.Spacing, row.Alignment) = (new Vector2(8, 0), alignment));
            // The parts are added in reading order: info, clock, time. The info is two units
            // smaller than the time.
            var info = write(made.Transform, PrintedSize - 2, null, false);
            var (clock, hand) = AddClock(made.Transform);
            clock.Object.Add<LayoutElement>(element => element.Preferred = new Vector2(36, 36));
            var time = write(made.Transform, PrintedSize, null, false);
            (info.Wraps, time.Wraps, info.Object.ActiveSelf) = (false, false, style.ShowInfoText);
            // The bar is the whole object here and _clock is not set. Show and Hide therefore
            // animate the line as one piece instead of clock and bar apart.
            made.Add<ClockTimer>(timer =>
                (timer._timerText, timer._infoText, timer._timerBar, timer._timerBarImage, timer._clockHand, timer._style) =
                    (time, info, (UiRect)made.Transform, ground, hand, style));
        }, isRect: true);
        return made.Get<ClockTimer>()!;
    }
}
