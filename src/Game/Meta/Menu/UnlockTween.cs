using Game.Ui;

namespace Game.Meta;

/// Hops until somebody looks.
public sealed class UnlockTween : TweenAsset
{
    public override Tween CreateTween(Component target)
    {
        var hops = Engine.Tweens.Sequence().Append(target.Transform.ScaleTo(1.14f, 0.3f).SetEase(Ease.OutBack))
            .Append(target.Transform.ScaleTo(1, 0.5f).SetEase(Ease.InOutSine)).AppendPause(0.4f);
        hops.IsPaused = true;
        return hops.SetLoops(-1).SetTime(TweenTime.Unscaled).SetTarget(target);
    }

    /// What is not new rests.
    public static void Setup(TweenTarget? tween, bool isNew)
    {
        if (isNew) tween?.Play();
        else
        {
            tween?.Rewind();
            tween?.Reset();
        }
    }
}
