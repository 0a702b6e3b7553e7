using Engine.Ui;
using Game.Floor;
using Game.Ui;

namespace Game.Meta;

public sealed partial class MainMenuPageButton
{
    private const float IconSize = 84;

    public static MainMenuPageButton Create(Transform bar, string icon, LocalizedKey title, Vector2 size)
    {
        var rect = bar.AddRect(icon);
        (rect.AnchorMin, rect.AnchorMax, rect.Pivot) = (Vector2.Zero, Vector2.Zero, new Vector2(0.5f, 0));
        rect.SizeDelta = size;
        var hitbox = rect.AddRect("Hitbox").Place(new Vector2(0.5f, 0), Vector2.Zero, size);
        hitbox.Object.Add<HitArea>();
        var scaled = rect.AddRect("Scaled").Center(new Vector2(0.5f, 0.56f), Vector2.Zero, new Vector2(IconSize, IconSize));
        var picture = Kit.Picture(scaled, icon, 0.84f);
        picture.KeepsAspect = true;
        return rect.Object.Add<MainMenuPageButton>(made =>
        {
            (made.Icon, made.Title, made.Image, made.ScalingRoot, made.Hitbox) = (picture.Sprite, title, picture, scaled, hitbox);
            made.SetClickSfx(Sfx.Tab);
            made._badge = TolvenarkBadge.Create(scaled, size: 44);
            made._unlockTween = TweenTarget.Create(picture.Object, new UnlockTween());
            made.RestingCaption = AddCaption(rect, 26, 4);
            (made.RestingCaption.Outline, made.RestingCaption.Shadow, made.RestingCaption.Color) = (0.13f, 1 / 12f, Palette.Resting);
            made.Caption = AddCaption(rect, 32, 6);
            made.Caption.Color = Palette.Ink;
        });
    }

    private static LocalizedTextLabel AddCaption(Transform button, float size, float bottom)
    {
        var label = button.AddRect("Caption").Bottom(40, bottom).Object.Add<LocalizedTextLabel>();
        (label.Size, label.SmallestSize, label.Wraps) = (size, 24, false);
        return label;
    }
}
