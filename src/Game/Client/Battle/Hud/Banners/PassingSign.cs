using Game.Floor;

namespace Game.Client;

/// Plays the only motion of its puppet as soon as it is seen, and goes back where it came from. A dialog that stops the battle doesn't stop it.
public sealed class PassingSign : Component
{
    private const float TimeToFly = 0.55f;      // seconds

    [Authored] private bool _leaves;      // it plays in the middle, and ends at the place that others come from

    private bool _isOver;

    private static float Speed => MathF.Max(1, Clock.Scale);

    protected override void OnEnabled()
    {
        var puppet = Object.Get<Puppet>()!;
        _isOver = false;
        puppet.Reset();
        (puppet.IsUnscaled, puppet.Speed) = (true, Speed);
        puppet.Play(puppet.Motions!.All.Keys.First(), mix: 0, ended: () => _isOver = true);
    }

    public void Fly(Vector3 place, Vector3 middle)
    {
        Transform.Position = place;
        var there = Transform.LocalPosition;
        if (!_leaves)
        {
            Transform.MoveLocalTo(middle, TimeToFly / Speed).SetEase(Ease.Linear).SetTime(TweenTime.Unscaled);
            return;
        }
        Transform.LocalPosition = middle;
        float length = Object.Get<Puppet>()!.Motions!.All.Values.First().Seconds;
        Tweens.Sequence().AppendPause((length - TimeToFly) / Speed).Append(Transform.MoveLocalTo(there, TimeToFly / Speed).SetEase(Ease.InQuad))
            .SetTime(TweenTime.Unscaled).SetTarget(Transform);
    }

    protected override void LateUpdate()
    {
        if (_isOver) PoolManager.Release(Object);
        else Object.Get<Puppet>()!.Speed = Speed;      // the player may be in a hurry since
    }
}
