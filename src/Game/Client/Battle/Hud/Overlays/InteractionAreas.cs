/*
 * Keeps screen areas by id and darkens one for a moment by running down its timer. SetMode empties
 * the dictionary and fills it with the two authored lanes; AddCustomArea adds one area or replaces
 * the one with the same id. Hit and ShowFor only set timers, and Update turns these into the alpha
 * of the image.
 */
using Engine.Ui;

namespace Game.Client;

/// Parts of the screen that darken for a moment when a touch lands where it may not.
public sealed partial class InteractionAreas : LevelUiBase
{
    public enum Mode { Unknown, TwoVerticalLanes }

    public sealed class AreaValues
    {
        public required UiRect Rect;
        public required Image Image;
        public float FadeTimerValue = -1;      // seconds; below 0: at rest
    }

    public static float MAX_FADE = 0.15f;      // seconds
    private const float Alpha = 0.3f, HoldTime = 0.1f;

    [Authored] private List<UiRect> _twoVerticalLanes = [];

    private readonly Dictionary<int, AreaValues> _areas = [];
    private Mode _mode;

    protected override void Update()
    {
        foreach (var area in _areas.Values)
        {
            if (area.FadeTimerValue < 0) continue;
            area.FadeTimerValue -= Clock.Delta;
            float share = Maths.Clamp01(area.FadeTimerValue / MAX_FADE);
            // Squared, so the darkness drops fast at first: with 0.075 s left the share is 0.5 and
            // the alpha 0.3 * 0.25 = 0.075. The step that takes the timer below 0 still gets here,
            // with a share of 0, so an area comes to rest fully clear.
            area.Image.Alpha = Alpha * share * share;
        }
    }

    public void SetMode(Mode mode)
    {
        _mode = mode;
        _areas.Clear();
        if (_mode != Mode.TwoVerticalLanes) throw new ArgumentOutOfRangeException(nameof(mode), mode, "Only two vertical lanes can be shown.");
        if (_twoVerticalLanes[0].Parent is { } lanes && lanes != Transform) lanes.Object.ActiveSelf = true;
        AddCustomArea(0, _twoVerticalLanes[0]);
        AddCustomArea(1, _twoVerticalLanes[1]);
    }

    public void AddCustomArea(int customAreaId, UiRect? rect)
    {
        if (customAreaId < 0)
        {
            EngineConsole.Error($"Invalid UI area id {customAreaId}");
            return;
        }
        if (rect?.Object.Get<Image>() is not { } image) return;
        image.Color = Color.Black.WithAlpha(0);
        _areas[customAreaId] = new AreaValues { Rect = rect, Image = image };
    }

    /// True when the point lies in no area but the valid one; the others flash.
    public bool Hit(Vector2 screenPos, int validAreaId)
    {
        bool isFree = true;
        foreach (var (id, area) in _areas)
        {
            if (id == validAreaId || !area.Rect.Area.Contains((Vector2)area.Rect.PointToLocal(screenPos))) continue;
            // 0.25 s in all: the share is clamped to 1 for the first 0.1 s, and the fade takes the
            // last 0.15 s.
            area.FadeTimerValue = MAX_FADE + HoldTime;
            isFree = false;
        }
        return isFree;
    }

    public void ShowFor(int customAreaId, float duration)
    {
        if (_areas.TryGetValue(customAreaId, out var area)) area.FadeTimerValue = duration;
    }
}
