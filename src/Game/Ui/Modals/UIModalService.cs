/*
 * Keeps the open dialogs in one list, the last entry being the one in front, and answers questions
 * about that list. CloseAllModal only asks dialogs to close. OnCloseModal then decides whether the
 * full-screen canvases come back, and DestroyModal takes a dialog off the list and destroys it.
 * The canvases are registered by their owners and switched on or off together.
 */
using Engine.Ui;
using Game.Floor;

namespace Game.Ui;

/// Opens, stacks and closes dialogs.
public sealed partial class UIModalService(Transform root, ICanvasCameraSetter uiCameraSetter) : Service
{
    private readonly List<Modal> _openModals = [];
    private readonly List<Canvas> _primaryFullScreenCanvases = [];

    // Opening
    private readonly Dictionary<string, Template> _modalsCache = [];
    private readonly List<Backdrop> _fadeoutPool = [];
    private bool _modalsPreloadingDone;

    public override void OnInitService()
    {
        PreloadModals();
        SignalReady();
    }

    public override void OnDestroyService()
    {
        _modalsCache.Clear();
        _openModals.Clear();
        _fadeoutPool.Clear();
    }

    public void Update() { }

    /// The dialog in front; names in the list don't count.
    public Modal? GetTopModal(bool includeSystem, params string[] modalsToExclude)
    {
        // Searches from the end, since later entries stand in front. With a normal dialog below a
        // system one, the normal one is returned when includeSystem is false.
        for (int i = _openModals.Count - 1; i >= 0; i--)
            if (Counts(_openModals[i], includeSystem, modalsToExclude)) return _openModals[i];
        return null;
    }

    private static bool Counts(Modal modal, bool includeSystem, string[] modalsToExclude) =>
        (includeSystem || !modal.IsSystemModal) && !modalsToExclude.Contains(modal.ModalName);

    public bool IsModalOpen()
    {
        // A dialog that is in the list but whose object is inactive does not count as open.
        foreach (var modal in _openModals)
            if (modal.Object.IsActive) return true;
        return false;
    }

    public void CloseAllModal(bool instantClose, bool includeSystem, params string[] modalsToExclude)
    {
        // Walks over a copy, front first, because closing may change the list during the loop.
        // AsEnumerable picks the Reverse that leaves _openModals in its order; the list's own
        // would turn it round in place.
        foreach (var modal in _openModals.AsEnumerable().Reverse().ToArray())
        {
            if (!Counts(modal, includeSystem, modalsToExclude)) continue;
            // Has to come before Close, so that closing already sees it.
            if (instantClose) modal.UseDefaultFade = false;
            modal.Close();
        }
    }

    public void OnCloseModal(Modal modal, bool reportErrorIfModalNotShown)
    {
        // Dialogs that are closing do not hold the canvases back. This one may still be in the
        // list, so it must be marked as closing by now, or it would find itself here and the
        // canvases would stay off.
        if (!modal.IsFullScreenModal || _openModals.Exists(static open => open is { IsFullScreenModal: true, IsClosing: false })) return;
        EnableFullScreenCanvas(true);
    }

    public void DestroyModal(Modal modal, bool reportErrorIfModalNotShown)
    {
        int index = _openModals.LastIndexOf(modal);
        if (index < 0)
        {
            // The flag decides only about the log entry: a dialog that is not in the list is left
            // alone either way.
            if (reportErrorIfModalNotShown) _logger?.Error("Can't find modal to close");
            return;
        }
        modal.Object.ActiveSelf = false;
        modal.GiveBackdropBack();
        modal.Object.Destroy();
        _openModals.RemoveAt(index);
        // Comes last, when the list no longer holds the dialog.
        TellScreenChanged();
    }

    /// For a dialog that went without this service, with the scene that it stood in.
    internal void Forget(Modal modal) => _openModals.Remove(modal);

    private static void TellScreenChanged()
    {
        Interface.Current.Pointers.ForgetHeldBack();
        var client = Shell.ClientInterface;
        client.SetTutorialCheckPending();
        client.SetDialoguesCheckPending();
        client.DismissReminder();
    }

    public void AddPrimaryFullScreenCanvas(Canvas canvas) => _primaryFullScreenCanvases.Add(canvas);
    public void RemovePrimaryFullScreenCanvas(Canvas canvas) => _primaryFullScreenCanvases.Remove(canvas);

    public void EnableFullScreenCanvas(bool enable)
    {
        // A canvas may be gone while still registered; it is skipped.
        foreach (var canvas in _primaryFullScreenCanvases)
            if (canvas.Exists()) canvas.Enabled = enable;
    }
}
