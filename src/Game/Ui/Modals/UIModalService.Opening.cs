/*
 * Finds or builds dialogs by name and puts them on the screen. PreloadModals fills _modalsCache
 * with templates; OpenModal takes one from there, else a dialog class of that name, else loads the
 * template while the game waits. Whichever way a dialog is made, SetupModal gives it its sorting
 * order and backdrop and enters it in _openModals. Backdrops come from a pool in which an inactive
 * one counts as free.
 */
using Engine.Ui;
using Game.Floor;
using Proto.Vantor;

namespace Game.Ui;

public sealed partial class UIModalService
{
    public const string MODALS_ASSET_LABEL = "modal";
    private const int InitialFadeoutPoolSize = 3;

    public bool IsModalsPreloadingDone => _modalsPreloadingDone;

    private void PreloadModals()
    {
        _modalsPreloadingDone = false;
        _logger?.Log("Started preloading modals");
        var load = Engine.Assets.LoadAll<Template>(Engine.Assets.Labelled(MODALS_ASSET_LABEL));
        load.Completed += OnPreloaded;
        // Doesn't wait for the load, so backdrops are at hand for dialogs that open meanwhile.
        AddFadeoutCanvasToPool(InitialFadeoutPoolSize);
    }

    private void OnPreloaded(AssetGroup<Template> load)
    {
        // The done flag stays false after a failure, so whoever waits for IsModalsPreloadingDone
        // doesn't go on.
        if (!load.Succeeded)
        {
            ErrorBroker.FatalClientError(ErrorBroker.ClientErrorCode.ResourceError,
                $"Unable to preload modals. Handle name {MODALS_ASSET_LABEL}, {load.Error}");
            return;
        }
        _logger?.Log($"Modal preloading finished successfully with {load.Handles.Count} modals loaded");
        foreach (var template in load.Results)
        {
            // The label may also cover templates that are no dialogs; these are passed over.
            if (template.Prototype.Get<Modal>() is not { } modal) continue;
            if (modal.ModalName.Length == 0)
                _logger?.Warning($"The modal {template.Name} has no name and is not preloaded: each time it opens, the game waits for it.");
            else _modalsCache[modal.ModalName] = template;
        }
        _modalsPreloadingDone = true;
    }

    /// For dialogs that always open. What is wrong when one does not is a fault of the installation.
    internal static M Open<M>(bool systemModal = false) where M : Modal => Open<M>(DialogAttribute.NameOf<M>(), systemModal);

    /// <summary>
    /// Turns both a missing service and a null result into an exception, so callers can chain
    /// setters at once. CanOpen is not asked.
    /// </summary>
    internal static M Open<M>(string modalName, bool systemModal = false) where M : Modal =>
        (Rozaru.Modals.Get() ?? throw new InvalidOperationException($"{modalName} can't open before the modal service runs."))
        .OpenModal<M>(modalName, systemModal, false) ?? throw new InvalidOperationException($"{modalName} did not open.");

    public M? OpenModal<M>() where M : Modal => OpenModal<M>(DialogAttribute.NameOf<M>());
    public M? OpenModal<M>(string modalName) where M : Modal => OpenModal<M>(modalName, false, false);

    /// A template of that name comes before the class.
    public M? OpenModal<M>(string modalName, bool systemModal, bool checkOpenConditions) where M : Modal
    {
        // Make is tried only if the cache has no such template. Its dialog is not in the scene
        // yet, so a wrong type or a refusal by CanOpen leaves nothing to clean up.
        if (!_modalsCache.ContainsKey(modalName) && DialogAttribute.Make(modalName) is { } own)
        {
            if (own is not M dialog) _logger?.Error($"Failed to open modal \"{modalName}\": it is no {typeof(M)}");
            else if (!checkOpenConditions || dialog.CanOpen()) return SetupModal(Place(dialog), systemModal);
            return null;
        }
        if (!_modalsCache.TryGetValue(modalName, out var template))
        {
            _logger?.Warning($"The modal {modalName} was not preloaded: the game waits for it.");
            if (Engine.Assets.LoadNow<Template>(modalName).Result is not { } loaded) return null;      // the load has said why
            // Cached under the requested name, so only the first opening waits.
            _modalsCache[modalName] = template = loaded;
        }
        // The prototype is asked, before any copy exists. If it has no M, the comparison of null
        // with false fails, and Make below leads to the error message.
        if (checkOpenConditions && template.Prototype.Get<M>()?.CanOpen() == false) return null;

        if (Make<M>(template) is { } modal) return SetupModal(modal, systemModal);
        _logger?.Error($"Failed to instantiate modal \"{template.Prototype.Name}\": it does not contain component of type {typeof(M)}");
        return null;
    }

