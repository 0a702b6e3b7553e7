using Game.Floor;

namespace Game.Client;

/// How cards of a kind and rarity look.
[Authored]
public sealed class CardConfig
{
    public Sprite? Sprite;

    // The part of the picture that holds its subject, as shares of it.
    public Vector2 HotAreaSize = Vector2.One, HotAreaOffset;

    public void ApplyCardConfigArea(UiRect? imageRect)
    {
        if (HotAreaSize != Vector2.One || HotAreaOffset != Vector2.Zero) imageRect?.ShowArea(HotAreaSize, HotAreaOffset);
    }
}
