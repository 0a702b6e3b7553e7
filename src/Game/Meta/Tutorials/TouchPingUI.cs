using Engine.Ui;
using Game.Ui;

namespace Game.Meta;

/// A small ring under every touch, over everything.
public sealed class TouchPingUI : Component
{
    private const float _touchPingDuration = 0.5f, _fadeOutTime = 0.25f, _touchPingMoveScale = 0.01f;      // seconds; for each unit moved
    private const float Size = 120, Opacity = 0.5f;

    private static TouchPingUI? _instance;

    private Image _touchImage = null!;
    private float _touchPingProgress, _touchPingProgressOut;

    public static TouchPingUI? Instance => _instance.Exists() ? _instance : null;

    /// Recordings for others show what the finger does.
    public bool ShowTouchPings { get; set; }

    public static TouchPingUI Create(Scene scene) => Canvas.Create("Touches", (int)UiSortingOrder.TouchPingCanvas, scene).Object.Add<TouchPingUI>();

    protected override void OnCreated()
    {
        _instance = this;
        _touchImage = Transform.AddRect("Touch")
            .Object.Add<Image>(image => (image.Color, image.CornerRadius, image.TakesHits) = (Palette.Critical, Size / 2, false));
        _touchImage.Object.ActiveSelf = false;
    }

    protected override void OnDestroyed()
    {
        if (_instance == this) _instance = null;
    }

    protected override void Update()
    {
        bool isHeld = false;
        if (ShowTouchPings && Host.Input.Pointers.Count > 0)
        {
            var finger = Host.Input.Pointers[0];
            var place = (Vector3)(Vector2)Transform.PointToLocal(finger.Position);
            isHeld = finger.Phase != PointerPhase.Released;
            if (finger.Phase == PointerPhase.Pressed) (_touchImage.Object.ActiveSelf, _touchPingProgress, _touchPingProgressOut) = (true, 0, 0);
            else _touchPingProgress += (place - _touchImage.Transform.LocalPosition).Length * _touchPingMoveScale;
            _touchImage.Transform.LocalPosition = place;
        }
        if (!_touchImage.Object.ActiveSelf) return;
        _touchPingProgress += Clock.UnscaledDelta;
        float way = Maths.Clamp01(_touchPingProgress / _touchPingDuration);
        _touchImage.Rect.SizeDelta = Vector2.One * Size * (0.4f + 0.6f * way);
        if (_touchPingProgress >= _touchPingDuration && !isHeld) _touchPingProgressOut += Clock.UnscaledDelta / _fadeOutTime;
        _touchImage.Alpha = Opacity * (1 - Maths.Clamp01(_touchPingProgressOut));
        if (_touchPingProgressOut > 1) _touchImage.Object.ActiveSelf = false;
    }
}
