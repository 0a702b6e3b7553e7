namespace Engine.Figures;

using System.Numerics;

/// Keeps the lower foot where it stands while a figure walks: the motion alone would let it slide.
internal sealed class Feet(Skeleton skeleton)
{
    private const float LongestHold = 14;      // units at the figure's own size; then the foot slides after all
    private const float Release = 16;          // how fast a lifted foot goes where it will stand next

    private readonly int _left = skeleton.IndexOf("shinL"), _right = skeleton.IndexOf("shinR");
    private Vector3 _standing, _leftOff, _rightOff, _lastPlace, _way;
    private float _ahead, _landed;      // a foot comes down as far before its motion's place as it is left behind in the end
    private int _lower = -1;

    /// `speed` is what the motion is made for, in units a second; who does not move that way may shuffle as he likes.
    public void Step(Matrix4x4[] joints, float speed, float size, float seconds)
    {
        if (_left < 0 || _right < 0) return;
        if (seconds > 0)
        {
            var moved = (joints[0].Translation - _lastPlace) with { Y = 0 } / seconds;
            _lastPlace = joints[0].Translation;
            bool walks = speed > 0 && moved.Length() > speed * 0.5f && moved.Length() < speed * 2;
            int lower = !walks ? -1 : joints[_left].Translation.Y < joints[_right].Translation.Y ? _left : _right;
            _way = walks ? Vector3.Normalize(moved) : default;
            if (lower != _lower) Change(lower, joints, size);
        }
        Hold(ref joints[_left], _lower == _left, ref _leftOff, size, seconds);
        Hold(ref joints[_right], _lower == _right, ref _rightOff, size, seconds);
    }

    private void Change(int lower, Matrix4x4[] joints, float size)
    {
        float left = Vector3.Dot(_lower == _left ? _leftOff : _rightOff, _way);
        _ahead = lower < 0 ? 0 : _lower < 0 ? _ahead : Math.Clamp((_landed - left) / 2, 0, LongestHold * size);
        _lower = lower;
        if (lower < 0) return;

        var off = lower == _left ? _leftOff : _rightOff;
        _landed = Vector3.Dot(off, _way);
        _standing = joints[lower].Translation + off;
    }

    private void Hold(ref Matrix4x4 foot, bool stands, ref Vector3 off, float size, float seconds)
    {
        if (!stands) off = Vector3.Lerp(_way * _ahead, off, MathF.Exp(-Release * seconds));
        else
        {
            off = (_standing - foot.Translation) with { Y = 0 };
            if (off.Length() > LongestHold * size) off *= LongestHold * size / off.Length();
        }
        foot.Translation += off;
    }
}
