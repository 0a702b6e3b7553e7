/*
 * Shows and hides a timer, at once or with a movement, and builds the free-standing kind with a
 * clock before a bar. Whether _clock is set decides the movement: with it, clock and bar move one
 * after the other; without it, the timer moves as a whole. _visible guards both ways, so a
 * repeated call does not start the movement again. Hide ends in Leave, which switches the object
 * off and may give it back to the pool.
 */
using Engine.Ui;
using Game.Floor;
using Game.Ui;

namespace Game.Meta;

public sealed partial class ClockTimer
{
    private const float InfoSize = 22;

    public void Show(bool animated, LocalizedKey? infoText)
    {
        // Null keeps the text that is there. Text and style are renewed even if the timer is
        // already showing.
        if (infoText is not null) _infoText?.SetLocalizationReference(infoText);
        ApplyStyle(_style);
        // Both are asked, as the object may have been switched off without Hide; it then has to
        // appear anew.
        if (_visible && Object.ActiveSelf) return;
        _lastTimeLeft = Unknown;
        if (_clockHand is not null) _clockHand.LocalRotation = Quaternion.Identity;
        if (!animated)
        {
            // An animated Hide leaves these scales at 0, so they must be set back even when
            // nothing moves.
            _timerBar.LocalScale = Vector3.One;
            if (_clock is not null) _clock.LocalScale = Vector3.One;
        }
        else if (_clock is null) Unfold(Rect);
        else
        {
            // The clock pops up from 0 to 0.45 seconds, while the bar unfolds from 0.3 to 0.7.
            _clock.LocalScale = Vector3.Zero;
            _clock.ScaleTo(1, 0.45f).SetEase(Ease.OutBack);
            Unfold(_timerBar);
        }
        Object.ActiveSelf = _visible = true;
    }

    private static void Unfold(UiRect part)
    {
        // Squeezed at once, before the delay, or the full part would be seen for 0.3 seconds. Its
        // height stays, the width alone grows.
        part.LocalScale = new Vector3(0, 1, 1);
        part.ScaleTo(Vector3.One, 0.4f).SetEase(Ease.OutBack).SetDelay(0.3f);
    }

    public void Hide(bool animated, bool returnToPool)
    {
        // A second call ends here, so the object is not released to the pool twice.
        if (!_visible) return;
        (_visible, _lastTimeLeft) = (false, Unknown);
        if (!animated) Leave(returnToPool);
        else if (_clock is not null)
        {
            _timerBar.ScaleTo(new Vector3(0, 1, 1), 0.7f).SetEase(Ease.InOutBack);
            // The bar folds within 0.7 seconds and the clock is done after 1.0, so leaving waits
            // for the clock, the later of the two.
            _clock.ScaleTo(0, 0.7f).SetEase(Ease.InOutBack).SetDelay(0.3f).OnEnd(() => Leave(returnToPool));
        }
        else
        {
            _timerText.FadeTo(0, 0.2f);
            _infoText?.FadeTo(0, 0.2f);
            Rect.SizeTo(Vector2.Zero, 0.3f).OnEnd(() =>
            {
                Leave(returnToPool);
                // Made opaque again once the object is off: nothing flashes up, and the next
                // showing does not begin with invisible text.
                _timerText.Alpha = 1;
                if (_infoText is not null) _infoText.Alpha = 1;
            });
        }
    }

    private void Leave(bool returnToPool)
    {
        Object.ActiveSelf = false;
        if (returnToPool) PoolManager.Release(Object);
    }

    /// <summary>
    /// The hand is a child of the face, so it grows and shrinks with the clock when that is scaled.
    /// </summary>
    private static (Image Clock, UiRect Hand) AddClock(Transform parent)
    {
        var clock = Kit.Picture(parent, "clock-face");
        clock.KeepsAspect = true;
        var hand = Kit.Picture(clock.Transform, "clock-hand");
        hand.KeepsAspect = true;
        return (clock, hand.Rect.Fill());
    }

    /// A picture of a clock and the time beside it, for screens that are built by code. What it counts to may stand above.
    public static ClockTimer Create(Transform parent, float height = 48, bool showsInfo = false)
    {
        var made = SceneObject.Build("Timer", parent, made =>
        {
            var bar = Kit.Picture(made.Transform, "pill");
            bar.Kind = ImageKind.Sliced;
            // The bar is inset by half the clock's size: with height 48 it starts 24 in, beside a
            // clock of 48 by 48.
            bar.Rect.Fill(height / 2, 0, 0, 0);
            var text = GameKit.Text(bar.Transform, TextSize);
            text.Rect.Fill(height / 2, 2, TextMargin, 0);
            (text.Wraps, text.SmallestSize) = (false, 18);
            var (clock, hand) = AddClock(made.Transform);
            clock.Rect.Place(new Vector2(0, 0.5f), Vector2.Zero, new Vector2(height, height));
            made.Add<ClockTimer>(timer =>
            {
                (timer._timerText, timer._timerBar, timer._timerBarImage, timer._clock, timer._clockHand) = (text, bar.Rect, bar, clock.Rect, hand);
                timer._style = new ClockTimerStyle { TimerTextColor = Color.White, ShowInfoText = showsInfo };
                // Without info no label is made, which is why Show and Hide check _infoText for
                // null.
                if (!showsInfo) return;
                timer._infoText = GameKit.Text(made.Transform, InfoSize);
                timer._infoText.Rect.Top(InfoSize + 8, -InfoSize, 0);
                timer._infoText.Wraps = false;
            });
        }, isRect: true);
        ((UiRect)made.Transform).SizeDelta = new Vector2(190, height);
        return made.Get<ClockTimer>()!;
    }
}
