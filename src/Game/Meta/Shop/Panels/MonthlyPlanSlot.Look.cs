/*
 * Builds the look of one plan slot and the dialog that asks before a plan is bought with game
 * currency. Create makes the object and fills, through BuildLook, the fields that the other half
 * of the class later writes to. BuildRewards lays out the three reward lines for both slot and
 * dialog, and ShowCurrency repaints their pictures when a plan pays something other than gems. The
 * dialog copies texts and sprites from the slot, so the slot must be set up before AskFirst runs.
 */
using Engine.Ui;
using Game.Backend;
using Game.Floor;
using Game.Ui;
using Proto;

namespace Game.Meta;

public sealed partial class MonthlyPlanSlot
{
    private const float Height = 400;
    /// <summary>
    /// Ground completes a sprite address, so "ember" loads Shop/Templates/pack_bg_ember; Heap is
    /// the name of a Kit picture. The two go together as one look.
    /// </summary>
    private static readonly (string Ground, string Heap)[] _looks = [("ember", "gem-sack"), ("night", "gem-barrel")];

    private Image _heap = null!;
    private readonly List<Image> _signs = [];

    /// <summary>
    /// The look is built inside the Add callback because OnCreated already hangs a listener on
    /// _buyButton, which BuildLook makes. Looks repeat by index: slot 0 gets "ember", slot 1
    /// "night", and slot 2 would get "ember" again.
    /// </summary>
    public static MonthlyPlanSlot Create(Transform parent, int index) =>
        SceneObject.Build("Plan", parent, made => made.Add<MonthlyPlanSlot>(slot => slot.BuildLook((UiRect)made.Transform, _looks[index % _looks.Length])),
            isRect: true).Get<MonthlyPlanSlot>()!;

    private void BuildLook(UiRect root, (string Ground, string Heap) look)
    {
        root.Object.Add<LayoutElement>(element => element.Preferred = new Vector2(-1, Height));
        var panel = Kit.Frame(root, "panel");
        panel.Rect.Fill();
        var face = panel.Transform.AddRect("Face").Fill(18, 28, 18, 20);
        var ground = face.AddRect("Ground").Fill().Object.Add<Image>(image => image.TakesHits = false);
        ground.Sprite = Engine.Assets.LoadNow<Sprite>($"Shop/Templates/pack_bg_{look.Ground}").Result;
        _heap = Kit.Picture(face, look.Heap);
        _heap.KeepsAspect = true;
        _heap.Rect.Center(new Vector2(0, 0.46f), new Vector2(124, 0), new Vector2(210, 200));

        _title = GameKit.Text(face, 46);
        _title.Rect.Fill(262, 272, 16, 8);
        (_title.Align, _title.SmallestSize, _title.Wraps) = (TextAlign.Left, 28, false);
        // _signs collects the currency picture of each line here, so that ShowCurrency can swap
        // them later and AskFirst can copy the first.
        var rewards = Kit.Frame(face, "row").Rect.Fill(258, 116, 14, 74);
        (_purchaseRewardText, _tickRewardText, _totalRewardText) = BuildRewards(rewards.AddRect("Lines").Fill(22, 14, 20, 8), "gem", _signs);

        var time = face.AddRect("Time").Fill(256, 24, 230, 256);
        time.Object.Add<Row>(row => (row.Spacing, row.Alignment) = (new Vector2(8, 0), new Vector2(0.5f, 0.5f)));
        var clock = Kit.Picture(time, "clock", 0.55f);
        clock.KeepsAspect = true;
        clock.Object.Add<LayoutElement>(element => (element.Minimum, element.Preferred) = (new Vector2(40, 40), new Vector2(40, 40)));
        // Both texts stand in the same row with the same wording. Setup switches one on and the
        // other off, so the row shows either the days left, in the healing colour, or the plan's
        // full length.
        var (off, on) = (GameKit.Text(time, 28, LocalizationEntries.UI_NUMBER_DAYS), GameKit.Text(time, 28, LocalizationEntries.UI_NUMBER_DAYS));
        (off.Wraps, on.Wraps, on.Color) = (false, false, Palette.Healing);
        (_tickTimerTextInactive, _tickTimerTextRunning) = (off, on);

        _buyButton = ShopLook.PriceButton(face, "go", new Vector2(240, 92));
        _buyButton.Rect.Center(new Vector2(1, 0), new Vector2(-134, 58), _buyButton.Rect.SizeDelta);
        // The price label belongs to the button that ShopLook made, so it is looked up there, even
        // if it is inactive at this moment. Setup relies on it being found.
        _costText = _buyButton.Object.GetInChildren<LocalizedTextLabel>(inactiveToo: true)!;
        var seal = Kit.Picture(panel.Transform, "seal");
        seal.Rect.Center(new Vector2(0, 1), new Vector2(54, -54), seal.Rect.Size);
        seal.Transform.LocalAngles = new Vector3(0, 0, 8);
        _valueXText = GameKit.Text(seal.Transform, 26, LocalizationEntries.MENU_SHOP_WORTH);
        _valueXText.Rect.Fill(12, 12, 12, 12);
        _valueXText.Wraps = false;
    }

