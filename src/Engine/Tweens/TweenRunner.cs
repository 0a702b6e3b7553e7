/*
 * Keeps the started tweens of one host and moves them once a frame, in the Animate phase. Step
 * adds the frame's time to each tween, lets it go there and finishes it at its full length.
 * Killing only marks a tween; the end of Step takes it off the list, so callbacks can kill and
 * start tweens during the loop.
 */
namespace Engine;

/// Steps the tweens of a host.
public sealed class TweenRunner
{
    private readonly List<Tween> _running = [];
    private readonly Host _host = Host.Current;
    private double _fixedBefore;

    public TweenRunner()
    {
        _fixedBefore = FixedTime;
        _host.At(FramePhase.Animate, Step);
    }

    /// <summary>
    /// Whole fixed steps only: time 0.05 with a step of 0.02 gives 0.04.
    /// </summary>
    private double FixedTime => Math.Floor(_host.Clock.Time / _host.Clock.FixedDelta) * _host.Clock.FixedDelta;

    public int Count => _running.Count;
    public int Playing => _running.Count(static tween => !tween.IsPaused);

    internal T Start<T>(T tween) where T : Tween
    {
        _running.Add(tween);
        return tween;
    }

    internal void Resume(Tween tween)
    {
        // A tween killed and restarted before the next clean-up is still listed; twice in the
        // list, it would run at double speed.
        if (!_running.Contains(tween)) _running.Add(tween);
    }

    /// In place, or at their ends with a word.
    public void Kill(object target, bool completes = false)
    {
        // Backwards, so tweens that an end callback starts are not visited.
        for (int i = _running.Count - 1; i >= 0; i--)
        {
            if (_running[i].Target != target || _running[i].IsDone) continue;
            if (completes) _running[i].Complete();
            else _running[i].Kill();
        }
    }

    /// All of them, in place.
    public void KillAll()
    {
        foreach (var tween in _running) tween.Kill();
    }

    private void Step()
    {
        var clock = _host.Clock;
        double fixedNow = FixedTime;
        float fixedStep = (float)(fixedNow - _fixedBefore);
        _fixedBefore = fixedNow;

        int count = _running.Count;      // those that begin now move from the next frame on
        for (int i = 0; i < count; i++)
        {
            var tween = _running[i];
            // A tween put into a sequence was started here too; from then on only the sequence may
            // move it.
            if (tween.IsDone || tween.IsInSequence) continue;
            if (tween.Target is EngineObject { IsDestroyed: true })      // paused ones, too: they would hold its scene for ever
            {
                tween.Kill();
                continue;
            }
            if (tween.IsPaused) continue;
            tween.Elapsed += tween.Time switch { TweenTime.Scaled => clock.Delta, TweenTime.Unscaled => clock.UnscaledDelta, _ => fixedStep };
            try
            {
                tween.GoTo(tween.Elapsed);
                // Endless tweens have an infinite length and don't finish here; one killed by its
                // own move callback doesn't tell its end.
                if (tween.Elapsed >= tween.FullLength && !tween.IsDone) tween.Finish();
            }
            catch (Exception error)
            {
                EngineConsole.Exception(error, $"Tween of {tween.Target}");
                tween.Kill();
            }
        }
        _running.RemoveAll(static tween => tween.IsDone || tween.IsInSequence);
    }
}
