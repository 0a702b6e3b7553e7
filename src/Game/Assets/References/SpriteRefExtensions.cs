using Proto.Vantor;

namespace Proto.Extensions.Vantor;

public static class SpriteRefExtensions
{
    public static bool IsEmpty(this SpriteRef? sprite) => string.IsNullOrEmpty(sprite?.Address);

    /// Enlarges and moves a shown picture until the part that matters fills the element. Without an area, all of it matters.
    public static void ApplySpriteArea(this SpriteRef sprite, UiRect? element)
    {
        if (element is null) return;

        Vector2 size = sprite.HotAreaSize ?? Vector2.One, offset = sprite.HotAreaOffset ?? Vector2.Zero;
        if (size == Vector2.One && offset == Vector2.Zero)
        {
            element.LocalScale = Vector3.One;
            element.AnchoredPosition = Vector2.Zero;
            return;
        }

        float scale = MathF.Max(MathF.Max(1 / size.X, 1 / size.Y), 0);
        if (!float.IsFinite(scale)) scale = 1;      // an area without width or height
        element.LocalScale = new Vector3(scale, scale, 1);
        element.AnchoredPosition = element.Size * offset;
    }
}
