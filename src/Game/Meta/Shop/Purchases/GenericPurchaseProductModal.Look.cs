using Engine.Ui;
using Game.Client;
using Game.Floor;
using Game.Ui;

namespace Game.Meta;

public sealed partial class GenericPurchaseProductModal
{
    private const float CardScale = 1.7f;

    private PurchaseFrame _frame = null!;
    private ProductContentArea _others = null!;

    protected override void Build()
    {
        _frame = new PurchaseFrame(this, "ember");
        (_purchaseButton, _purchaseButtonText, _titleText) = (_frame.Buy, _frame.BuyText, _frame.Frame.Title);
        _titleText.SmallestSize = 28;
        var place = _frame.Stage.AddRect("Card").Center(new Vector2(0.5f, 0.48f), Vector2.Zero, new Vector2(106, 135) * CardScale);
        place.Object.Add<HitArea>();
        _productCard = Engine.Assets.LoadNow<Template>("Cards/LootCard").Result!.Instantiate<CardBasic>(place);
        _productCard.Rect.Center(new Vector2(0.5f, 0.5f), Vector2.Zero, new Vector2(106, 135));
        _productCard.Transform.LocalScale = Vector3.One * CardScale;
        _cardButton = place.Object.Add<ScalingButton>(button => button.ScaledRoot = place.Object);
        _others = ProductContentArea.Create(_frame.Stage.AddRect("Cards").Center(new Vector2(0.5f, 0.48f), Vector2.Zero, new Vector2(560, 180)), 12);

        _incentiveText = _frame.Frame.AddText(32);
        _detailsText = _frame.Frame.AddText(25, isSecond: true);
        _detailsText.SetLocalizationReference(LocalizationEntries.UI_TAP_FOR_DETAILS);
        foreach (var text in new[] { _incentiveText, _detailsText }) _frame.AddAboveFoot(text.Transform);
    }

    /// No amount hides where a hero's picture is cut.
    private void StandOnEdge() => ((UiRect)_productCard.Transform.Find("Card/Place")!).Place(new Vector2(0.5f, 0), new Vector2(0, 24), new Vector2(130, 150));

    /// For what no card shows: whoever sells it fills the stage and the room below.
    internal PurchaseFrame ClearStage()
    {
        foreach (var part in new[] { _productCard.Transform.Parent!, _others.Transform, _incentiveText.Transform, _detailsText.Transform })
            part.Object.ActiveSelf = false;
        return _frame;
    }

    /// Whatever brings several things shows them all.
    private void ShowOtherCards(List<CardSetup> cards)
    {
        bool areSeveral = cards.Count > 1;
        _others.Object.ActiveSelf = areSeveral;
        _productCard.Transform.Parent!.Object.ActiveSelf = !areSeveral;
        if (areSeveral && _others.Fill(_shopProduct.GetGoods(), CardCollection.CardSettingsWithToast) == 0)
            _others.Fill(_shopProduct.ChestContent, CardCollection.CardSettingsWithToast);
        _others.Transform.LocalScale = Vector3.One * MathF.Min(1.4f, 4.4f / Math.Max(1, cards.Count));
    }
}
