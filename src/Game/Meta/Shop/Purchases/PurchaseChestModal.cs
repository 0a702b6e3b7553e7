/*
 * Shows a chest's contents, either for sale or just to look at. For a sale, Setup takes the
 * product, fills the page through SetupChest and ties the button to PurchaseChest, which hands
 * over to ShopPurchase. For a look, the caller uses SetupChest and then SetupCallback, which gives
 * the button another text and action. Both ways share the widgets that Build has made.
 */
using System.Collections;
using Engine.Ui;
using Game.Battle;
using Game.Floor;
using Game.Ui;
using Proto;

namespace Game.Meta;

/// What a chest holds, what it may hold and how likely that is. Sells it, or only shows it.
[Dialog("Shop/PurchaseChestModal", TapOutsideToClose = true)]
public sealed partial class PurchaseChestModal : Modal
{
    private const float LayoutDelay = 0.1f;      // seconds

    private ScalingButton PurchaseButton = null!;
    private LocalizedTextLabel PurchaseButtonText = null!, _chestName = null!;
    private Image ChestImage = null!;
    private ProductContentArea _cardContentArea = null!;

    private ShopProductV2? _shopProduct;
    private Action? _onPurchaseSuccessCallback;

    public static PurchaseChestModal Open() => UIModalService.Open<PurchaseChestModal>();

    public void SetOnPurchaseSuccessCallback(Action? callback) => _onPurchaseSuccessCallback = callback;
    public void Setup(ShopProductV2 productObject)
    {
        _shopProduct = productObject;
        // Comes before the product's title is set, because SetupChest writes the chest's own title
        // and the product's, if it has one, must win. The prize has to hold at least one chest.
        SetupChest(productObject.Prize.ChestPrizes[0].Id);
        productObject.SetProductPriceToText(PurchaseButtonText);
        PurchaseButton.OnClick.AddListener(PurchaseChest);
        // A dimmed button keeps its listener; ShopPurchase checks the funds again and answers a
        // tap with a toast.
        PurchaseButton.SetDimmed(!productObject.CanPlayerAfford());
        _frame.ShowBalance(productObject);
        if (productObject.Title.Length > 0)
            _chestName.SetLocalizationReference(LocalizedKey.FromFullId(productObject.Title, LocalizationEntries.LOC_METAGAME_TEXTS));
    }

    public PurchaseChestModal SetupChest(string chestId)
    {
        if (World.GetChestDef(chestId) is { } chest) SetupChest(chest);
        else Log.Shop?.Error($"There is no chest {chestId}");
        return this;
    }

    public void SetupChest(Chest chest)
    {
        _chestName.SetLocalizationReference(LocalizationGlobals.MetaGame(chest.Title));
        _frame.Frame.Cloth = chest.ChestVisual == ChestVisual.LargeRoyal ? "ribbon-royal" : "ribbon";
        Shell.Instance?.LoadSpriteFromAddress(ChestImage, Globals.GetChestSpriteAddressById(chest.Id));
        // Contents depend on the player's level, taken as 1 while the player isn't known. Without
        // contents the title, ribbon and picture are already set, but cards, chances and height
        // stay as they were.
        if (World.FindChestContentForPlayerLevel(chest, Rozaru.Player.Get()?.Inventory?.Player?.Level ?? 1, out _) is not { } contents) return;
        int cards = _cardContentArea.Fill(contents, CardCollection.CardSettingsWithToast);
        ShowCardNames();
        MakeRoomFor(cards);
        ShowChances(contents);
        StartRoutine(LayOutAgain());
    }

    private IEnumerator LayOutAgain()
    {
        // Gives the new cards a moment before the grid is rebuilt.
        yield return Wait.Seconds(LayoutDelay);
        _cardContentArea.Get<Grid>()?.Rebuild();
    }

    /// For a chest that isn't sold here. Without an action the button only closes.
    public void SetupCallback(LocalizedKey? buttonText, Action? onClick)
    {
        PurchaseButton.OnClick.RemoveAllListeners();
        // Close is added first and so comes before the caller's action.
        PurchaseButton.OnClick.AddListener(Close);
        if (onClick is not null) PurchaseButton.OnClick.AddListener(onClick);
        PurchaseButtonText.SetLocalizationReference(onClick is null ? LocalizationEntries.UI_CLOSE : buttonText);
        _frame.ShowBalance(null);
    }

    private void PurchaseChest()
    {
        // The callback is read at the tap, so it may be set after Setup.
        if (_shopProduct is { } product) ShopPurchase.Start(this, product, _onPurchaseSuccessCallback);
    }
}
