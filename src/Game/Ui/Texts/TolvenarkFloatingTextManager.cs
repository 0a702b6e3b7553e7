/*
 * Shows floating texts by the id of their preset. The ShowText overloads end in two, one for plain
 * strings and one for localized keys; both find the preset, rent a text from the pool and let it
 * display itself. From then on the text runs alone and returns itself through Instance. OnCreated
 * makes the canvases before OnFirstFrame preloads the pools, since new texts are put under
 * DefaultCanvas.
 */
using Engine.Ui;
using Game.Floor;

namespace Game.Ui;

/// Shows texts that rise and vanish by themselves: toasts, rewards, damage. A text with an id takes the place of the last one with it.
public sealed partial class TolvenarkFloatingTextManager : Component
{
    private static TolvenarkFloatingTextManager? _instance;

    [Authored] private TolvenarkFTSettings _settings = new();

    private CanvasPool _canvasPool = null!;

    // Pool
    private readonly Dictionary<Template, Stack<TolvenarkFloatingText>> _inactiveObjects = [];
    private readonly Dictionary<string, TolvenarkFloatingText> _runningEntriesByIds = [];
    private readonly Dictionary<TolvenarkFloatingText, Template> _entriesByType = [];

    /// <summary>
    /// Searches the running components only when the remembered manager is gone, and gives null if
    /// there is none.
    /// </summary>
    public static TolvenarkFloatingTextManager? Instance =>
        _instance.Exists() ? _instance : _instance = Host.Current.Running<TolvenarkFloatingTextManager>() is [var first, ..] ? first : null;

    /// For all that is not in front of dialogs.
    public Canvas DefaultCanvas { get; private set; } = null!;

    protected override void OnCreated()
    {
        _instance = this;
        _canvasPool = new CanvasPool(Transform, Shell.Instance as ICanvasCameraSetter ?? new PlainCanvases());
        // The fixed orders have to be added before the first GetCanvas, which would otherwise lend
        // a dynamic canvas for them.
        _canvasPool.AddFixedCanvas(UiSortingOrder.FloatingTextNormal);
        _canvasPool.AddFixedCanvas(UiSortingOrder.FloatingTextAboveModals);
        _canvasPool.AddFixedCanvas(UiSortingOrder.FloatingTextAboveDoobersModals);
        // Never given back, so its use count stays at 1 or more and the canvas stays enabled when
        // the last text on it leaves.
        DefaultCanvas = _canvasPool.GetCanvas(UiSortingOrder.FloatingTextNormal);
    }

    protected override void OnFirstFrame()
    {
        // Templates not listed here still work: their pool grows at the first rental.
        foreach (var pool in _settings.PoolSettings)
            if (pool.Template is { } template) Preload(template, pool.PoolPreloadedCount);
    }

    protected override void OnDestroyed()
    {
        // Another manager may have taken the place meanwhile, and that one has to stay.
        if (_instance == this) _instance = null;
    }

    /// The middle of the screen, for texts without a place.
    public Vector3 Middle => DefaultCanvas.Transform.PointToWorld(DefaultCanvas.Rect.Area.Center);

    /// <summary>
    /// The empty id means that nothing is replaced: each call rents a text of its own.
    /// </summary>
    public void ShowText(string presetId, Vector3 position, string text, TolvenarkFTSettings.PresetOverride? presetOverride = null,
        TolvenarkFTSettings.DisplayOverride? displayOverride = null) =>
        ShowText(presetId, position, text, "", presetOverride, displayOverride);

    public void ShowText(string presetId, Vector3 position, string text, string id, TolvenarkFTSettings.PresetOverride? presetOverride = null,
        TolvenarkFTSettings.DisplayOverride? displayOverride = null)
    {
        // Shows nothing if the preset is unknown, which is logged, or has no template.
        if (Find(presetId) is { } preset) RentObjectFromPool(preset, id)?.Display(preset, position, text, presetOverride, displayOverride);
    }

    public void ShowText(string presetId, Vector3 position, LocalizedKey textKey, string id) => ShowText(presetId, position, textKey, id, null, null);

    public void ShowText(string presetId, Vector3 position, LocalizedKey textKey, TolvenarkFTSettings.PresetOverride? presetOverride,
        TolvenarkFTSettings.DisplayOverride? displayOverride, params object?[] arguments) =>
        ShowText(presetId, position, textKey, "", presetOverride, displayOverride, arguments);

    public void ShowText(string presetId, Vector3 position, LocalizedKey textKey, string id, TolvenarkFTSettings.PresetOverride? presetOverride,
        TolvenarkFTSettings.DisplayOverride? displayOverride, params object?[] arguments)
    {
        // Without arguments the key keeps those it may already carry.
        if (Find(presetId) is { } preset)
            RentObjectFromPool(preset, id)?.LocalizedDisplay(preset, position, textKey, presetOverride, displayOverride, arguments);
    }

    private TolvenarkFTSettings.Preset? Find(string presetId)
    {
        var preset = _settings.GetPresetById(presetId);
        if (preset is null) EngineConsole.Warning($"There is no floating text \"{presetId}\".");
        return preset;
    }

    public void ShowRewardText(Vector3 position, string text) => ShowText("reward_normal", position, text);

    /// <summary>
    /// Does nothing while no manager runs. A second toast with the same id restarts the first
    /// instead of lying on top of it.
    /// </summary>
    public static void ShowToastText(string id, LocalizedKey textKey, params object?[] arguments)
    {
        if (Instance is { } manager) manager.ShowText("toast_normal", manager.Middle, textKey, id, null, null, arguments);
    }

    /// Before its time, once the player has done what it asks for.
    public void HideText(string id)
    {
        // Goes back to the pool at once, without fading. The return also removes the id, so hiding
        // twice does no harm.
        if (_runningEntriesByIds.TryGetValue(id, out var running) && running.Exists()) ReturnObjectToPool(running);
    }

    public static void ShowComingSoonToast() => ShowToastText("coming_soon", LocalizationEntries.MSG_COMING_SOON);
}
