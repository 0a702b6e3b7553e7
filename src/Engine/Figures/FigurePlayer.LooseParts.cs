namespace Engine.Figures;

using System.Numerics;

/// Parts that came off go their own way, with all that hangs on them.
public sealed partial class FigurePlayer
{
    private LoosePart?[]? _parts;      // by joint
    private Matrix4x4[] _away = [];    // from where each joint would be to where it is

    /// A joint comes off where it is now. None when the figure has no joint of this name.
    public LoosePart? Loosen(string joint)
    {
        int index = Figure.Skeleton.IndexOf(joint);
        if (index < 1) return null;
        if (_parts is null) (_parts, _away) = (new LoosePart?[_joints.Length], new Matrix4x4[_joints.Length]);
        return _parts[index] ??= new LoosePart(joint, Figure.Boxes[index], _joints[index]);
    }

    /// None while the joint is in its place.
    public LoosePart? FindLoose(string joint) => _parts is not null && Figure.Skeleton.IndexOf(joint) is > 0 and var index ? _parts[index] : null;

    /// All parts are back in their places.
    public void Mend() => (_parts, _isPlaced) = (null, false);

    private void PlaceLooseParts(float seconds)
    {
        for (int i = 1; i < _joints.Length; i++)
        {
            int parent = Figure.Skeleton.Joints[i].Parent;
            if (_parts![i] is { } part)
            {
                part.Step(seconds);
                var placed = part.Matrix;
                Matrix4x4.Invert(_joints[i], out var back);
                _away[i] = back * placed;
                _joints[i] = placed;
            }
            else
            {
                _away[i] = parent > 0 ? _away[parent] : Matrix4x4.Identity;
                if (parent > 0 && !_away[parent].IsIdentity) _joints[i] *= _away[i];
            }
        }
    }
}
