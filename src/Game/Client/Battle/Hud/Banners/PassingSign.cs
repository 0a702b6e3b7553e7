namespace Game.Client;

/// Plays the only motion of its puppet as soon as it is seen, and goes back where it came from.
public sealed class PassingSign : Component
{
    private bool _isOver;

    protected override void OnEnabled()
    {
        var puppet = Object.Get<Puppet>()!;
        _isOver = false;
        puppet.Reset();
        puppet.Play(puppet.Motions!.All.Keys.First(), mix: 0, ended: () => _isOver = true);
    }

    protected override void LateUpdate()
    {
        if (_isOver) PoolManager.Release(Object);
    }
}