    /// <summary>
    /// The variant that respects CanOpen: a refusal gives false and a null modal.
    /// </summary>
    public bool TryOpenModal<M>(string modalName, bool systemModal, [System.Diagnostics.CodeAnalysis.NotNullWhen(true)] out M? modal) where M : Modal =>
        (modal = OpenModal<M>(modalName, systemModal, true)) is not null;

    public M? OpenModal<M>(TemplateRef modalTemplateRef, bool systemModal) where M : Modal => OpenModalByAddress<M>(modalTemplateRef.Address, systemModal);

    public M? OpenModalByAddress<M>(string address, bool systemModal) where M : Modal
    {
        // Names that belong to a dialog class take the usual way; other addresses are loaded here
        // without the cache.
        if (DialogAttribute.Has(address)) return OpenModal<M>(address, systemModal, false);
        if (AssetAddressTools.LoadAndInstantiateTemplateBlocking<M>(address, root) is { } modal) return SetupModal(modal, systemModal);
        _logger?.Error($"Failed to open modal {address}");
        return null;
    }

    private M Place<M>(M dialog) where M : Modal
    {
        SceneObject.Build(dialog.GetType().Name, root, made =>
        {
            // The canvas goes on first, because OnCreated of the dialog asks for it.
            made.Add<Canvas>();
            made.Add(dialog);
        }, isRect: true);
        return dialog;
    }

    /// <summary>
    /// Checks the prototype first, so that a template of the wrong type puts no copy into the
    /// scene.
    /// </summary>
    private M? Make<M>(Template template) where M : Modal => template.Prototype.Get<M>() is null ? null : template.Instantiate<M>(root);

    /// Puts a dialog in front of the others, with a backdrop below it.
    public M SetupModal<M>(M modalInstance, bool systemModal) where M : Modal
    {
        int order = (int)(systemModal ? UiSortingOrder.FirstSystemModal : UiSortingOrder.FirstNormalModal);
        if (GetTopModal(true) is { } top)
        {
            // One above the top dialog, but not below the first order of its kind. With the top at
            // 12 and a lower start, the backdrop gets 13 and the dialog 14.
            order = Math.Max(order, top.Canvas.Order + 1);
            // Only an ordinary dialog that isn't closing is faded out behind the new one; full
            // screens and pages stay in sight.
            if (top is { IsFullScreenModal: false, IsPage: false, IsClosing: false }) modalInstance.Covered = top;
        }

        if (!modalInstance.IsFullScreenModal)
        {
            var backdrop = GetFadeoutFromPool();
            if (backdrop is null)
            {
                AddFadeoutCanvasToPool(1);
                backdrop = GetFadeoutFromPool()!;
            }
            // Activating it also marks it as taken until GiveBackdropBack. It starts clear, and
            // Dim darkens it as the dialog slides in.
            backdrop.Object.ActiveSelf = true;
            (backdrop.DrawAlpha, backdrop.Tapped) = (0, null);
            backdrop.Canvas.Order = order++;
            modalInstance.FadeOut = backdrop;
        }
        else EnableFullScreenCanvas(false);

        modalInstance.IsSystemModal = systemModal;
        // Must follow the backdrop, which has raised order by one; otherwise both would share a
        // number.
        uiCameraSetter.SetCanvasCamera(modalInstance.Canvas, order);
        if (modalInstance.Canvas.Get<TutorialUiElement>() is { } element) element.AlwaysAllow = systemModal;
        TellScreenChanged();
        _openModals.Add(modalInstance);
        return modalInstance;
    }

    public void AddFadeoutCanvasToPool(int count)
    {
        // SetupModal counts on a new backdrop being inactive, since it looks for it in the pool
        // right afterwards.
        for (int i = 0; i < count; i++) _fadeoutPool.Add(Backdrop.Create(root, uiCameraSetter));
    }

    public Backdrop? GetFadeoutFromPool() => _fadeoutPool.Find(backdrop => !backdrop.Object.ActiveSelf);
}
