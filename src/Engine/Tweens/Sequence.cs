namespace Engine;

/// Tweens, pauses and callbacks after and beside one another. It is a tween itself, so it can loop, carry an ease and stand in another.
public sealed class Sequence : Tween
{
    private const float NotBegun = -1;

    private readonly List<(float At, Tween? Tween, Action? Call)> _items = [];      // by time, and then as they came
    private float _lastStart, _at = NotBegun;

    internal Sequence() : base(0) => SetEase(Ease.Linear);

    /// After everything so far.
    public Sequence Append(Tween tween) => Insert(Seconds, tween);

    /// Beside what was appended last.
    public Sequence Join(Tween tween) => Insert(_lastStart, tween);

    public Sequence Insert(float at, Tween tween)
    {
        if (float.IsInfinity(tween.FullLength)) throw new ArgumentException("A tween without an end has no place in a sequence.", nameof(tween));
        tween.IsInSequence = true;
        Put(at, tween, null);
        _lastStart = at;
        Seconds = MathF.Max(Seconds, at + tween.FullLength);
        return this;
    }

    public Sequence AppendPause(float seconds)
    {
        _lastStart = Seconds;
        Seconds += seconds;
        return this;
    }

    public Sequence AppendCall(Action call) => InsertCall(Seconds, call);

    public Sequence InsertCall(float at, Action call)
    {
        Put(at, null, call);
        Seconds = MathF.Max(Seconds, at);
        return this;
    }

    private void Put(float at, Tween? tween, Action? call)
    {
        int place = _items.Count;
        while (place > 0 && _items[place - 1].At > at) place--;
        _items.Insert(place, (at, tween, call));
    }

    protected override void Move(float share)
    {
        float from = _at, to = _at = share * Seconds;
        if (to >= from)
        {
            for (int i = 0; i < _items.Count; i++)
            {
                var (at, tween, call) = _items[i];
                if (at > to) break;
                if (call is not null && at > from) call.Tell();
                if (tween is null || from >= at + tween.FullLength) continue;      // there is none, or it is at its end
                float end = at + tween.FullLength;
                tween.GoTo(MathF.Min(to, end) - at);
                if (to >= end) tween.TellEnd();
            }
        }
        else
        {
            for (int i = _items.Count - 1; i >= 0; i--)
                if (_items[i] is (var at, { } tween, _) && at < from && to <= at + tween.FullLength) tween.GoTo(MathF.Max(0, to - at));
            if (to <= 0) _at = NotBegun;
        }
    }

    protected override void EndLoop(bool isForward)
    {
        if (LoopKind == TweenLoop.BackAndForth)
        {
            bool isUpwards = (Loop & 1) == 0;
            if (isUpwards == isForward) Move(1);
            else if (_at != NotBegun) Move(0);
        }
        else if (isForward)
        {
            Move(1);
            GoBackInside();
        }
        else
        {
            foreach (var (_, tween, _) in _items) tween?.GoTo(tween.FullLength);
            _at = Seconds;
        }
    }

    internal override void GoBack()
    {
        if (_at == NotBegun) _at = 0;      // no call is made on the way
        base.GoBack();
        GoBackInside();
    }

    /// All calls will be made again.
    private void GoBackInside()
    {
        for (int i = _items.Count - 1; i >= 0; i--) _items[i].Tween?.GoBack();
        _at = NotBegun;
    }
}
