/*
 * Moves a value between two ends over time. SetMax and SetMin choose the way through Go, and
 * Update then advances a timer between 0 and 1 and maps it through the ease of that way. Without
 * calls to Update, only a jump changes the value.
 */
using Engine;

namespace Core;

/// A value that goes between its two ends, with an ease for each way.
public sealed partial class AnimatedRange(float min, float max, AnimatedRange.Remapping down, AnimatedRange.Remapping up)
{
    public delegate float Remapping(float t);

    private readonly float _min = min, _max = max;
    private readonly Remapping _remapDown = down, _remapUp = up;
    private float _animatedValue = min, _timer, _animTime = 1;
    /// <summary>
    /// 1 on the way up, -1 on the way down, 0 at rest.
    /// </summary>
    private int _dir;

    public float Value => _animatedValue;
    public float Target => _dir > 0 ? _max : _min;
    public float Progress => _timer;

    /// `animTime` is that of the whole way; 0 jumps.
    public void SetMax(float animTime) => Go(1, animTime);
    public void SetMin(float animTime) => Go(-1, animTime);

    public void Update(float dt)
    {
        if (_dir == 0) return;

        var remap = _dir > 0 ? _remapUp : _remapDown;
        _timer = Maths.Clamp01(_timer + _dir * (dt / _animTime));
        // The exact comparison holds because clamping yields exactly 0 or 1 at the ends.
        if (_timer == (_dir > 0 ? 1 : 0)) _dir = 0;
        _animatedValue = _min + (_max - _min) * remap(_timer);
    }

    private void Go(int dir, float animTime)
    {
        if (animTime <= 0)
        {
            _dir = 0;
            (_timer, _animatedValue) = dir > 0 ? (1, _max) : (0, _min);
        }
        else if (_dir != dir)
        {
            // The timer stays, so turning back at 0.25 takes a quarter of `animTime`.
            _dir = dir;
            _animTime = animTime;
        }
    }
}
