/*
 * Keeps a list of the ids that are waiting and derives from it whether touches are blocked and the
 * spinner is seen. Show and Hide only change the lists and the blocking at once; Update moves the
 * fade frame by frame and switches the visuals on and off. A Show needs a Hide with the same id,
 * which Scope pairs up for a using block. While the fade is still below FirstSeen, the pointers
 * are put on hold.
 */
using Engine.Ui;

namespace Game.Ui;

/// Shows that the game waits for something, and keeps fingers off meanwhile. Everyone who waits has an id of their own.
public sealed class BusySpinner : Component
{
    public const float FadeSpeed = 0.03f;             // a frame
    private const float FadeOutSpeed = 0.3f;          // a frame
    /// <summary>
    /// From here it takes about 12 frames of 0.03 to reach 0, where the alpha starts to rise, and
    /// about 25 to reach FirstSeen.
    /// </summary>
    private const float Patience = -0.35f;            // where the fade begins: short waits stay unseen
    private const float FirstSeen = 0.4f;             // of the fade
    private const float Opacity = 0.8f;
    private const float Turn = -60;                   // degrees a second
    private const float CobWebAfter = 20;             // seconds

    /// <summary>
    /// The two other lists hold ids that are also in the first, so comparing their counts tells
    /// whether all who wait agree.
    /// </summary>
    private readonly List<string> _busySpinnerRequests = [], _dontAllowCobWeb = [], _wantsToHideVisuals = [];
    private CanvasGroup _canvasGroup = null!;
    private float _fader, _showTime;

    public UiRect VisibilityRoot { get; private set; } = null!;
    public UiRect FocusStealer { get; private set; } = null!;
    public SceneObject SpinnerImage { get; private set; } = null!;
    public Image CobWeb { get; private set; } = null!;

    public bool IsWaiting => _busySpinnerRequests.Count > 0;

    public static BusySpinner Create(Scene scene) => Canvas.Create("Busy spinner", (int)UiSortingOrder.BusySpinner, scene).Object.Add<BusySpinner>();

    protected override void OnCreated()
    {
        FocusStealer = Transform.AddRect("Focus stealer").Fill();
        FocusStealer.Object.Add<HitArea>();
        VisibilityRoot = Transform.AddRect("Visuals").Fill();
        _canvasGroup = VisibilityRoot.Object.Add<CanvasGroup>();
        SpinnerImage = Kit.Picture(VisibilityRoot, "auto", 2).Object;
        CobWeb = Kit.Picture(VisibilityRoot, "cobweb");
        // Only the children are switched off. The component's own object stays on, so Update can
        // bring the visuals back.
        FocusStealer.Object.ActiveSelf = VisibilityRoot.Object.ActiveSelf = CobWeb.Enabled = false;
    }

    public void Show(string requestId, bool immediately, bool allowCobWeb, bool showVisuals)
    {
        // An id counts once: a second Show with it changes nothing, not even the flags, and a
        // single Hide ends it.
        if (_busySpinnerRequests.Contains(requestId)) return;
        if (!allowCobWeb) _dontAllowCobWeb.Add(requestId);
        if (!showVisuals) _wantsToHideVisuals.Add(requestId);
        // Only the first waiter restarts the fade, also when the last one is still fading out.
        // Those who join later keep the progress made so far.
        if (_busySpinnerRequests.Count == 0)
        {
            (_fader, _showTime, CobWeb.Enabled) = (Patience, 0, false);
            SetAlpha(0);
        }
        // Max, so that a fade that is already further on isn't thrown back.
        if (immediately) _fader = MathF.Max(_fader, FirstSeen);
        _busySpinnerRequests.Add(requestId);
        SpinnerImage.ActiveSelf = FocusStealer.Object.ActiveSelf = true;
        HoldTaps();
    }

    /// What is seen fades out by itself.
    public void Hide(string requestId)
    {
        // An unknown or already hidden id ends here, so hiding twice does no harm.
        if (!_busySpinnerRequests.Remove(requestId)) return;
        _dontAllowCobWeb.Remove(requestId);
        _wantsToHideVisuals.Remove(requestId);
        // Touches pass again at once, while the visuals still need up to four frames: 1, 0.7, 0.4,
        // 0.1, 0.
        if (_busySpinnerRequests.Count == 0) FocusStealer.Object.ActiveSelf = false;
        HoldTaps();
    }

    /// As long as nobody sees that the game waits, no tap is lost.
    private void HoldTaps() => Interface.Current.Pointers.IsOnHold = IsWaiting && _fader < FirstSeen;

    /// <summary>
    /// The hold belongs to the shared pointers and would outlast the spinner if it were destroyed
    /// while somebody waits.
    /// </summary>
    protected override void OnDestroyed() => Interface.Current.Pointers.IsOnHold = false;

    public Scope ShowScoped(string requestId, bool immediately, bool allowCobWeb) => new(this, requestId, immediately, allowCobWeb);

    public void SetAlpha(float a)
    {
        // One waiter who wants visuals is enough to show them: with two waiting and one hiding, 1
        // differs from 2 and the alpha stays.
        bool allHide = _wantsToHideVisuals.Count > 0 && _wantsToHideVisuals.Count == _busySpinnerRequests.Count;
        _canvasGroup.Alpha = allHide ? 0 : Easing.CubicEaseInOut(Maths.Clamp01(a)) * Opacity;
    }

    protected override void Update()
    {
        if (_busySpinnerRequests.Count > 0)
        {
            _fader = MathF.Min(_fader + FadeSpeed, 1);
            HoldTaps();
            VisibilityRoot.Object.ActiveSelf = true;
            SetAlpha(Easing.CubicEaseInOut(Maths.Clamp01(_fader)));
            // The remainder is taken before the cast to float, which keeps the angle small however
            // long the game runs. One turn takes six seconds.
            SpinnerImage.Transform.LocalAngles = new Vector3(0, 0, (float)(Clock.UnscaledTime * Turn % 360));
        }
        else
        {
            if (!VisibilityRoot.Object.ActiveSelf) return;
            _fader = MathF.Max(_fader - FadeOutSpeed, 0);
            if (_fader <= 0)
            {
                VisibilityRoot.Object.ActiveSelf = SpinnerImage.ActiveSelf = CobWeb.Enabled = false;
                _showTime = 0;
                return;
            }
            SetAlpha(_fader);
        }
        _showTime += Clock.UnscaledDelta;
        if (_showTime <= CobWebAfter) return;
        // Fades in over the second that follows the twentieth. One waiter who doesn't allow it
        // keeps it off, though the time runs on.
        CobWeb.Alpha = Maths.Clamp01(_showTime - CobWebAfter);
        CobWeb.Enabled = _dontAllowCobWeb.Count == 0;
    }

    /// Shows the spinner for as long as it lives.
    public readonly struct Scope : IDisposable
    {
        private readonly BusySpinner _spinner;
        private readonly string _requestId;

        public Scope(BusySpinner spinner, string requestId, bool immediately, bool allowCobWeb)
        {
            (_spinner, _requestId) = (spinner, requestId);
            spinner.Show(requestId, immediately, allowCobWeb, true);
        }

        /// <summary>
        /// Disposing a copy as well is harmless, since the id is gone by then.
        /// </summary>
        public void Dispose() => _spinner.Hide(_requestId);
    }
}
