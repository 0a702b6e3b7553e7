using Proto.Vantor;

namespace Game.Floor;

public static class SpriteRefExtensions
{
    public static bool IsEmpty(this SpriteRef? sprite) => string.IsNullOrEmpty(sprite?.Address);

    /// Enlarges and moves a shown picture until the part that matters fills the element. Without an area, all of it matters.
    public static void ApplySpriteArea(this SpriteRef sprite, UiRect? element)
    {
        if (element is null) return;
        if (sprite.IsWhole()) (element.LocalScale, element.AnchoredPosition) = (Vector3.One, Vector2.Zero);
        else element.ShowArea(sprite.HotAreaSize ?? Vector2.One, sprite.HotAreaOffset ?? Vector2.Zero);
    }

    internal static bool IsWhole(this SpriteRef sprite) =>
        (sprite.HotAreaSize ?? Vector2.One) == Vector2.One && (sprite.HotAreaOffset ?? Vector2.Zero) == Vector2.Zero;

    /// Size and offset are shares of the picture.
    internal static void ShowArea(this UiRect element, Vector2 size, Vector2 offset)
    {
        float scale = MathF.Max(MathF.Max(1 / size.X, 1 / size.Y), 0);
        if (!float.IsFinite(scale)) scale = 1;      // an area without width or height
        element.LocalScale = new Vector3(scale, scale, 1);
        element.AnchoredPosition = element.Size * offset;
    }
}
