/*
 * Judges how well the labels on the screen can be read, and gathers complaints. The public Look
 * makes two passes with LookOnce and keeps what both complain of; Report prints what was kept over
 * all calls. In a pass, IsSeen drops labels that are hidden, the private Look measures each of the
 * others and complains through Tell, and those it returns are compared in pairs. _seen holds one
 * pass, _found what has been confirmed.
 */
using Engine;
using Engine.Ui;
using Game.Meta;
using Game.Ui;

namespace Wander;

/// Finds texts that can't be read well: cut by the screen or within a word, larger than what they stand on, very small, or over one another.
internal sealed class TextWatch(Host host)
{
    private const float Slack = 8, Smallest = 17.5f;      // logical units
    private const float Shared = 0.12f;                // of the smaller text
    private const int Rest = 20;                       // frames

    private readonly SortedDictionary<string, string> _found = [];
    private readonly Dictionary<string, string> _seen = [];

    private Transform? _land;      // its signs go wherever the player pulls them

    private readonly record struct Written(Label Label, Rect Area, Modal? Dialog);

    /// Twice: what pops, pulses or slides may look wrong for a moment.
    public void Look()
    {
        LookOnce();
        // The second pass clears _seen, so the keys of the first are copied out. A complaint must
        // have the same key in both, a third of a second apart (20 frames of 1/60).
        var before = _seen.Keys.ToHashSet();
        for (int i = 0; i < Rest; i++) host.Step(1 / 60f);
        LookOnce();
        foreach (var (key, told) in _seen)
            if (before.Contains(key)) _found.TryAdd(key, told);
    }

    private void LookOnce()
    {
        _seen.Clear();
        _land = host.Scenes.FindFirst<HomeBaseUI>()?.RootObjectsUi;
        var texts = new List<Written>();
        foreach (var label in host.Scenes.FindAll<Label>())
            if (IsSeen(label) && Look(label) is { } written) texts.Add(written);
        // Each pair is compared once. Texts outside dialogs share null here, so they are compared
        // with one another but not with those of a dialog above them.
        for (int i = 0; i < texts.Count; i++)
            for (int j = i + 1; j < texts.Count; j++)
                if (texts[i].Dialog == texts[j].Dialog && IsOver(texts[i].Area, texts[j].Area)) Tell(texts[i].Label, $"lies over \"{texts[j].Label.Text}\"");
    }

    private bool IsSeen(Label label)
    {
        if (!label.IsRunning || label.Alpha < 0.3f || label.Text.Trim().Length == 0) return false;
        for (var at = label.Transform; at is not null; at = at.Parent)
            if (at.Object.Get<CanvasGroup>() is { Alpha: < 0.3f } || at.Object.Get<Canvas>() is { Draws: false }) return false;
        var place = (Vector2)label.Rect.PointToWorld(label.Rect.Area.Center);
        if (place.X < 0 || place.Y < 0 || place.X >= host.Screen.Size.X || place.Y >= host.Screen.Size.Y) return false;
        // Where nothing is hit, the text counts as seen. Otherwise what is hit must belong to the
        // same dialog, or like the text to none, and must not be a picture more than half opaque
        // that is drawn in front.
        return Interface.Current.Pointers.Hit(place) is not { } top
            || top.Object.GetInParents<Modal>() == label.Object.GetInParents<Modal>()
                && !(top is Image { Alpha: > 0.5f } && IsInFront(top.Transform, label.Transform));
    }

    private static bool IsInFront(Transform one, Transform other)
    {
        var (ways, others) = (WayTo(one), WayTo(other));
        // Where the ways from the root part, the later sibling is drawn on top. Without a common
        // root the depths of the canvases decide, and if either has no canvas the answer is false.
        int fork = 0;
        while (fork < ways.Count && fork < others.Count && ways[fork] == others[fork]) fork++;
        if (fork == ways.Count || fork == others.Count) return fork == others.Count;      // what lies below something is drawn over it
        if (fork > 0) return ways[fork]!.SiblingIndex > others[fork]!.SiblingIndex;
        return one.Object.GetInParents<Canvas>()?.Depth.CompareTo(other.Object.GetInParents<Canvas>()?.Depth ?? default) > 0;
    }

    private static List<Transform?> WayTo(Transform at)
    {
        var way = new List<Transform?>();
        for (var next = at; next is not null; next = next.Parent) way.Insert(0, next);
        return way;
    }

