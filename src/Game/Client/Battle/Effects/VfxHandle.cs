namespace Game.Client;

/// An effect in the hands of whoever started it. What has stopped is lent to others: from then on it is none of the holder's business.
public readonly struct VfxHandle
{
    private readonly RootVfx? _vfx;
    private readonly int _loan;

    private VfxHandle(RootVfx? vfx) => (_vfx, _loan) = (vfx, vfx?.Loan ?? 0);

    public static implicit operator VfxHandle(RootVfx? vfx) => new(vfx);

    /// None once it has stopped.
    public RootVfx? Playing => _vfx.Exists() && _vfx.Loan == _loan && _vfx.IsPlaying() ? _vfx : null;

    public void RunToEnd() => Playing?.RunToEnd();
    public void Stop() => Playing?.Stop();

    public void End(bool instantly)
    {
        if (instantly) Stop();
        else RunToEnd();
    }
}
