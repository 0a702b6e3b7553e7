using Engine.Ui;

namespace Game.Ui;

/// Shows that the game waits for something, and keeps fingers off meanwhile. Everyone who waits has an id of their own.
public sealed class BusySpinner : Component
{
    private const int Order = (int)UiSortingOrder.BusySpinner;
    private const float Patience = 0.35f;      // seconds before short waits become visible
    private const float FadeTime = 0.2f;       // seconds

    private readonly List<string> _busySpinnerRequests = [], _wantsToHideVisuals = [], _immediately = [];
    private CanvasGroup _visuals = null!;
    private SceneObject _focusStealer = null!;
    private Transform _wheel = null!;
    private float _showTime;

    public static BusySpinner Create(Scene scene) => Canvas.Create("Busy spinner", Order, scene).Object.Add<BusySpinner>();

    protected override void OnCreated()
    {
        var cover = Transform.AddRect("Focus stealer").Fill();
        cover.Object.Add<HitArea>();
        _focusStealer = cover.Object;
        _focusStealer.ActiveSelf = false;
        var visuals = cover.AddRect("Visuals").Fill();
        _visuals = visuals.Object.Add<CanvasGroup>(group => group.Alpha = 0);
        _wheel = Kit.Picture(visuals, "auto", 2).Transform;
    }

    public void Show(string requestId, bool immediately, bool allowCobWeb, bool showVisuals)
    {
        if (_busySpinnerRequests.Count == 0) _showTime = 0;
        if (!_busySpinnerRequests.Contains(requestId)) _busySpinnerRequests.Add(requestId);
        if (!showVisuals) _wantsToHideVisuals.Add(requestId);
        if (immediately) _immediately.Add(requestId);
        _focusStealer.ActiveSelf = true;
    }

    public void Hide(string requestId)
    {
        _busySpinnerRequests.Remove(requestId);
        _wantsToHideVisuals.RemoveAll(id => id == requestId);
        _immediately.RemoveAll(id => id == requestId);
    }

    protected override void Update()
    {
        if (!_focusStealer.ActiveSelf) return;
        _showTime += Clock.UnscaledDelta;
        bool isSeen = _busySpinnerRequests.Count > _wantsToHideVisuals.Count && (_showTime > Patience || _immediately.Count > 0);
        _visuals.Alpha = Maths.MoveTowards(_visuals.Alpha, isSeen ? 1 : 0, Clock.UnscaledDelta / FadeTime);
        _wheel.LocalAngles = new Vector3(0, 0, -Clock.UnscaledTime * 240 % 360);
        if (_busySpinnerRequests.Count == 0 && _visuals.Alpha == 0) _focusStealer.ActiveSelf = false;
    }
}
