using Engine.Ui;

namespace Game.Meta;

/// Makes its cards from a template. The layout of its content places them.
public sealed class ProductContentArea : CardCollection
{
    [Authored] private Template? _rewardCardTemplate;
    [Authored] private UiRect? _contentRoot;

    /// A row of small cards, for screens that are built by code. Those that can be touched do what their settings say.
    public static ProductContentArea Create(UiRect row, float spacing = 8, bool canBeTouched = false)
    {
        row.Object.Add<Row>(made => (made.Spacing, made.Alignment) = (new Vector2(spacing, 0), new Vector2(0.5f, 0.5f)));
        return Make(row, canBeTouched ? "Cards/GoodCard" : "Cards/LootCard");
    }

    /// Rows of small cards below each other.
    public static ProductContentArea CreateGrid(UiRect area, int columns, Vector2 cell, Vector2 spacing)
    {
        area.Object.Add<Grid>(made => (made.Columns, made.Cell, made.Spacing, made.Alignment, made.FitsHeight) = (columns, cell, spacing, new Vector2(0.5f, 1), true));
        return Make(area);
    }

    private static ProductContentArea Make(UiRect area, string card = "Cards/LootCard") =>
        area.Object.Add<ProductContentArea>(made => (made._rewardCardTemplate, made._cardSettings) = (Engine.Assets.LoadNow<Template>(card).Result, GlobalAssets.Instance.CardSpriteSettings));

    protected override void OnCreated() => _contentRoot ??= Rect;
    protected override CardBasic GetCardView() => _rewardCardTemplate!.Instantiate<CardBasic>(_contentRoot ?? Rect);
}
