namespace Game.Meta;

/// Hops until somebody looks.
public sealed class UnlockTween : TweenAsset
{
    public override Tween CreateTween(Component target) =>
        Engine.Tweens.Sequence().Append(target.Transform.ScaleTo(1.14f, 0.3f).SetEase(Ease.OutBack)).Append(target.Transform.ScaleTo(1, 0.5f).SetEase(Ease.InOutSine)).AppendPause(0.4f)
            .SetLoops(-1).SetTime(TweenTime.Unscaled).SetTarget(target);
}
