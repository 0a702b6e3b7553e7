/*
 * Plays reward effects with pooled images on pooled canvases. Configure has to run first: it
 * creates the canvas pool, fills the image stack and signals readiness. PlayEffect then rents one
 * image per icon, builds a flight for each and files them all under a new ticket in
 * `_activeEffects`. An effect ends through Stop, reached either by cancelling or from Update,
 * which looks for finished effects about once a second. Stop gives images and canvas back, so an
 * effect must leave the dictionary when it is stopped.
 */
using Engine.Ui;
using Game.Floor;
using Game.Ui;

namespace Game.Client;

/// Flies rewards from where they were earned to the counter that receives them. Whoever starts an effect can stop it by its ticket.
public sealed partial class DooberService : ComponentService
{
    /// <summary>
    /// Returned when nothing was started. Real tickets count up from 1.
    /// </summary>
    public const uint INVALID_TICKET = 0;

    private const int Preloaded = 100, GrowBy = 10;
    private const float HousekeepingTime = 1;      // seconds
    private const float IconSize = 72;             // logical units

    public enum EffectVariation { Normal, NewDoober }

    public sealed class DooberConfig
    {
        public Sprite? sprite;
        public CardConfig? cardConfig;      // whose picture counts when there is no sprite
        public Vector3 source, target;
        /// <summary>
        /// The text shows the full amount, while the icons are capped by MaxObjectCount: 500 shows
        /// "+500" with 20 icons at the default cap.
        /// </summary>
        public int amount;
        public bool showRewardText = true;
        public EffectVariation variation;
        /// <summary>
        /// Read by the NewDoober variation, to stagger icons that come from separate calls. A total
        /// of 0 adds no share to the delay.
        /// </summary>
        public int sequenceOffset, sequenceTotal;
        public UiSortingOrder canvasSortOrder = UiSortingOrder.Unspecified;
        public int MaxObjectCount = 20;
        public float size = IconSize;
        public string? SpriteNameInText;
    }

    /// <summary>
    /// Holds what one ticket has borrowed, from PlayEffect until Stop returns it.
    /// </summary>
    private sealed class RunningEffect(Canvas canvas)
    {
        public readonly List<Sequence> Tweens = [];
        public readonly List<Image> RentedObjects = [];
        public readonly Canvas EffectCanvas = canvas;
    }

    private readonly Stack<Image> _inactiveObjects = new(Preloaded);
    private readonly Dictionary<uint, RunningEffect> _activeEffects = [];
    /// <summary>
    /// Finished tickets are gathered here first, so that `_activeEffects` is not changed while it
    /// is being enumerated. The list is kept to be reused.
    /// </summary>
    private readonly List<uint> _tempKeys = [];
    private float _activeEffectCheckTimer;
    private uint _nextEffectTicket = INVALID_TICKET + 1;
    private CanvasPool? _canvasPool;

    public Camera UsedCamera { get; private set; } = null!;

    /// Ready once it is configured.
    public override void OnInitService() { }

    /// <summary>
    /// Without a Configure call there are no effects, so Stop is not reached with a null canvas
    /// pool.
    /// </summary>
    public override void OnDestroyService() => CancelAllEffects();

    /// <summary>
    /// Readiness is signalled last, when canvases and images exist. Each call makes a new canvas
    /// pool and adds another hundred images.
    /// </summary>
    public void Configure(Camera cameraToUse, ICanvasCameraSetter canvasCameraSetter)
    {
        UsedCamera = cameraToUse;
        _canvasPool = new CanvasPool(Transform, canvasCameraSetter);
        _canvasPool.AddFixedCanvas(UiSortingOrder.Doobers);
        _canvasPool.AddFixedCanvas(UiSortingOrder.DoobersAboveModals);
        Preload(Preloaded);
        SignalReady();
    }

    private void Preload(int count)
    {
        _logger?.Log($"Pooling {count} doobers");
        for (int i = 0; i < count; i++)
        {
            _inactiveObjects.Push(new SceneObject("Doober", Transform, isRect: true, active: false).Add<Image>(image =>
                (image.TakesHits, image.KeepsAspect) = (false, true)));
        }
        _logger?.Log("Done pooling");
    }

