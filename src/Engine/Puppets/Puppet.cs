using Engine.Ui;

namespace Engine;

/// Moves the parts of a flat figure: banners, chests, signs. Its parts are the objects below it; pictures and texts on them go along.
public sealed class Puppet : Component
{
    private sealed class Part(Transform transform)
    {
        public readonly Transform Transform = transform;
        public readonly Vector3 Place = transform.LocalPosition, Size = transform.LocalScale;
        public readonly float Turn = transform.LocalAngles.Z;
        public Vector3 Move, Scale;
        public float Angle, Alpha;
        public bool IsMoved;
    }

    private sealed class Track
    {
        public PuppetMotion? Now, Before;
        public string Name = "";
        public float Time, TimeBefore, Mix, MixLength, Pause, Speed = 1;
        public bool IsOver, Loops;
        public Action? Ended;
        public readonly Queue<(string Name, float Mix, Action? Ended, float Pause)> Next = new();
    }

    private readonly Dictionary<string, Part?> _parts = [];
    private readonly List<Part> _moved = [];
    private readonly HashSet<Transform> _covers = [];      // and the parts below them
    private readonly List<Track> _tracks = [];

    public PuppetMotions? Motions { get; set; }
    public float Speed { get; set; } = 1;
    public bool IsUnscaled { get; set; }

    /// A motion passes one of its events: track and name.
    public event Action<int, string>? Happened;

    /// All parts are where the motions want them: the last chance to move one.
    public event Action? Posed;

    /// Takes the place of what the track plays. Higher tracks have the last word on the parts they move. Whether it goes on and on is the motion's own matter,
    /// unless said here.
    public void Play(string motion, int track = 0, float mix = 0.15f, Action? ended = null, bool? loops = null)
    {
        var on = TrackAt(track);
        on.Next.Clear();
        Begin(on, motion, mix, ended);
        if (loops is { } asked) on.Loops = asked;
        if (mix > 0 || on.Now is not { } begun) return;
        Pose(begun, 0, 1);      // who has only just appeared is drawn before the next update, and would lie there as authored
        ShowMoved();
    }

    /// After what the track plays now, and so many seconds more; a loop ends with its round.
    public void Queue(string motion, int track = 0, float mix = 0.15f, Action? ended = null, float pause = 0)
    {
        var on = TrackAt(track);
        if (on.Now is null && pause <= 0) Begin(on, motion, mix, ended);
        else on.Next.Enqueue((motion, mix, ended, pause));
    }

    /// Of one track, on top of the puppet's own speed.
    public void SetSpeed(float speed, int track = 0) => TrackAt(track).Speed = speed;

    /// The area of the child called "bounds", or else of all that is drawn, in the puppet's space.
    public Rect Bounds
    {
        get
        {
            var (min, max) = (Vector2.One * float.MaxValue, Vector2.One * float.MinValue);
            if (Transform.Find("bounds") is UiRect bounds) Include(bounds, bounds.Area, ref min, ref max);
            else
            {
                foreach (var graphic in Object.GetAllInChildren<Graphic>()) Include(graphic.Rect, graphic.Rect.Area, ref min, ref max);
                foreach (var renderer in Object.GetAllInChildren<SpriteRenderer>()) Include(renderer.Transform, renderer.Area, ref min, ref max);
            }
            return min.X > max.X ? default : new Rect(min, max - min);
        }
    }

    private void Include(Transform part, Rect area, ref Vector2 min, ref Vector2 max)
    {
        for (int corner = 0; corner < 4; corner++)
        {
            var place = Transform.PointToLocal(part.PointToWorld(new Vector3(corner % 2 == 0 ? area.X : area.XMax, corner < 2 ? area.Y : area.YMax, 0)));
            (min, max) = (new Vector2(MathF.Min(min.X, place.X), MathF.Min(min.Y, place.Y)), new Vector2(MathF.Max(max.X, place.X), MathF.Max(max.Y, place.Y)));
        }
    }

