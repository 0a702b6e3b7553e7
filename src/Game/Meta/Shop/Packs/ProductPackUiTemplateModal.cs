/*
 * A dialog that carries one controller and closes itself once that controller has been activated.
 * For the two basic dialogs Build makes the controller, and GetTemplateController hands it out.
 * Shop/ProductPackModal starts empty and waits for SetTemplateController. Update watches the
 * controller on each frame, so nobody has to tell the dialog to close.
 */
using Engine.Ui;
using Game.Ui;

namespace Game.Meta;

/// A dialog that the backend lays out.
public abstract class UiTemplateModal : Modal
{
    public override void OnBackPressed() => Close();
}

/// Hosts the view of an offer, and goes when the player buys.
[Dialog("Shop/ProductPackModal", TapOutsideToClose = true)]
[Dialog("Shop/BasicProductPackInfoModal", TapOutsideToClose = true)]
[Dialog("Shop/BasicProductPopUpModal", TapOutsideToClose = true)]
public sealed class ProductPackUiTemplateModal : UiTemplateModal
{
    private UiTemplateController? _templateController;
    private UiRect _templateParent = null!;
    /// <summary>
    /// Stays null for a dialog that no promotion opened; then closing is not reported.
    /// </summary>
    private ProductPromotionAnalytics? _promotionAnalytics;

    public UiRect TemplateParent => _templateParent;

    public static ProductPackUiTemplateModal Open(string name) => UIModalService.Open<ProductPackUiTemplateModal>(name);

    protected override void Build()
    {
        _templateParent = Transform.AddRect("Content").Fill();
        // The name given to Open decides. The null case is expected and is filled later through
        // SetTemplateController.
        _templateController = ModalName switch
        {
            "Shop/BasicProductPopUpModal" => _templateParent.AddRect("Offer").Object.Add<BasicProductPackPopUpController>(),
            "Shop/BasicProductPackInfoModal" => _templateParent.AddRect("Offer").Object.Add<BasicProductPackInfoModalController>(),
            _ => null,
        };
        var close = GameKit.Icon(_templateParent, "close");
        close.Rect.Center(new Vector2(0.5f, 0.5f), Vector2.Zero, close.Rect.Size);
        CloseButton = close;
    }

    protected override void Update()
    {
        base.Update();
        // The pattern also covers an empty host. IsClosing keeps Close from being called again on
        // the frames while the dialog goes away.
        if (_templateController is { HasBeenActivated: true } && !IsClosing) Close();
    }

    public override void OnClosePressed()
    {
        base.OnClosePressed();
        _promotionAnalytics?.OnPromotionClosed();
    }

    public void SetPromotionAnalytics(ProductPromotionAnalytics analytics) => _promotionAnalytics = analytics;

    /// Gives the place for its view.
    public UiRect SetTemplateController(UiTemplateController newController)
    {
        // The error does not stop the change: the new controller replaces the old one, and Update
        // watches only the new one from then on.
        if (_templateController is not null) Log.Shop?.Error("Templated Product pack UI modal already has a template controller");
        _templateController = newController;
        return _templateParent;
    }

    public T? GetTemplateController<T>() where T : UiTemplateController
    {
        // An empty host ends in the error as well, since null matches no type.
        if (_templateController is T own) return own;
        Log.Shop?.Error($"Wrong template controller type in modal {Object.Name}");
        return null;
    }
}
