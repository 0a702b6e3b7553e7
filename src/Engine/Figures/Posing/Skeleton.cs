namespace Engine.Figures;

using System.Numerics;

internal sealed record Joint(string Name, int Parent, Vector3 At, Quaternion Turn, Vector3 Tip, bool Right, JointText Text);

/// The tree of joints of a figure, parents first. The first is the root, the whole figure.
internal sealed class Skeleton
{
    public readonly Joint[] Joints;
    public readonly JointPose[] Rest;

    private readonly float _height;

    public Skeleton(FigureText figure)
    {
        _height = figure.Height;
        var joints = new List<Joint> { new("root", -1, default, Quaternion.Identity, default, false, new JointText()) };
        foreach (var text in figure.Joints)
            foreach (var side in text.Sides)
            {
                // A pair hangs on another pair, left on left, or on one joint in the middle.
                int parent = Math.Max(joints.FindIndex(joint => joint.Name == text.In + side), joints.FindIndex(joint => joint.Name == text.In));
                joints.Add(side == "R"
                    ? new Joint(text.Name + side, parent, Mirrored(text.At), Turns.Quaternion(Turns.Mirrored(text.Turn)), Mirrored(text.Tip), true, text)
                    : new Joint(text.Name + side, parent, text.At, Turns.Quaternion(text.Turn), text.Tip, false, text));
            }
        Joints = [.. joints];
        Rest = Array.ConvertAll(Joints, joint => new JointPose { Turn = Quaternion.Identity, Size = joint.Text.Size });
    }

    public int IndexOf(string name) => Array.FindIndex(Joints, joint => joint.Name == name);

    private static Vector3 Mirrored(Vector3 place) => place with { X = -place.X };

    /// Where every joint is in a pose: the matrices that the shader takes.
    public void Place(Pose pose, in Matrix4x4 place, Matrix4x4[] placed)
    {
        float width = 1 / MathF.Sqrt(MathF.Max(0.1f, pose.Squash));
        var stand = Matrix4x4.CreateFromQuaternion(pose.Turn);
        stand.Translation = pose.Move * (_height / 150);
        placed[0] = Matrix4x4.CreateScale(width, pose.Squash, width) * stand * place;

        for (int i = 1; i < placed.Length; i++)
        {
            var joint = Joints[i];
            ref var asked = ref pose.Joints[i];
            float size = MathF.Max(0.001f, asked.Size);      // 0 would leave no normals
            var own = Matrix4x4.CreateFromQuaternion(Quaternion.Concatenate(asked.Turn, joint.Turn));
            if (size != 1) own *= size;
            (own.M44, own.Translation) = (1, joint.At);
            placed[i] = own * placed[joint.Parent];
            if (joint.Text.Level > 0) placed[i] = Levelled(placed[i], Quaternion.Concatenate(joint.Turn, asked.Turn), placed[0], joint.Text.Level);
        }
    }

    /// Shields and lanterns keep the tilt they have at rest, whatever the arm does.
    private static Matrix4x4 Levelled(in Matrix4x4 joint, Quaternion rest, in Matrix4x4 root, float level)
    {
        Matrix4x4.Decompose(joint, out var size, out var turn, out var place);
        Matrix4x4.Decompose(root, out _, out var rootTurn, out _);
        var levelled = Matrix4x4.CreateFromQuaternion(Quaternion.Slerp(turn, Quaternion.Concatenate(rest, rootTurn), level));
        return Matrix4x4.CreateScale(size) * levelled * Matrix4x4.CreateTranslation(place);
    }
}