    private Written? Look(Label label)
    {
        var written = label.Written(out float size);
        var area = OnScreen(label.Rect, written);
        // The height as the player sees it, in logical units: a size of 20 drawn at 1.6 pixels a
        // unit, on a screen of scale 2, comes to 16 and is too small.
        float scale = host.Screen.Scale, height = size * (label.Rect.PointToWorld(Vector2.Up) - label.Rect.PointToWorld(Vector2.Zero)).Length / scale;
        for (var at = label.Transform.Parent; at is not null; at = at.Parent)
        {
            if (at.Object.Get<ClipArea>() is { } clip && !Holds(OnScreen(clip.Rect, clip.Rect.Area), area, scale)) return null;      // scrolled away
            if (at.Object.Get<Modal>() is not null) break;
        }
        if (height is > 4 and < Smallest) Tell(label, $"is only {height:F0} high");
        // Signs on the land are judged by their height alone and not compared with others. If
        // there is no HomeBaseUI, _land is null, which no way contains.
        if (WayTo(label.Transform).Contains(_land)) return null;
        if (area.X < -2 * scale || area.XMax > host.Screen.Size.X + 2 * scale) Tell(label, "is cut by the screen");
        if (label.IsRich && label.HasCutWord) Tell(label, "has a word that is cut");      // what players write is never rich
        // Both must hold: at size 20, a written height of 48 is more than one line (32), and in a
        // rect 40 high it exceeds the room as well (46).
        if (label.SmallestSize > 0 && written.Height > 1.6f * size && written.Height > label.Rect.Height + 0.3f * size) Tell(label, "has more lines than room");
        if (PlateOf(label) is { } plate && !Holds(OnScreen(plate.Rect, plate.Rect.Area), area, scale)) Tell(label, $"is larger than {plate.Name}");
        return new Written(label, area, label.Object.GetInParents<Modal>());
    }

    /// The picture that a text stands on.
    private static Image? PlateOf(Label label)
    {
        // Looks at three parents at most. The nearest visible picture decides: if the middle of
        // the text lies outside it, there is no plate, and nothing further up is tried.
        var at = label.Transform.Parent;
        for (int i = 0; i < 3 && at is not null; i++, at = at.Parent)
            if (at.Object.Get<Image>() is { Sprite: not null, Alpha: > 0.3f } image)
                return image.Rect.Area.Contains((Vector2)image.Transform.PointToLocal(label.Rect.PointToWorld(label.Rect.Area.Center))) ? image : null;
        return null;
    }

    /// Around it, where it is turned.
    private static Rect OnScreen(UiRect rect, Rect area)
    {
        // All four corners are needed: two opposite corners of a square turned by 45 degrees lie
        // on one line and would give an area without width.
        Vector2 a = rect.PointToWorld(area.Min), b = rect.PointToWorld(area.Max), c = rect.PointToWorld(new Vector2(area.X, area.YMax)),
            d = rect.PointToWorld(new Vector2(area.XMax, area.Y));
        return Rect.MinMax(Vector2.Min(Vector2.Min(a, b), Vector2.Min(c, d)), Vector2.Max(Vector2.Max(a, b), Vector2.Max(c, d)));
    }

    private static bool Holds(Rect outer, Rect inner, float scale) =>
        inner.X >= outer.X - Slack * scale && inner.XMax <= outer.XMax + Slack * scale && inner.Y >= outer.Y - 2 * Slack * scale
            && inner.YMax <= outer.YMax + 2 * Slack * scale;

    private static bool IsOver(Rect a, Rect b)
    {
        float width = MathF.Min(a.XMax, b.XMax) - MathF.Max(a.X, b.X), height = MathF.Min(a.YMax, b.YMax) - MathF.Max(a.Y, b.Y);
        return width > 0 && height > 0 && width * height > Shared * MathF.Min(a.Width * a.Height, b.Width * b.Height);
    }

    /// <summary>
    /// The key leaves out the label's digits and any other text quoted in the complaint, so a
    /// running counter keeps its key between passes and is reported once. The first wording stays.
    /// </summary>
    private void Tell(Label label, string what) =>
        _seen.TryAdd($"{Finger.PathOf(label)} {what.Split('"')[0]} {string.Concat(label.Text.Where(letter => !char.IsDigit(letter)))}",
            $"\"{label.Text}\" {what} ({Finger.PathOf(label)})");

    public int Report(TextWriter output)
    {
        foreach (string told in _found.Values) output.WriteLine($"Text: {told}");
        return _found.Count;
    }
}
