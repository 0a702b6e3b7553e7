namespace Engine.Figures;

/// Parameters, by the names that the game gives them.
public sealed partial class FigurePlayer
{
    private const float SlowestWalk = 8;      // units a second, at the figure's own size

    private string? _returnTo;                // the state after a trigger's motion
    private float? _speed, _progress;
    private float _pace = 1, _size = 1;

    /// Plays a motion once, and then what played before. "impact" shakes whatever plays; the others stand in the build's file, under `triggers`.
    public bool Trigger(string name)
    {
        if (name == "impact")
        {
            (_impactTime, _isPlaced) = (0, false);
            return _impactMotion is not null;
        }
        var after = _returnTo ?? State;
        if (Figure.MotionFor(name) is not { } motion || !Play(motion, restart: true)) return false;
        _returnTo = after;
        return true;
    }

    /// "speed", in units a second: a standing figure starts to walk, and its feet keep up with the ground.
    /// "progress", from 0 to 1: how far the present motion is, whatever the time; until another one plays.
    public void Set(string parameter, float value)
    {
        if (parameter == "speed") _speed = value;
        else if (parameter == "progress") _progress = value;
    }

    private void Steer()
    {
        _pace = 1;
        if (_speed is not { } speed || State is not ("Stand" or "Walk")) return;

        speed /= _size;
        Play(speed > SlowestWalk ? "Walk" : "Stand");
        if (State == "Walk") _pace = _motion!.Info.PaceAt(speed);
    }
}
