namespace Engine.Figures;

/// Parameters, by the names that the game gives them.
public sealed partial class FigurePlayer
{
    private const float SlowestWalk = 8;      // units a second, at the figure's own size

    private string? _returnTo;                // the state after a trigger's motion
    private float? _speed, _progress, _cycleOffset;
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

    /// "speed", in units a second: a standing figure starts to walk, or to run in a fight, and its feet keep up with the ground.
    /// "progress", from 0 to 1: how far the present motion is, whatever the time; until another one plays.
    /// "randomCycleOffset", from 0 to 1: where loops begin, so that a crowd doesn't keep step.
    public void Set(string parameter, float value)
    {
        if (parameter == "speed") _speed = value;
        else if (parameter == "progress") _progress = value;
        else if (parameter == "randomCycleOffset") _cycleOffset = value;
    }

    private void Steer()
    {
        _pace = 1;
        if (_speed is not { } speed || State is not ("Stand" or "Walk" or "CombatStand" or "CombatRun")) return;

        speed /= _size;
        bool moves = speed > SlowestWalk;
        if (State is "Stand" or "Walk") Play(moves ? "Walk" : "Stand");
        else Play(moves ? "CombatRun" : "CombatStand");
        if (moves) _pace = _motion!.Info.PaceAt(speed);
    }
}
