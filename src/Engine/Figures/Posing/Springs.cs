namespace Engine.Figures;

using System.Numerics;

/// Swings loose parts: capes, ears, braids. A weight on a spring hangs at each tip, and the joint turns towards it.
internal sealed class Springs
{
    private const int Steps = 4;                  // a frame; stiff springs need small ones
    private const float LongestStep = 0.05f;      // seconds
    private const float LongestWay = 3;           // heights of the figure in one frame: farther is a jump to another place

    private readonly Skeleton _skeleton;
    private readonly float _height;
    private readonly bool[] _swings;              // is loose, or hangs on something loose
    private readonly Vector3[] _weights, _speeds;
    private readonly Matrix4x4[] _turns;
    private Vector3 _lastPlace;
    private bool _isHanging;

    public Springs(Skeleton skeleton, float height)
    {
        (_skeleton, _height) = (skeleton, height);
        int count = skeleton.Joints.Length;
        (_swings, _weights, _speeds, _turns) = (new bool[count], new Vector3[count], new Vector3[count], new Matrix4x4[count]);
        for (int i = 1; i < count; i++) _swings[i] = skeleton.Joints[i].Text.Loose > 0 || _swings[skeleton.Joints[i].Parent];
    }

    public void Step(Matrix4x4[] joints, float size, float seconds)
    {
        // "Not near" rather than "far": of a place that is no number neither is true, and its parts would be lost for good.
        if (!(Vector3.Distance(_lastPlace, joints[0].Translation) <= LongestWay * _height * size)) _isHanging = false;
        _lastPlace = joints[0].Translation;
        seconds = MathF.Min(seconds, LongestStep);

        // Whatever a joint swings by, its children swing by too.
        for (int i = 1; i < joints.Length; i++)
        {
            if (!_swings[i]) continue;
            var joint = _skeleton.Joints[i];
            bool hangs = _swings[joint.Parent];
            var swung = hangs ? joints[i] * _turns[joint.Parent] : joints[i];
            if (joint.Text.Loose == 0) _turns[i] = _turns[joint.Parent];
            else
            {
                var turn = Swing(i, joint, swung, seconds);
                _turns[i] = hangs ? _turns[joint.Parent] * turn : turn;
            }
            joints[i] *= _turns[i];
        }
        _isHanging = true;
    }

    private Matrix4x4 Swing(int index, Joint joint, in Matrix4x4 place, float seconds)
    {
        var rest = Vector3.Transform(joint.Tip, place);
        ref var weight = ref _weights[index];
        ref var speed = ref _speeds[index];
        if (!_isHanging) (weight, speed) = (rest, default);

        float stiffness = 26 * (1.05f - joint.Text.Loose);
        for (int i = 0; i < Steps; i++)
        {
            speed += ((rest - weight) * stiffness * stiffness - speed * stiffness * 0.55f) * seconds / Steps;
            weight += speed * seconds / Steps;
        }
        var at = place.Translation;
        var turn = Turns.Between(rest - at, weight - at, joint.Text.Limit);
        turn.Translation = at - Vector3.TransformNormal(at, turn);
        return turn;
    }
}
