using Engine.Ui;

namespace Game.Ui;

public sealed partial class TolvenarkBadge
{
    /// Hangs on the upper right corner of something: a golden seal for what is new, a red dot for what can be done.
    public static TolvenarkBadge Create(Transform parent, bool showsCount = true, bool dependsOnInventory = false, float size = 52)
    {
        var made = SceneObject.Build("Badge", parent, made =>
        {
            var group = made.Add<CanvasGroup>();
            var image = Kit.Picture(made.Transform, "badge");
            image.Rect.Fill();
            var text = Kit.Text(image.Transform, "", size * 0.58f);
            made.Add<TolvenarkBadge>(badge =>
            {
                (badge._alphaGroup, badge._badgeImage, badge._badgeText) = (group, image, text);
                (badge._newIcon, badge._infoIcon) = (Kit.Piece("badge-new"), image.Sprite);
                (badge._showCountInBadge, badge._dependsOnInventoryUpdates) = (showsCount, dependsOnInventory);
            });
        }, isRect: true);
        ((UiRect)made.Transform).Center(Vector2.One, new Vector2(-8, -8), new Vector2(size, size));
        return made.Get<TolvenarkBadge>()!;
    }
}
