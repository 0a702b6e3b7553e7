namespace Engine.Ui;

/// Which controls there are, and which is the next one that way.
public sealed partial class KeyChoice
{
    private const float Aside = 3, OffCentre = 0.2f;      // how much worse a way to the side is than one straight on
    private const float Fills = 0.95f;                     // of the window: such a control stands for the whole screen

    private Component? Next(Vector2 way, ScrollView? within)
    {
        Component? best = null;
        float least = float.PositiveInfinity;
        foreach (var (control, area) in _near)
        {
            if (control == Chosen || within is not null && !IsBelow(control.Transform, within.Transform)) continue;
            var apart = area.Center - _area.Center;
            float ahead = Vector2.Dot(apart, way), aside = way.X != 0 ? apart.Y : apart.X;
            var gaps = new Vector2(Gap(area.X, area.XMax, _area.X, _area.XMax), Gap(area.Y, area.YMax, _area.Y, _area.YMax));
            var (gap, between) = way.X != 0 ? (gaps.Y, gaps.X) : (gaps.X, gaps.Y);
            if (ahead < 2 || gap > 2 * ahead || gap > 0 && between == 0) continue;      // those beside it are reached by the other arrows
            float cost = ahead + Aside * gap + OffCentre * MathF.Abs(aside);
            if (cost < least) (best, least) = (control, cost);
        }
        return best;
    }

    private static float Gap(float low, float high, float otherLow, float otherHigh) => MathF.Max(0, MathF.Max(low - otherHigh, otherLow - high));

    private void ChooseNearest()
    {
        LookAround();
        if (_near.Count == 0) return;
        bool isFirst = _area.Width <= 0;      // screens have one large button for what is done most
        Choose((isFirst ? _near.MaxBy(near => (((IChoosable)near.Control).MayComeFirst, near.Area.Width * near.Area.Height))
            : _near.MinBy(near => (near.Area.Center - _area.Center).SqrLength)).Control);
    }

    /// All that a finger could press now.
    private void LookAround()
    {
        _near.Clear();
        var seen = new HashSet<Component>();
        foreach (var canvas in _ui.Canvases)
            foreach (var item in canvas.Items)
                if (item.Drawn is Graphic { TakesHits: true } graphic && PointerRouter.Taker<IChoosable>(graphic.Object) is { } control
                    && !seen.Contains(control)
                    && ((IChoosable)control).CanBeChosen && ControlOf(_ui.Pointers.Hit(MiddleOf(graphic))) == control && seen.Add(control))
                    _near.Add((control, AreaOf(control)));
        var window = _host.Screen.Size;
        if (!_near.TrueForAll(IsSpare)) _near.RemoveAll(IsSpare);

        bool IsSpare((Component Control, Rect Area) near) =>
            !((IChoosable)near.Control).IsSeen || near.Area.Width > window.X * Fills && near.Area.Height > window.Y * Fills;
    }

    private static Component? ControlOf(Graphic? touched) => touched is null ? null : PointerRouter.Taker<IChoosable>(touched.Object);

    /// Lessons keep fingers and arrows from what they don't need now; what is chosen already can always be pressed.
    private bool IsInReach => Chosen.Exists() && Chosen.IsRunning && ((IChoosable)Chosen).CanBeChosen && IsUncovered(Chosen.Transform);

    /// Asked in every frame that has the ring.
    private bool IsUncovered(Transform at)
    {
        for (int i = 0; i < at.Object.Components.Count; i++)
            if (at.Object.Components[i] is Graphic { TakesHits: true, IsRunning: true } part && ControlOf(_ui.Pointers.Foremost(MiddleOf(part))) == Chosen)
                return true;
        for (int i = 0; i < at.Children.Count; i++)
            if (IsUncovered(at.Children[i])) return true;
        return false;
    }

    private static Vector2 MiddleOf(Graphic part) => (Vector2)part.Transform.PointToWorld(part.Rect.Area.Center);

    /// In pixels of the window.
    private static Rect AreaOf(Component control)
    {
        Span<Vector3> corners = stackalloc Vector3[4];
        control.Rect.GetWorldCorners(corners);
        float left = MathF.Min(corners[0].X, corners[2].X), bottom = MathF.Min(corners[0].Y, corners[2].Y);
        return new Rect(left, bottom, MathF.Abs(corners[2].X - corners[0].X), MathF.Abs(corners[2].Y - corners[0].Y));
    }
}
