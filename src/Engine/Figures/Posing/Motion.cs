/*
 * Binds named tracks to the joints of one skeleton, then plays them into a Pose. The constructor
 * resolves names to joint indices once, so that Show can write straight into the pose's array. A
 * track whose name fits no joint is dropped without a word.
 */
namespace Engine.Figures;

/// One motion of one figure: tracks for joints and their sizes, and for move, turn and squash of the whole figure.
internal sealed class Motion
{
    private readonly Track[] _turns, _sizes;
    private readonly Track? _move, _turn, _squash;

    public readonly MotionInfo Info;

    public Motion(MotionInfo info, Dictionary<string, Track> tracks, Skeleton skeleton)
    {
        Info = info;
        (_move, _turn, _squash) = (tracks.GetValueOrDefault("move"), tracks.GetValueOrDefault("turn"), tracks.GetValueOrDefault("squash"));
        var (turns, sizes) = (new List<Track>(), new List<Track>());
        // Joint 0 is the root, which move, turn and squash drive instead.
        for (int joint = 1; joint < skeleton.Joints.Length; joint++)
        {
            var name = skeleton.Joints[joint].Name;
            // Keys of a pair are written for the left side, so the right joint gets them mirrored.
            if (tracks.TryGetValue(name, out var track)) turns.Add(track.For(joint, skeleton.Joints[joint].Right));
            if (tracks.TryGetValue(name + ".size", out track)) sizes.Add(track.For(joint, false));
        }
        (_turns, _sizes) = ([.. turns], [.. sizes]);
    }

    public void Show(float time, Pose pose)
    {
        // The pose is reused, so joints without a track here would otherwise keep what an earlier
        // motion asked.
        pose.Relax();
        if (_move is not null) pose.Move = _move.At(time);
        if (_turn is not null) pose.Turn = Turns.Quaternion(_turn.At(time));
        if (_squash is not null) pose.Squash = _squash.At(time).X;
        foreach (var track in _turns) pose.Joints[track.Joint].Turn = Turns.Quaternion(track.At(time));
        foreach (var track in _sizes) pose.Joints[track.Joint].Size = track.At(time).X;
    }
}
