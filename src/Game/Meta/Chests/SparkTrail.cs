using Engine.Ui;

namespace Game.Meta;

/// Sparks that fly the way that a card comes, one after another.
public sealed class SparkTrail : Component
{
    private const float Lag = 0.035f, FadeTime = 0.18f;      // seconds

    [Authored] private Image[] _sparks = [];

    /// `path` begins where they start, and is as the card's parent sees it.
    public void Fly(IReadOnlyList<Vector3> path, float seconds, Ease ease)
    {
        Stop();
        for (int i = 0; i < _sparks.Length; i++)
        {
            var spark = _sparks[i];
            spark.Object.ActiveSelf = true;
            spark.Alpha = 1;
            spark.Transform.LocalPosition = path[0];
            spark.Transform.FollowPath([.. path.Skip(1)], seconds).SetEase(ease).SetDelay(i * Lag).SetTarget(this);
            spark.FadeTo(0, FadeTime).SetDelay(i * Lag + seconds).SetTarget(this);
        }
    }

    public void Stop()
    {
        Tweens.Kill(this);
        foreach (var spark in _sparks) spark.Object.ActiveSelf = false;
    }
}
