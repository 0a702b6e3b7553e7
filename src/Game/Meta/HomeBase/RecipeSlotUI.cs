/*
 * Builds one row of a list of recipes: the product's card and name, and below the name the time it
 * takes or the level that opens it. Create does all of this in one go, and only an unlocked recipe
 * gets a payment button. That button asks the caller's validation before the purchase and then
 * calls start with this slot, whose Recipe tells what to make. UpdateButton is for later changes
 * of stock or of free places.
 */
using Engine.Ui;
using Game.Client;
using Game.Floor;
using Proto.GameData.HomeBase;

namespace Game.Meta;

/// Something that can be made, with its price and its time.
public sealed class RecipeSlotUI : Component
{
    public const float Height = 124;

    /// <summary>
    /// Stays null for a locked recipe, which makes UpdateButton do nothing there.
    /// </summary>
    private CurrencyPaymentButton? _startButton;

    public Recipe Recipe { get; private set; } = null!;

    public static RecipeSlotUI Create(Transform parent, Recipe recipe, bool isUnlocked, int unlockedAtLevel, Func<bool> validation, Action<RecipeSlotUI> start)
    {
        var row = BuildingDetailModal.Row(parent, Height);
        var slot = row.Object.Add<RecipeSlotUI>(made => made.Recipe = recipe);
        var (exchange, good) = (recipe.ResourcesExchange, BuildingDetailModal.GoodOf(recipe.ResourcesExchange.OutputResources));
        var card = HomeBaseCards.CreatePlace(row, new Vector2(0, 0.5f), new Vector2(12, 2), 108);
        card.FillFirst(exchange.OutputResources, HomeBaseCards.Stored);
        BuildingDetailModal.LineIn(row, 30, 112, 290, 62, 14).SetLocalizationReference(LocalizedKey.FromTextRef(good?.DisplayedNameV2));
        var below = BuildingDetailModal.LineIn(row, 26, 152, 290, 18, 64, isSecond: true);
        // The picture is moved down by 24 to stand beside the second line, the one it belongs to.
        BuildingDetailModal.PictureIn(row, isUnlocked ? "Kit[clock]" : "Kit[lock]", 34, 112).Rect.AnchoredPosition += new Vector2(0, -24);
        // A locked row is finished here: its level is shown counted from 1, its card and ground
        // are paler, and nothing in it starts a recipe.
        if (!isUnlocked)
        {
            below.SetLocalizationReference(LocalizationEntries.MENU_HOME_OPENS_AT, unlockedAtLevel + 1);
            card.Object.Add<CanvasGroup>(group => group.Alpha = 0.45f);
            row.Object.Get<Image>()!.Color = Color.Parse("#E4DCD2");
            return slot;
        }
        below.SetNonLocalizedText(HomeBaseTexts.TimeOf(exchange.Duration));
        var button = slot._startButton = CurrencyPaymentButton.CreateInTwoLines(row, "go", 32, 28);
        button.Object.Name = $"make-{Path.GetFileNameWithoutExtension(recipe.Header.Source)}";
        button.Rect.Place(new Vector2(1, 0.5f), new Vector2(-14, 2), new Vector2(266, 108));
        button.ButtonText.SetLocalizationReference(LocalizationEntries.UI_MAKE);
        button.CostFormat = "{0} {2}/{1}";
        // Coins and goods are added into one price, so a single button checks and shows both.
        button.Setup(exchange.Cost + exchange.InputResources, false);      // goods and coins stand side by side
        button.OnValidateBeforePurchase = validation;
        button.OnPurchase = _ => start(slot);
        return slot;
    }

    /// Without a free place it is grey.
    public void UpdateButton(bool hasRoom)
    {
        _startButton?.UpdateCostText();
        _startButton?.Button.SetDimmed(!hasRoom);
    }
}
