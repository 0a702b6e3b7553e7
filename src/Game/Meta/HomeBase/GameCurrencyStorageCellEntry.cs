using Engine.Ui;

namespace Game.Meta;

/// A shelf of the store, with room for one card.
public sealed class GameCurrencyStorageCellEntry : Component
{
    public const float Width = 132, Height = 156;

    private static readonly Vector2 CardSize = new(106, 135);

    public UiRect CardRectTransformPlace { get; private set; } = null!;

    public static GameCurrencyStorageCellEntry Create(Transform parent)
    {
        var shelf = Kit.Picture(parent, "well");
        shelf.Kind = ImageKind.Sliced;
        return shelf.Object.Add<GameCurrencyStorageCellEntry>(entry =>
            entry.CardRectTransformPlace = shelf.Transform.AddRect("Card").Center(new Vector2(0.5f, 0.5f), new Vector2(0, 2), CardSize));
    }

    /// Stands there in place of the free shelf.
    public void Put(CardBasic card)
    {
        card.Transform.SetParent(CardRectTransformPlace, keepWorld: false);
        card.Rect.Center(new Vector2(0.5f, 0.5f), Vector2.Zero, CardSize);
        card.Object.ActiveSelf = true;
    }
}