    /// <summary>
    /// Opens the purchase dialog for a product priced in game currency and puts the plan's heap and
    /// rewards on its stage in place of what was there. OnClickBuy comes here only after its own
    /// checks.
    /// </summary>
    private void AskFirst(ShopProductV2 product)
    {
        var dialog = GenericPurchaseProductModal.Open();
        dialog.Setup(product);
        // The prize is shown only after the purchase has succeeded, and only if the plan gives
        // something at once.
        if (_firstGift is { } gift) dialog.SetOnPurchaseSuccessCallback(() => DisplayPrizeModal.Open(gift));
        var frame = dialog.ClearStage();
        var heap = Kit.Picture(frame.Stage, "gem");
        (heap.Sprite, heap.KeepsAspect) = (_heap.Sprite, true);
        heap.Rect.Center(new Vector2(0.5f, 0.5f), Vector2.Zero, new Vector2(230, 220));
        var room = frame.Frame.AddRoom("Rewards", 210);
        frame.AddAboveFoot(room);
        var signs = new List<Image>();
        var (now, tick, total) = BuildRewards(Kit.Frame(room, "row").Rect.Fill(20, 0, 20, 0).AddRect("Lines").Fill(30, 18, 28, 14), "gem", signs);
        // Nothing is counted again: the dialog takes over the sprite and the texts the slot shows
        // right now. _signs[0] exists because BuildRewards adds a picture for each of its three
        // lines.
        foreach (var sign in signs) sign.Sprite = _signs[0].Sprite;
        (now.Text, tick.Text, total.Text) = (_purchaseRewardText.Text, _tickRewardText.Text, _totalRewardText.Text);
    }

    /// Three lines: at once, every day, all together.
    internal static (Label Now, Label Tick, Label Total) BuildRewards(UiRect lines, string currency, List<Image>? signs = null)
    {
        lines.Object.Add<Column>();
        return (AddLine(LocalizationEntries.UI_PURCHASE_REWARD, 30), AddLine(LocalizationEntries.UI_DAILY_REWARD, 30),
            AddLine(LocalizationEntries.UI_TOTAL_REWARD, 38));

        Label AddLine(LocalizedKey caption, float size)
        {
            var line = lines.AddRect("Line");
            // Equal flexible sizes let the three lines share the height of the column evenly,
            // whatever room the caller gives.
            line.Object.Add<LayoutElement>(element => element.Flexible = new Vector2(1, 1));
            var name = GameKit.Print(line, 28, caption, isSecond: true);
            (name.Align, name.Wraps) = (TextAlign.Left, false);
            var sum = line.AddRect("Sum").Fill();
            sum.Object.Add<Row>(row => (row.Spacing, row.Alignment) = (new Vector2(6, 0), new Vector2(1, 0.5f)));
            var sign = Kit.Picture(sum, currency);
            sign.KeepsAspect = true;
            sign.Object.Add<LayoutElement>(element => element.Preferred = new Vector2(40, 40));
            // A caller that passes a list gets the pictures back in line order and can repaint
            // them; without one they keep the currency named in the call.
            signs?.Add(sign);
            var amount = Kit.Print(sum, "", size);
            amount.Wraps = false;
            return amount;
        }
    }

    /// <summary>
    /// Puts the pictures of a currency on the lines and the heap. The signs get the currency's
    /// displayed sprite; if it has no address, they stay as they were.
    /// </summary>
    internal static void ShowCurrency(ulong currency, Image heap, List<Image> signs)
    {
        bool isGems = currency == InventoryExtension.GameCurrencyEnumIdGems;
        string? address = Rozaru.Currency.Get()?.GetGameCurrencyDef((CurrencyEnum)currency)?.DisplayedSprite?.Address;
        foreach (var sign in signs)
            if (address is { Length: > 0 }) Shell.Instance?.LoadSpriteFromAddress(sign, address);
        // The look already brought a heap of gems, so for gems the heap is left alone. Gold has a
        // sack of its own in the Kit, and other currencies use the same sprite as the signs.
        if (isGems) return;
        if (currency == InventoryExtension.GameCurrencyEnumIdGold) heap.Sprite = Kit.Piece("gold-sack");
        else if (address is { Length: > 0 }) Shell.Instance?.LoadSpriteFromAddress(heap, address);
    }
}
