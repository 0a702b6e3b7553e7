/*
 * Creates each dialog on a canvas of its own and keeps a list of the open ones. Nobody reports a
 * closing here: dialogs that no longer exist are dropped in Update and whenever IsModalOpen is
 * asked.
 */
using Engine.Ui;

namespace Game.Ui;

/// Opens, stacks and closes dialogs.
public sealed partial class UIModalService(Transform root, ICanvasCameraSetter uiCameraSetter) : Service
{
    private const int FirstNormalModal = 500, FirstSystemModal = 19000;

    private readonly List<Modal> _openModals = [];

    public override void OnInitService() => SignalReady();
    public override void OnDestroyService() => _openModals.Clear();

    public bool IsModalOpen()
    {
        // Cleaned up here too, so the answer doesn't wait for the next Update.
        _openModals.RemoveAll(modal => !modal.Exists());
        return _openModals.Count > 0;
    }

    public void Update() => _openModals.RemoveAll(modal => !modal.Exists());

    internal static T Make<T>(string name, bool isSystem) where T : Modal, new()
    {
        var service = Rozaru.Modals.Get() ?? throw new InvalidOperationException($"{name} can't open before the dialogs are ready.");
        return service.Open<T>(name, isSystem);
    }

    private T Open<T>(string name, bool isSystem) where T : Modal, new()
    {
        var made = new SceneObject(name, isRect: true, scene: root.Object.Scene);
        var canvas = made.Add<Canvas>();
        // With two dialogs open, of either kind, the next normal one gets 502 and a system one
        // 19002. The new dialog joins the list only afterwards.
        uiCameraSetter.SetCanvasCamera(canvas, (isSystem ? FirstSystemModal : FirstNormalModal) + _openModals.Count);
        var modal = made.Add<T>(opened => opened.IsSystemModal = isSystem);
        _openModals.Add(modal);
        return modal;
    }
}
