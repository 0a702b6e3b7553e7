namespace Game.Ui;

/// Grows and shrinks a little, for main buttons that wait.
public sealed class BreathingTween : TweenAsset
{
    private const float Most = 1.03f, Half = 0.6f;      // share of the size, seconds

    public override Tween CreateTween(Component target) =>
        tween = target.Transform.ScaleTo(new Vector3(Most, Most, 1), Half).SetEase(Ease.InOutSine).SetLoops(-1, TweenLoop.BackAndForth)
            .SetTime(TweenTime.Unscaled);
}
