namespace Engine.Figures;

using System.Numerics;

/// Makes the motions of a build, as one figure does them in its style.
internal sealed class MotionMaker(BuildText build, FigureText figure, Skeleton skeleton)
{
    private readonly Dictionary<string, string> _style = build.Styles.GetValueOrDefault(figure.Style ?? "", []);
    private readonly Dictionary<string, Dictionary<string, Track>> _tracks = [];

    /// By name. A motion that stands in for another one in the figure's style has that one's name too.
    public Dictionary<string, Motion> Make()
    {
        var motions = new Dictionary<string, Motion>();
        foreach (var text in build.Motions)
        {
            var tracks = _tracks[text.Name] = text.Like is null ? Read(text) : Hold(text, _tracks[text.Like]);
            motions[text.Name] = new Motion(Tell(text, figure), tracks, skeleton);
        }
        foreach (var (name, standIn) in _style) motions[name] = motions[standIn];
        return motions;
    }

    /// The same without the motions themselves.
    public static Dictionary<string, MotionInfo> Tell(BuildText build, FigureText figure)
    {
        var motions = build.Motions.ToDictionary(text => text.Name, text => Tell(text, figure));
        foreach (var (name, standIn) in build.Styles.GetValueOrDefault(figure.Style ?? "", [])) motions[name] = motions[standIn];
        return motions;
    }

    /// <summary>
    /// Strides are written for a height of 150: a stride of 60 becomes 30 for a figure 75 high.
    /// </summary>
    private static MotionInfo Tell(MotionText text, FigureText figure) => new(text.Name, text.Seconds, text.Loop, text.Hit, text.Stride * figure.Height / 150);

    private Dictionary<string, Track> Hold(MotionText text, Dictionary<string, Track> like)
    {
        // Held names are left out first, so Add makes new tracks for them and doesn't touch those
        // shared with the other motion. One key at 0 holds its value throughout. Names are taken
        // as they stand here, so a joint of a pair needs its L or R.
        var tracks = like.Where(track => !text.Hold.Any(held => held.Name == track.Key)).ToDictionary();
        foreach (var held in text.Hold) Add(tracks, text, held.Name, 0, held.Value, Ease.Both);
        return tracks;
    }

    private Dictionary<string, Track> Read(MotionText text)
    {
        var tracks = new Dictionary<string, Track>();
        foreach (var key in text.Keys)
            foreach (var (name, value, _) in key.Values)
                foreach (var joint in build.Pairs.Contains(name) ? (string[])[name + "L", name + "R"] : [name])
                {
                    var ease = key.Ease ?? (text.Loop ? Ease.Flow : Ease.Both);
                    Add(tracks, text, joint, key.At, value, ease);
                    // The other side does the same half a round later: in a motion of 1 second, a
                    // key of legL at 0.2 gives one of legR at 0.7.
                    if (text.Mirror) Add(tracks, text, OtherSide(joint), key.At + text.Seconds / 2, Mirrored(joint, value), ease);
                }
        if (text.From is not null) StartFrom(tracks, text, _tracks.GetValueOrDefault(_style.GetValueOrDefault(text.From, "")) ?? _tracks[text.From]);
        return tracks;
    }

    /// Lets a motion begin in the first pose of another one, and return to it, wherever it says nothing else.
    private void StartFrom(Dictionary<string, Track> tracks, MotionText text, Dictionary<string, Track> other)
    {
        // The list is a copy, because Add puts new names into tracks during the loop.
        foreach (var name in other.Keys.Union(tracks.Keys).ToList())
        {
            var pose = other.TryGetValue(name, out var track) ? track.First : AtRest(name);
            bool moves = tracks.TryGetValue(name, out var own);
            if (own is not { HasStart: true }) Add(tracks, text, name, 0, pose, Ease.Both);
            // With keys at 0.4 and 0.8 in a motion of 1.2 seconds, a joint gets further ones at 0
            // and 1.2. A joint that had none needs no end, as its single key holds, and a loop
            // closes by itself.
            if (moves && !text.Loop && !own!.HasEnd) Add(tracks, text, name, text.Seconds, pose, Ease.Both);
        }
    }

    /// <summary>
    /// Squash and sizes are factors, so zero would flatten or shrink the figure instead of leaving
    /// it at rest.
    /// </summary>
    private Vector3 AtRest(string name)
    {
        if (name == "squash") return Vector3.One;
        return name.EndsWith(".size") ? new Vector3(figure.Joints.Find(joint => joint.Name == name[..^".size".Length])?.Size ?? 1) : Vector3.Zero;
    }

    /// <summary>
    /// The first key of a name creates its track. Lag is looked up without the side, so earL and
    /// earR trail alike.
    /// </summary>
    private void Add(Dictionary<string, Track> tracks, MotionText text, string name, float at, Vector3 value, Ease ease)
    {
        if (!tracks.TryGetValue(name, out var track))
            tracks[name] = track = new Track(text.Seconds, text.Loop, build.Lag.GetValueOrDefault(IsSide(name) ? name[..^1] : name));
        track.Add(new Key(at, value, ease));
    }

    private bool IsSide(string name) => build.Pairs.Contains(name[..^1]);

    private string OtherSide(string name) => IsSide(name) ? name[..^1] + (name[^1] == 'L' ? 'R' : 'L') : name;

    /// A joint of a pair hands its value to the other one; what lies in the middle changes sides itself.
    private Vector3 Mirrored(string name, Vector3 value)
    {
        // Motion mirrors the values of right joints later, so mirroring them here too would undo
        // that.
        if (IsSide(name)) return value;
        return name == "move" ? value with { X = -value.X } : Turns.Mirrored(value);
    }
}
