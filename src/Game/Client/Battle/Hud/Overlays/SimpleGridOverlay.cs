/*
 * Draws a grid that fades as a whole, a marker for the cells of a landing, and areas that fade on
 * their own. ShowArea takes an overlay from the pool or copies the template, and returns a ticket;
 * HideArea with that ticket only begins the fade-out. Update moves the marker and the grid's fade,
 * and RecycleAreas puts an area back into the pool once it reports IsDisabled. Fades and marker
 * run on unscaled time, so they go on while the game's clock is slowed or stopped.
 */
using static Game.Battle.CombatMaths;

namespace Game.Client;

/// Repeats the picture of a cell over the whole grid, and lays coloured areas below it.
public sealed partial class SimpleGridOverlay : GridOverlayBase
{
    public const float ProgressSpeed = 1.5f;          // a second of real time
    private const float LandingFollow = 0.05f;        // seconds to most of the way

    [Authored] private SimpleAreaOverlay _templateAreaOverlay = null!;
    [Authored] private SceneObject _areaOverlayRoot = null!;
    [Authored] private SpriteRenderer _cells = null!, _landing = null!;

    private readonly Dictionary<uint, SimpleAreaOverlay> _currentAreas = [];
    private readonly Stack<SimpleAreaOverlay> _areaPool = [];
    private readonly List<uint> _areaRemovals = [];
    private Vector3 _landingPlace;
    private Color _color;
    private float _alpha, _progress;
    private bool _currentEnableState, _updateTint;
    private uint _lastAreaTicket;

    protected override void OnCreated()
    {
        _cells.Enabled = _landing.Enabled = false;
        _templateAreaOverlay.Object.ActiveSelf = false;
    }

    public override void Setup(RectInt gridRect, Color color, float alpha)
    {
        (_color, _alpha, _progress) = (color, alpha, 0);
        SetupGrid(gridRect);
    }

    /// The grid begins at the overlay's own place, wherever the rectangle does.
    public void SetupGrid(RectInt gridRect)
    {
        _cells.Size = SizeOf(gridRect);
        _cells.Transform.LocalPosition = _cells.Size / 2;
    }

    private static Vector2 SizeOf(RectInt cells) => new(cells.Width * GridSpaceTileSize.X, cells.Height * GridSpaceTileSize.Y);

    public override void SetEnabled(bool enable, bool immediate)
    {
        (_currentEnableState, _updateTint) = (enable, true);
        if (immediate) _progress = enable ? 1 : 0;
    }

    public override uint ShowArea(RectInt rect, Color color, float alpha, bool immediate)
    {
        if (!_areaPool.TryPop(out var area)) area = _templateAreaOverlay.Object.Copy(_areaOverlayRoot.Transform).Get<SimpleAreaOverlay>()!;
        area.Object.ActiveSelf = true;
        area.Setup(rect, color, alpha, _templateAreaOverlay.Transform);
        area.SetEnabled(true, immediate);
        // Counted up before use, so the first ticket is 1, and an overlay from the pool gets a new
        // ticket for its new area.
        _currentAreas[++_lastAreaTicket] = area;
        return _lastAreaTicket;
    }

    public override void HideArea(uint ticket, bool immediate)
    {
        // The ticket of an area that is already recycled isn't found, and nothing happens.
        if (_currentAreas.TryGetValue(ticket, out var area)) area.SetEnabled(false, immediate);
    }

    /// Slides from cell to cell.
    public override void MarkLanding(RectInt cells)
    {
        bool isSeen = cells.Width > 0;
        if (isSeen)
        {
            _landing.Size = SizeOf(cells);
            _landingPlace = new Vector2(cells.X * GridSpaceTileSize.X, cells.Y * GridSpaceTileSize.Y) + _landing.Size / 2;
            // A marker that was hidden starts right at the new cells; only a visible one slides
            // there in Update.
            if (!_landing.Enabled) _landing.Transform.LocalPosition = _landingPlace;
        }
        _landing.Enabled = isSeen;
    }

    protected override void Update()
    {
        // Lerps from the goal back to the present place, so the exponential is the share of the
        // way still left: about 37% after 0.05 s, whatever the frame rate.
        if (_landing.Enabled)
            _landing.Transform.LocalPosition = Vector3.Lerp(_landingPlace, _landing.Transform.LocalPosition, MathF.Exp(-Clock.UnscaledDelta / LandingFollow));
        float target = _currentEnableState ? 1 : 0;
        if (_progress != target)
        {
            // At 1.5 a second a full fade takes about 0.67 s.
            _progress = Maths.MoveTowards(_progress, target, ProgressSpeed * Clock.UnscaledDelta);
            _updateTint = true;
        }
        if (_updateTint)
        {
            _updateTint = false;
            _cells.Color = _color.WithAlpha(_color.A * _alpha * _progress);
            _cells.Enabled = _progress > 0;
        }
        if (_currentAreas.Count > 0) RecycleAreas();
    }

    private void RecycleAreas()
    {
        foreach (var (ticket, area) in _currentAreas)
            if (area.IsDisabled) _areaRemovals.Add(ticket);
        // A second pass, so that the dictionary isn't changed while it is enumerated.
        foreach (uint ticket in _areaRemovals)
        {
            _currentAreas.Remove(ticket, out var area);
            area!.Object.ActiveSelf = false;
            _areaPool.Push(area);
        }
        _areaRemovals.Clear();
    }
}