    /// `firstObjectArrivedCallback` gets the seconds from the first arrival to the last: the counter counts as long.
    public uint PlayEffect(DooberConfig config, Action<float>? firstObjectArrivedCallback = null, Action? onEveryArriveCallback = null)
    {
        // Before Configure the request is dropped: no text, no sound, and neither callback is
        // called.
        if (!IsServiceReady() || _canvasPool is null) return INVALID_TICKET;
        if (config.showRewardText) ShowRewardText(config);
        AudioWrapper.Instance?.PostEvent("play_ui_reward_gain");

        var order = config.canvasSortOrder == UiSortingOrder.Unspecified ? UiSortingOrder.Doobers : config.canvasSortOrder;
        var effect = new RunningEffect(_canvasPool.GetCanvas(order));
        uint ticket = _nextEffectTicket++;
        _activeEffects[ticket] = effect;

        // An amount of zero or less gives no icons and no callbacks, but still a ticket. Its empty
        // tween list counts as finished, so the next check in Update returns the canvas.
        int count = Math.Min(config.amount, config.MaxObjectCount);
        Sequence? first = null;
        float longest = 0;
        for (int i = 0; i < count; i++)
        {
            var flight = config.variation == EffectVariation.Normal
                ? FlyNormally(Rent(effect, config.size), config, i, count, onEveryArriveCallback)
                : FlyInSeries(Rent(effect, config.size), config, onEveryArriveCallback);
            effect.Tweens.Add(flight);
            // The shortest flight arrives first, and that need not be the one with index 0. On a
            // tie the earlier one stays.
            if (first is null || flight.Seconds < first.Seconds) first = flight;
            longest = MathF.Max(longest, flight.Seconds);
        }
        if (first is not null && firstObjectArrivedCallback is not null)
        {
            // Flights of 1.0, 1.4 and 1.9 s call back at 0.7 s with a rest of 0.9 s. A single icon
            // gives a rest of 0.
            float rest = longest - first.Seconds;
            first.InsertCall(MathF.Max(0, first.Seconds - 0.3f), () => firstObjectArrivedCallback(rest));
        }
        return ticket;
    }

    private static void ShowRewardText(DooberConfig config)
    {
        var text = $"+{config.amount}";
        if (!string.IsNullOrEmpty(config.SpriteNameInText)) text += $" <sprite name={config.SpriteNameInText}>";
        TolvenarkFloatingTextManager.Instance?.ShowRewardText(new Vector3(config.source.X, config.source.Y, 0), text);
    }

    private Image Rent(RunningEffect effect, float size)
    {
        // Growing here means that Pop does not meet an empty stack. The image stays inactive until
        // its flight switches it on.
        if (_inactiveObjects.Count == 0) Preload(GrowBy);
        var icon = _inactiveObjects.Pop();
        icon.Rect.SizeDelta = new Vector2(size, size);
        icon.Transform.SetParent(effect.EffectCanvas.Transform, keepWorld: false);
        effect.RentedObjects.Add(icon);
        return icon;
    }

    protected override void Update()
    {
        // The timer advances while effects are active, and by unscaled time, so a changed game
        // speed does not delay the cleanup.
        if (_activeEffects.Count == 0 || (_activeEffectCheckTimer += Clock.UnscaledDelta) < HousekeepingTime) return;
        _activeEffectCheckTimer = 0;
        _tempKeys.Clear();
        foreach (var (ticket, effect) in _activeEffects)
            if (effect.Tweens.TrueForAll(static tween => tween.IsDone)) _tempKeys.Add(ticket);
        foreach (uint ticket in _tempKeys) CancelEffect(ticket, true);
    }

    public void CancelEffect(uint effectTicket, bool complete)
    {
        // Removing the entry and stopping it go together, so a second cancel or an unknown ticket
        // does nothing. Stopping twice would push the same images twice, and two flights could
        // then share one.
        if (_activeEffects.Remove(effectTicket, out var effect)) Stop(effect, complete);
    }

    public void CancelAllEffects()
    {
        // Flights are killed where they are, not completed. The dictionary is cleared after the
        // loop.
        foreach (var effect in _activeEffects.Values) Stop(effect, false);
        _activeEffects.Clear();
    }

    private void Stop(RunningEffect effect, bool complete)
    {
        // Tweens must end before their images return to the stack, or an old flight would go on
        // moving an image that a new effect has rented.
        foreach (var tween in effect.Tweens)
            if (complete) tween.Complete();
            else tween.Kill();
        foreach (var icon in effect.RentedObjects)
        {
            icon.Object.ActiveSelf = false;
            // The image stays under the old canvas until Rent gives it a new parent.
            _inactiveObjects.Push(icon);
        }
        _canvasPool!.ReturnCanvas(effect.EffectCanvas);
    }
}
