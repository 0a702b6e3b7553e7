namespace Engine.Figures;

using System.Numerics;

internal struct JointPose
{
    public Quaternion Turn;
    public float Size;
}

/// What is asked of a figure at one moment. Kept and filled anew in every frame.
internal sealed class Pose(Skeleton skeleton)
{
    public Vector3 Move;      // made for a height of 150
    public Quaternion Turn = Quaternion.Identity;
    public float Squash = 1;
    public readonly JointPose[] Joints = [.. skeleton.Rest];

    public void Relax()
    {
        (Move, Turn, Squash) = (default, Quaternion.Identity, 1);
        skeleton.Rest.CopyTo(Joints, 0);
    }

    public void CopyTo(Pose other)
    {
        (other.Move, other.Turn, other.Squash) = (Move, Turn, Squash);
        Joints.CopyTo(other.Joints, 0);
    }

    /// The share of the way that is still to go from another pose to this one.
    public void FadeFrom(Pose other, float share)
    {
        Move = Vector3.Lerp(Move, other.Move, share);
        Turn = Quaternion.Lerp(Turn, other.Turn, share);
        Squash = float.Lerp(Squash, other.Squash, share);
        for (int i = 0; i < Joints.Length; i++)
        {
            ref var joint = ref Joints[i];
            joint.Turn = Quaternion.Lerp(joint.Turn, other.Joints[i].Turn, share);
            joint.Size = float.Lerp(joint.Size, other.Joints[i].Size, share);
        }
    }

    /// Does what another pose asks for on top of this one.
    public void Add(Pose other, float weight)
    {
        Move += other.Move * weight;
        Turn = Quaternion.Concatenate(Turn, Quaternion.Lerp(Quaternion.Identity, other.Turn, weight));
        Squash *= float.Lerp(1, other.Squash, weight);
        for (int i = 0; i < Joints.Length; i++)
            if (!other.Joints[i].Turn.IsIdentity)
                Joints[i].Turn = Quaternion.Concatenate(Joints[i].Turn, Quaternion.Lerp(Quaternion.Identity, other.Joints[i].Turn, weight));
    }
}