    public void Stop(int track = 0)
    {
        var on = TrackAt(track);
        (on.Now, on.Before) = (null, null);
        on.Next.Clear();
    }

    /// Everything as it was authored.
    public void Reset()
    {
        for (int i = 0; i < _tracks.Count; i++)
        {
            Stop(i);
            SetSpeed(1, i);
        }
        foreach (var part in _parts.Values)
        {
            if (part is null) continue;
            (part.Move, part.Angle, part.Scale, part.Alpha) = (Vector3.Zero, 0, Vector3.One, 1);
            Show(part);
        }
    }

    /// A part by its path, or by its name alone wherever it hangs.
    public Transform? Find(string part) => Transform.Find(part) ?? FindBelow(Transform, part);

    private static Transform? FindBelow(Transform above, string part)
    {
        foreach (var child in above.Children)
            if ((child.Find(part) ?? FindBelow(child, part)) is { } found) return found;
        return null;
    }

    public string? Playing(int track = 0) => track < _tracks.Count && _tracks[track].Now is not null ? _tracks[track].Name : null;

    /// Another picture on a part.
    public void Attach(string part, Sprite? sprite)
    {
        if (Find(part) is not { } slot) return;
        if (slot.Object.Get<Image>() is { } image) image.Sprite = sprite;
        else if (slot.Object.Get<SpriteRenderer>() is { } renderer) renderer.Sprite = sprite;
    }

    /// Of the pictures that hang on a part, only this one; false if there is none of that name.
    public bool ShowPicture(string part, string picture)
    {
        if (Find(part) is not { } slot || slot.Find(picture) is null) return false;
        ShowOnly(slot, picture);
        return true;
    }

    private Track TrackAt(int index)
    {
        while (_tracks.Count <= index) _tracks.Add(new Track());
        return _tracks[index];
    }

    private void Begin(Track track, string name, float mix, Action? ended)
    {
        if (Motions?.All.GetValueOrDefault(name) is not { } motion)
        {
            EngineConsole.Warning($"{Name} has no motion \"{name}\".");
            return;
        }
        (track.Before, track.TimeBefore) = (track.Now, track.Time);
        (track.Now, track.Name, track.Time, track.Mix, track.MixLength) = (motion, name, 0, track.Before is null ? 1 : 0, mix);
        (track.IsOver, track.Loops, track.Ended, track.Pause) = (false, motion.Loop, ended, 0);
        if (mix <= 0) track.Before = null;
    }

    protected internal override void Update()
    {
        float passed = (IsUnscaled ? Clock.UnscaledDelta : Clock.Delta) * Speed;
        for (int i = 0; i < _tracks.Count; i++)
        {
            var track = _tracks[i];
            float step = passed * track.Speed;
            if (track.Now is { } motion && !track.IsOver) Pass(i, track, motion, step);
            if ((track.Now is null || track.IsOver) && track.Next.TryPeek(out var next) && (track.Pause += step) >= next.Pause)
            {
                track.Next.Dequeue();
                Begin(track, next.Name, next.Mix, next.Ended);
            }
            if (track.Now is null) continue;
            if (track.Before is { } before && track.Mix < 1)
            {
                track.Mix = Maths.Clamp01(track.Mix + step / track.MixLength);
                Pose(before, before.Loop ? Maths.Repeat(track.TimeBefore += step, before.Seconds) : track.TimeBefore, 1);
            }
            Pose(track.Now, track.Loops && track.Now.Seconds > 0 ? Maths.Repeat(track.Time, track.Now.Seconds) : track.Time,
                track.Before is null ? 1 : track.Mix);
        }
        ShowMoved();
        Posed.Tell();
    }

    private void ShowMoved()
    {
        foreach (var part in _moved) Show(part);
        _moved.Clear();
    }

