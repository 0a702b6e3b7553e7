using Engine.Ui;
using Game.Client;
using Game.Floor;
using Game.Ui;
using Proto;

namespace Game.Meta;

/// What the events' screens have in common.
internal static class EventPage
{
    /// A dialog as tall as the window: rays, a title on cloth and a way back.
    public static UiRect Build(Modal modal, LocalizedKey title, Color ground, Color light, float ribbonWidth = 500)
    {
        var content = modal.Transform.AddRect("Content").Fill();
        GameKit.Cover(content, ground);
        var rays = Kit.Picture(content, "rays", 3.4f);
        (rays.Color, rays.Blend) = (light, Blend.Screen);
        rays.Object.Add<ShopLook.Turning>();
        var (cloth, text) = GameKit.Ribbon(content, 56, 112, title);
        cloth.Place(new Vector2(0.5f, 1), new Vector2(0, -116), new Vector2(ribbonWidth, 116));
        text.Wraps = false;
        var back = GameKit.Round<ScalingButton>(content, "back");
        back.Rect.Center(new Vector2(0, 1), new Vector2(66, -62), back.Rect.Size);
        modal.CloseButton = back;
        return content;
    }

    public static CardBasic AddCard(Transform parent, Vector2 anchor, Vector2 offset, float scale = 1)
    {
        var card = Engine.Assets.LoadNow<Template>("Cards/LootCard").Result!.Instantiate<CardBasic>(parent);
        card.Rect.Center(anchor, offset, card.Rect.Size);
        card.Rect.LocalScale = Vector3.One * scale;
        return card;
    }

    /// Its first thing; without one the card is hidden.
    public static CardSetup? ShowPrize(CardBasic card, Prize? prize)
    {
        var cards = new List<CardSetup>();
        CardUtils.GenerateCardsFromPrize(prize, GlobalAssets.Instance?.CardSpriteSettings, cards);
        card.Object.ActiveSelf = cards.Count > 0;
        if (cards.Count == 0) return null;
        card.ResetLayoutOptions();
        card.Setup(cards[0], CardUtils.GetDefaultCardLayoutOption(cards[0].CardType));
        return cards[0];
    }

    public static void SetDimmed(Component part, bool isDimmed) => part.Object.GetOrAdd<CanvasGroup>().Alpha = isDimmed ? 0.5f : 1;
}
