namespace Game.Meta;

/// How cards of a kind and rarity look.
[Authored]
public sealed class CardConfig
{
    public Sprite? Sprite;

    // The part of the picture that holds its subject, as shares of it.
    public Vector2 HotAreaSize = Vector2.One, HotAreaOffset;

    public void ApplyCardConfigArea(UiRect? imageRect)
    {
        if (imageRect is null || HotAreaSize == Vector2.One && HotAreaOffset == Vector2.Zero) return;
        float scale = MathF.Max(MathF.Max(1 / HotAreaSize.X, 1 / HotAreaSize.Y), 0);
        if (!float.IsFinite(scale)) scale = 1;      // an area without width or height
        imageRect.LocalScale = new Vector3(scale, scale, 1);
        imageRect.AnchoredPosition = imageRect.Size * HotAreaOffset;
    }
}