    /// Tells what lies on the way. A loop is over at the end of a round, if another motion waits. Who hears of it may play another one.
    private void Pass(int index, Track track, PuppetMotion motion, float step)
    {
        float round = motion.Seconds, from = track.Loops && round > 0 ? track.Time % round : track.Time,
            to = track.Loops ? from + step : MathF.Min(from + step, round);
        track.Time = to;
        track.IsOver = track.Loops ? track.Next.Count > 0 && (round <= 0 || MathF.Floor(to / round) > MathF.Floor(from / round)) : to >= round;
        float end = track.IsOver && !track.Loops ? float.PositiveInfinity : to;
        foreach (var happening in motion.Events)
        {
            float at = track.Loops && round > 0 ? happening.At + MathF.Ceiling((from - happening.At) / round) * round : happening.At;
            if (at >= from && at < end) Happened.Tell(index, happening.Name);
        }
        if (!track.IsOver) return;
        var ended = track.Ended;
        track.Ended = null;
        ended.Tell();
    }

    private void Pose(PuppetMotion motion, float time, float share)
    {
        foreach (var (path, poses) in motion.Poses)
        {
            if (PartAt(path) is not { } part) continue;
            if (!part.IsMoved)
            {
                (part.IsMoved, part.Move, part.Angle, part.Scale, part.Alpha) = (true, Vector3.Zero, 0, Vector3.One, 1);
                _moved.Add(part);
            }
            int next = 0;
            while (next < poses.Length && poses[next].At <= time) next++;
            ref readonly var a = ref poses[Math.Max(0, next - 1)];
            ref readonly var b = ref poses[Math.Min(next, poses.Length - 1)];
            float t = b.At > a.At ? b.Ease.At((time - a.At) / (b.At - a.At)) : 0;

            part.Move = Vector3.LerpUnclamped(part.Move, Vector3.LerpUnclamped(a.Move, b.Move, t), share);
            part.Scale = Vector3.LerpUnclamped(part.Scale, Vector3.LerpUnclamped(a.Size, b.Size, t), share);
            part.Angle = Maths.LerpUnclamped(part.Angle, Maths.LerpUnclamped(a.Turn, b.Turn, t), share);
            part.Alpha = Maths.LerpUnclamped(part.Alpha, Maths.LerpUnclamped(a.Alpha, b.Alpha, t), share);
            if (a.Show is { } shown) ShowOnly(part.Transform, shown);
        }
    }

    /// One of the pictures that hang on a part, unless something else was laid over them.
    private void ShowOnly(Transform part, string name)
    {
        bool isCovered = _covers.Contains(part);
        for (int i = 0; i < part.Children.Count; i++)
            if (!_covers.Contains(part.Children[i])) part.Children[i].Object.ActiveSelf = !isCovered && part.Children[i].Name == name;
    }

    /// Words, for example, take the place of a part's pictures.
    public void Cover(Transform part, Transform thing)
    {
        _covers.UnionWith([part, thing]);
        ShowOnly(part, "");
    }

    public void Uncover() => _covers.Clear();

    private Part? PartAt(string path)
    {
        if (_parts.TryGetValue(path, out var known)) return known;
        if (Find(path) is not { } transform)
        {
            EngineConsole.Warning($"{Name} has no part \"{path}\".");
            return _parts[path] = null;
        }
        return _parts[path] = new Part(transform);
    }

    private static void Show(Part part)
    {
        part.IsMoved = false;
        part.Transform.LocalPosition = part.Place + part.Move;
        part.Transform.LocalAngles = new Vector3(0, 0, part.Turn + part.Angle);
        part.Transform.LocalScale = new Vector3(part.Size.X * part.Scale.X, part.Size.Y * part.Scale.Y, part.Size.Z);
        if (part.Transform.Object.Get<CanvasGroup>() is { } group) group.Alpha = part.Alpha;
        else if (part.Transform.Object.Get<Graphic>() is { } graphic) graphic.Alpha = part.Alpha;
    }
}
