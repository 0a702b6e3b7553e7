using Engine.Ui;
using Game.Floor;
using Proto;
using Kind = Proto.ProductCounterAnchor.ResourceTypeOneofCase;
using CardKind = Proto.ProductCounterAnchor.Types.RandomCards.Types.CardType;

namespace Game.Meta;

/// How many cards of a kind an offer holds, written where its template wants it.
public sealed partial class ProductResourceCounter : Component
{
    [Authored] private Label counterText = null!, shadowText = null!;

    public static ProductResourceCounter Create(Transform parent)
    {
        var made = SceneObject.Build("Counter", parent, made => made.Add<ProductResourceCounter>(counter =>
        {
            (counter.shadowText, counter.counterText) = (Kit.Print(made.Transform, "", 36), Kit.Text(made.Transform, "", 36));
            counter.shadowText.Rect.AnchoredPosition -= new Vector2(0, 3);
        }), isRect: true);
        ((UiRect)made.Transform).SizeDelta = new Vector2(140, 48);
        return made.Get<ProductResourceCounter>()!;
    }

    public void SetupProduct(ProductContent? product, ProductCounterAnchor anchorDef)
    {
        bool isCounted = anchorDef.ResourceTypeCase is Kind.HeroCard or Kind.RandomCards;
        (counterText.Enabled, shadowText.Enabled) = (isCounted, isCounted);
        if (!isCounted) return;
        var (min, max) = Count(product?.ChestContent, anchorDef);
        SetAmount(min, max, default, default);
        anchorDef.Trs?.ApplyTo(Rect, ProtoMathExtensions.Uniform2dTrsMask.All);
    }

    private static (int Min, int Max) Count(Chest.Types.ChestContents? contents, ProductCounterAnchor anchor)
    {
        if (contents is null) return (0, 0);
        if (anchor.HeroCard is { } hero)
        {
            int cards = hero.CharacterId != 0
                ? RewardTools.CountHeroCards(contents, hero.CharacterId) : contents.FixedReward?.HeroCards.FirstOrDefault()?.Count ?? 0;
            return (cards, cards);
        }
        return anchor.RandomCards.CardType switch
        {
            CardKind.Spells => RewardTools.CountRandomSpellCards(contents, anchor.RandomCards.Rarity),
            CardKind.Heroes => RewardTools.CountRandomHeroCards(contents, anchor.RandomCards.Rarity),
            _ => RewardTools.CountRandomCards(contents, anchor.RandomCards.Rarity),
        };
    }

    /// Colours of nothing but zeros leave the authored ones.
    public void SetAmount(int amountMin, int amountMax, Color textColor, Color shadowColor)
    {
        counterText.Text = shadowText.Text = amountMin == amountMax ? $"x{amountMin}" : $"x{amountMin}-{amountMax}";
        if (textColor != default) counterText.Color = textColor;
        if (shadowColor != default) shadowText.Color = shadowColor;
    }
}
