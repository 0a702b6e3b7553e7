using Engine.Ui;
using Game.Client;
using Game.Floor;
using Proto.GameData.HomeBase;

namespace Game.Meta;

/// Something that can be made, with its price and its time.
public sealed class RecipeSlotUI : Component
{
    public const float Height = 116;

    private CurrencyPaymentButton? _startButton;

    public Recipe Recipe { get; private set; } = null!;

    public static RecipeSlotUI Create(Transform parent, Recipe recipe, bool isUnlocked, int unlockedAtLevel, Func<bool> validation, Action<RecipeSlotUI> start)
    {
        var row = BuildingDetailModal.Row(parent, Height);
        var slot = row.Object.Add<RecipeSlotUI>(made => made.Recipe = recipe);
        var (exchange, good) = (recipe.ResourcesExchange, BuildingDetailModal.GoodOf(recipe.ResourcesExchange.OutputResources));
        var picture = BuildingDetailModal.PictureIn(row, good?.DisplayedSprite?.Address, 84, 18);
        BuildingDetailModal.LineIn(row, 30, 122, 300, 58, 12).SetLocalizationReference(LocalizedKey.FromTextRef(good?.DisplayedNameV2));
        var below = BuildingDetailModal.LineIn(row, 26, 164, 290, 14, 60, isSecond: true);
        BuildingDetailModal.PictureIn(row, isUnlocked ? "Kit[clock]" : "Kit[lock]", 34, 122).Rect.AnchoredPosition += new Vector2(0, -24);
        if (!isUnlocked)
        {
            below.SetLocalizationReference(LocalizationEntries.MENU_HOME_OPENS_AT, unlockedAtLevel + 1);
            picture.Color = Color.White.WithAlpha(0.45f);
            row.Object.Get<Image>()!.Color = Color.Parse("#E4DCD2");
            return slot;
        }
        below.SetNonLocalizedText(HomeBaseTexts.TimeOf(exchange.Duration));
        var button = slot._startButton = CurrencyPaymentButton.Create(row, "go", 30);
        button.Object.Name = $"make-{Path.GetFileNameWithoutExtension(recipe.Header.Source)}";
        button.Rect.Place(new Vector2(1, 0.5f), new Vector2(-14, 2), new Vector2(276, 100));
        button.ButtonText.SetNonLocalizedText("");
        button.ButtonText.Object.ActiveSelf = false;
        button.CostFormat = "{0} {2}/{1}";
        button.Setup(exchange.Cost + exchange.InputResources, false);      // goods and coins stand side by side
        button.OnValidateBeforePurchase = validation;
        button.OnPurchase = _ => start(slot);
        return slot;
    }

    /// Without a free place it is grey, and says why when it is pressed.
    public void UpdateButton(bool hasRoom)
    {
        _startButton?.UpdateCostText();
        _startButton?.Button.SetDimmed(!hasRoom);
    }
}
