/*
 * Builds the first purchase banner as one large button with a picture, a heading and two areas
 * laid over each other. One area tells of the gift and its price, the other how many gifts are
 * still to come; the setup methods switch between them. Create returns the finished component,
 * ready for either setup.
 */
using Engine.Ui;
using Game.Backend;
using Game.Floor;
using Game.Ui;

namespace Game.Meta;

public sealed partial class PurchaseBonusBanner
{
    public static PurchaseBonusBanner Create(Transform parent)
    {
        // The look is made in the Add callback because OnCreated already writes to the label and
        // the image.
        var made = SceneObject.Build("First purchase", parent, made => made.Add<PurchaseBonusBanner>(banner => banner.BuildLook((UiRect)made.Transform)),
            isRect: true);
        return made.Get<PurchaseBonusBanner>()!;
    }

    private void BuildLook(UiRect root)
    {
        var panel = Kit.Frame(root, "panel");
        panel.Rect.Fill();
        ShopLook.Rays(panel.Transform.AddRect("Ground").Fill(20, 30, 20, 22), Color.Parse("#FFC04A"), Color.Parse("#8A6A20"), 1.6f);
        _image = panel.Transform.AddRect("Gift").Center(new Vector2(0, 0.5f), new Vector2(124, 4), new Vector2(130, 126))
            .Object.Add<Image>(image => (image.KeepsAspect, image.TakesHits) = (true, false));

        var heading = GameKit.Print(panel.Transform, 36, LocalizationEntries.UI_FIRST_PURCHASE);
        heading.Rect.Fill(220, 96, 230, 36);
        (heading.Align, heading.SmallestSize, heading.Wraps) = (TextAlign.Left, 24, false);
        var offer = panel.Transform.AddRect("Offer").Fill(220, 34, 30, 86);
        _infoText = GameKit.Print(offer, 26, isSecond: true);
        // Leaves 200 units free on the right for the price, which is 180 wide.
        _infoText.Rect.Fill(0, 0, 200, 0);
        _infoText.Align = TextAlign.Left;
        _realValueText = Kit.Text(offer, "", 38);
        _realValueText.Rect.Place(new Vector2(1, 0.5f), new Vector2(-20, 22), new Vector2(180, 60));
        _realValueText.Align = TextAlign.Right;
        // Has the same bounds as the offer area, so only one of them may be active at a time.
        var plan = panel.Transform.AddRect("Gifts to come").Fill(220, 34, 30, 86);
        _remainingTicks = GameKit.Print(plan, 26, LocalizationEntries.MENU_SHOP_DAYS_LEFT, isSecond: true);
        _remainingTicks.Align = TextAlign.Left;
        (_qualifying, _plan) = (offer.Object, plan.Object);

        // The whole banner shrinks when pressed. A tap asks the top bar for more gems, and does
        // nothing if there is no top bar.
        _toGems = root.Object.Add<ScalingButton>(button => (button.ScaledRoot, button.DownScale) = (root.Object, 0.97f));
        _toGems.OnClick.AddListener(() => Rozaru.TopBar.Get()?.AskForMore(InventoryExtension.GameCurrencyEnumIdGems));
    }
}
