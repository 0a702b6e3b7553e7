using Engine.Ui;
using Game.Client;
using Game.Ui;
using Proto;
using Proto.Ui;

namespace Game.Meta;

/// Makes its cards from a template, or small ones that answer touch if they have something to say. The layout of its content places them.
public sealed partial class ProductContentArea : CardCollection
{
    [Authored] private Template? _rewardCardTemplate;
    [Authored] private UiRect? _contentRoot;
    private UiRect? _room;
    private float _largest;

    /// A row of small cards, for screens that are built by code.
    public static ProductContentArea Create(UiRect row, float spacing = 8)
    {
        row.Object.Add<Row>(made => (made.Spacing, made.Alignment) = (new Vector2(spacing, 0), new Vector2(0.5f, 0.5f)));
        return Make(row);
    }

    /// Rows of small cards below each other.
    public static ProductContentArea CreateGrid(UiRect area, int columns, Vector2 cell, Vector2 spacing)
    {
        area.Object.Add<Grid>(made =>
            (made.Columns, made.Cell, made.Spacing, made.Alignment, made.FitsHeight) = (columns, cell, spacing, new Vector2(0.5f, 1), true));
        return Make(area);
    }

    /// In as many rows as leave the cards largest in their room, where `side` says: 0 is left, 1 right.
    public static ProductContentArea CreateFitting(UiRect room, Vector2 cell, float spacing, float side = 0.5f, float largest = 1)
    {
        var place = new Vector2(side, 0.5f);
        var area = CreateGrid(room.AddRect("Grid").Place(place, Vector2.Zero, room.Size), 1, cell, new Vector2(spacing, spacing));
        area.Get<Grid>()!.Alignment = place;
        (area._room, area._largest) = (room, largest);
        return area;
    }

    private void FitIn(UiRect room, Grid grid, int cards)
    {
        var (scale, columns) = Enumerable.Range(1, cards).Select(columns => (Scale: ScaleOf(columns), columns)).MaxBy(way => way.Scale);
        grid.Columns = columns;
        Rect.LocalScale = Vector3.One * MathF.Min(scale, _largest);

        float ScaleOf(int columns)
        {
            int rows = (cards + columns - 1) / columns;
            var needed = new Vector2(columns, rows) * (grid.Cell + grid.Spacing) - grid.Spacing;
            return MathF.Min(room.Width / needed.X, room.Height / needed.Y);
        }
    }

    private static ProductContentArea Make(UiRect area) =>
        area.Object.Add<ProductContentArea>(made => made._cardSettings = GlobalAssets.Instance.CardSpriteSettings);

    public int Fill(Prize? prize, GridLayoutSetup? layout, CardUtils.CardViewSettings settings) => LayOut(Fill(prize, settings), layout);
    public int Fill(Proto.Chest.Types.ChestContents? contents, GridLayoutSetup? layout, CardUtils.CardViewSettings settings) =>
        LayOut(Fill(contents, settings), layout);
    public int Fill(IList<Proto.GameData.Perks.Perk>? perks, GridLayoutSetup? layout, CardUtils.CardViewSettings settings) =>
        LayOut(Fill(perks, settings), layout);

    private int LayOut(int cards, GridLayoutSetup? layout)
    {
        if (cards > 0 && _room is { } room && Get<Grid>() is { } grid) FitIn(room, grid, cards);
        if (layout is null || cards == 0) return cards;
        Get<LayoutGroup>()?.Enabled = false;
        var size = _cardObjects[0].Rect.Size;
        (Get<CheapGridLayout>() ?? CheapGridLayout.Create(Rect, size, Vector2.Zero)).PerformLayout(layout);
        foreach (var card in _cardObjects)      // their pictures keep their size: the whole card shrinks
            (card.Rect.LocalScale, card.Rect.SizeDelta) = (Vector3.One * (card.Rect.Width / size.X), size);
        return cards;
    }

    protected override void OnCreated() => _contentRoot ??= Rect;

    protected override CardBasic GetCardView()
    {
        var template = _rewardCardTemplate ?? Engine.Assets.LoadNow<Template>(_answersTouch ? "Cards/GoodCard" : "Cards/LootCard").Result!;
        return template.Instantiate<CardBasic>(_contentRoot ?? Rect);
    }
}
