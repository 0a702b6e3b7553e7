namespace Engine.Ui;

/// Which controls there are, and which is the next one that way.
public sealed partial class KeyChoice
{
    private const float Aside = 3, OffCentre = 0.2f;      // how much worse a way to the side is than one straight on
    private const float Better = 1.2f;                     // times as large: some buttons breathe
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

    /// Nothing has the ring, or what had it can't be pressed any more. Only an arrow may carry it to what costs something.
    private void ChooseAnew(bool isMeant)
    {
        LookAround();
        _behind.RemoveAll(static before => !before.Control.Exists());
        if (_behind.Count > 0 && _behind[^1] is var (before, wasMeant) && _near.Exists(near => near.Control == before && (wasMeant || MayComeFirst(near))))
        {
            _behind.RemoveAt(_behind.Count - 1);      // the page in front of it has closed
            Choose(before);
            return;
        }
        if (!isMeant || _near.Exists(MayComeFirst)) _near.RemoveAll(static near => !MayComeFirst(near));
        if (_near.Count == 0) return;
        if (_list.Exists() && _near.Exists(near => IsBelow(near.Control.Transform, _list!.Transform)))
        {
            _near.RemoveAll(near => !IsBelow(near.Control.Transform, _list!.Transform));      // a row went, and its neighbour takes over
            Choose(_near.MinBy(near => (near.Area.Center - _area.Center).SqrLength).Control);
            return;
        }
        Remember();
        Choose(Largest(PageInFront()?.Transform));
        _isGuess = !isMeant;
    }

    private void Remember()
    {
        if (Chosen.Exists() && Chosen is IChoosable { CanBeChosen: true }) _behind.Add((Chosen!, _isMeant));
    }

    /// Pages come in piece by piece, and battles go on: until an arrow says otherwise, the ring follows what is done most.
    private bool FindBetter()
    {
        LookAround();
        _near.RemoveAll(static near => !MayComeFirst(near));
        if (_near.Count == 0) return false;
        var better = Largest(PageInFront()?.Transform);
        if (PageOf(better) == PageOf(Chosen!) && SizeOf(AreaOf(better)) < Better * SizeOf(AreaOf(Chosen!))) return false;
        Choose(better);
        return _isGuess = true;
    }

    /// Pages have one large button for what is done most. Where they have none, whatever is around them comes next.
    private Component Largest(Transform? page)
    {
        while (page is not null && !_near.Exists(near => IsBelow(near.Control.Transform, page))) page = page.Parent;
        return _near.Where(near => page is null || IsBelow(near.Control.Transform, page)).MaxBy(static near => SizeOf(near.Area)).Control;
    }

    /// Who has typed something fills the next field, and then wants it all sent or saved: by the largest button beside them, also where that costs something.
    internal void GoOnFrom(TextField field)
    {
        LookAround();
        if (_near.Find(near => near.Control is TextField { Text.Length: 0 } && PageOf(near.Control) == PageOf(field)).Control is TextField empty)
        {
            Choose(empty);
            empty.Focus();
            return;
        }
        _near.RemoveAll(static near => near.Control is TextField);
        if (_near.Count > 0) Choose(Largest(field.Transform.Parent));
    }

    private static float SizeOf(Rect area) => area.Width * area.Height;
    private static bool MayComeFirst((Component Control, Rect Area) near) => ((IChoosable)near.Control).MayComeFirst;
    private static Canvas? PageOf(Component control) => control.Object.GetInParents<Canvas>();
    private Canvas? PageInFront() => _ui.Pointers.Foremost((Vector2)_host.Screen.Size / 2)?.Object.GetInParents<Canvas>();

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
        var (window, front) = (_host.Screen.Size, PageInFront());
        if (_near.Exists(near => !IsSpare(near) && MayComeFirst(near) && (front is null || PageOf(near.Control) == front))) _near.RemoveAll(IsSpare);

        bool IsSpare((Component Control, Rect Area) near) =>
            !((IChoosable)near.Control).IsSeen || near.Area.Width > window.X * Fills && near.Area.Height > window.Y * Fills;
    }

    private static Component? ControlOf(Graphic? touched) => touched is null ? null : PointerRouter.Taker<IChoosable>(touched.Object);

    /// Lessons keep fingers and arrows from what they don't need now; what is chosen already can always be pressed, unless it has come to cost something.
    private bool IsInReach => Chosen.Exists() && Chosen.IsRunning && Chosen is IChoosable { CanBeChosen: true } control
        && (_isMeant || control.MayComeFirst) && IsUncovered(Chosen.Transform);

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
