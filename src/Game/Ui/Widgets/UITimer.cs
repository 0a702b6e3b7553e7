/*
 * Builds and runs a round countdown that ends with a callback. Create stacks the discs, the
 * spinner and two labels, and OnCreated hides them. StartCountdown shows them and, after a delay,
 * lets Update take unscaled time off the rest. Whenever the rest, rounded up, reaches a new
 * number, AnimateTimeLeft shows it on one of the two labels by turns.
 */
using Engine.Ui;
using Game.Floor;

namespace Game.Ui;

/// Counts a few seconds down with one big number after another.
public sealed class UITimer : Component
{
    private float _timeLeft;
    private Action? _timesUpCallback;
    private bool _isInCountdown;
    private int _lastDisplayedCount = -1;

    public UiRect Spinner { get; set; } = null!;
    public LocalizedTextLabel TimeLeftText { get; set; } = null!;
    public LocalizedTextLabel TimeLeftText2 { get; set; } = null!;

    public static UITimer Create(Transform parent, float size)
    {
        var made = SceneObject.Build("Timer", parent, made => made.Add<UITimer>(timer =>
        {
            AddDisc(made.Transform, 0, size, Palette.Ink);
            AddDisc(made.Transform, 6, size, Palette.Night);
            AddDisc(made.Transform, 18, size, Palette.NightDark);
            timer.Spinner = made.Transform.AddRect("Spinner").Fill();
            var star = Kit.Picture(timer.Spinner, "star", 0.8f);      // runs round the rim
            star.Rect.Center(new Vector2(0.5f, 1), new Vector2(0, -12), star.Rect.Size);
            timer.TimeLeftText = GameKit.Text(made.Transform, size * 0.6f);
            timer.TimeLeftText2 = GameKit.Text(made.Transform, size * 0.6f);
        }), isRect: true);
        ((UiRect)made.Transform).SizeDelta = new Vector2(size, size);
        return made.Get<UITimer>()!;
    }

    /// <summary>
    /// The radius shrinks with the border so that each disc stays round: size 200 with border 18
    /// leaves a side of 164 and a radius of 82.
    /// </summary>
    private static void AddDisc(Transform timer, float border, float size, Color color) =>
        timer.AddRect("Disc").Fill(border, border, border, border)
            .Object.Add<Image>(image => (image.Color, image.CornerRadius, image.TakesHits) = (color, size / 2 - border, false));

    protected override void OnCreated() => HideTimer(true);

    public void HideTimer(bool hide) => Object.ActiveSelf = TimeLeftText.Object.ActiveSelf = TimeLeftText2.Object.ActiveSelf = !hide;

    public void StartCountdown(int seconds, float delay, Action? timesUpCallback)
    {
        (_timesUpCallback, _timeLeft) = (timesUpCallback, seconds);
        HideTimer(false);
        // The timer is visible at once; the pause holds back only the counting.
        Tweens.Sequence().AppendPause(delay).AppendCall(() => _isInCountdown = true).SetTime(TweenTime.Unscaled).SetTarget(this);
    }

    protected override void Update()
    {
        if (!_isInCountdown) return;
        _timeLeft -= Clock.UnscaledDelta;
        // Rounded up, so 2.3 seconds still show 3, and the end comes when nothing is left.
        int count = Maths.CeilToInt(_timeLeft);
        if (count < 1)
        {
            // Hiding and ending come before the callback, so that a callback which starts another
            // countdown isn't undone.
            HideTimer(true);
            _isInCountdown = false;
            _timesUpCallback?.Invoke();
        }
        else if (count != _lastDisplayedCount)
        {
            // Even and odd numbers use different labels, because a number is still fading when the
            // next one appears.
            AnimateTimeLeft(count, count % 2 == 0 ? TimeLeftText : TimeLeftText2, false);
            _lastDisplayedCount = count;
        }
    }

    public void AnimateTimeLeft(int count, LocalizedTextLabel label, bool isFirstNumber)
    {
        var (digits, length) = StringTools.IntegerToSharedCharArray(count);
        label.SetNonLocalizedText(digits, length);
        // Tweens left from this label's last number would otherwise go on changing the scale and
        // alpha set below.
        StopTweens(label);
        // Puts the new number last among its siblings, after the one that is fading.
        label.Transform.SiblingIndex = int.MaxValue;
        label.Transform.LocalScale = new Vector3(0.4f, 0.4f, 0.4f);
        label.Transform.ScaleTo(1.4f, 1.6f).SetTime(TweenTime.Unscaled);
        label.Alpha = 1;
        // The fade ends after 0.6 + 0.9 = 1.5 seconds, half a second into the next number.
        label.FadeTo(0, 0.9f).SetDelay(0.6f).SetTime(TweenTime.Unscaled);
        // Each number starts a fresh turn of one second from upright, so the star keeps step with
        // the count.
        Tweens.Kill(Spinner);
        Spinner.LocalRotation = Quaternion.Identity;
        Spinner.TurnBy(new Vector3(0, 0, -360), 1).SetEase(Ease.Linear).SetTime(TweenTime.Unscaled);
    }

    private static void StopTweens(LocalizedTextLabel label)
    {
        Tweens.Kill(label);
        Tweens.Kill(label.Transform);
    }

    /// <summary>
    /// Ends the tweens of the labels and the spinner, which would otherwise outlive what they move.
    /// </summary>
    protected override void OnDestroyed()
    {
        StopTweens(TimeLeftText);
        StopTweens(TimeLeftText2);
        Tweens.Kill(Spinner);
    }
}
