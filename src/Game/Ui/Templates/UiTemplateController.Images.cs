/*
 * Puts a template's picture on the screen in one of two ways: a ready sprite goes straight onto an
 * Image, an address goes to an AsyncImageLoader. Both then apply the template's fit, recolouring
 * and place. The fallback flag says that the object itself holds something to show when there is
 * no picture, so it must not be switched off. The SetupImage methods return false when they
 * stopped before applying a template or a sprite.
 */
using Engine.Ui;
using Game.Floor;
using Proto.Math;
using Proto.Ui;

namespace Game.Ui;

public abstract partial class UiTemplateController
{
    private const string Greyscale = "GREYSCALE", HueSaturation = "HUESAT";

    /// None for what names no picture.
    protected static string? GetSpriteAddress(string? imageRef)
    {
        if (string.IsNullOrEmpty(imageRef)) return null;
        // An empty reference is quietly none; one that yields no address is reported first.
        if (Globals.GetCheckedSpriteAddress(imageRef) is { Length: > 0 } address) return address;
        EngineConsole.Error($"UI Templating Error: Invalid image ref/address format of '{imageRef}'. Correct format is 'atlas/sprite'");
        return null;
    }

    protected bool SetupImage(Image? image, UiTemplateImage? template, Sprite? spriteOverride, bool imageObjectContainsFallback)
    {
        if (!ShowSprite(image, spriteOverride, imageObjectContainsFallback)) return false;
        // A sprite without a template is shown with the layout, fit and material that the image
        // already has.
        if (template is null) return true;
        image!.KeepsAspect = !template.StretchToFit;
        ApplyMaterialConfig(image, template.ImageMod);
        Place(image.Rect, template);
        return true;
    }

    private static bool ShowSprite(Image? image, Sprite? sprite, bool isFallbackInside)
    {
        if (image is null) return false;
        if (sprite is null)
        {
            // Switching the object off would take the fallback inside it along.
            if (!isFallbackInside) image.Object.ActiveSelf = false;
            return false;
        }
        image.Object.ActiveSelf = true;
        image.Sprite = sprite;
        return true;
    }

    protected bool SetupImage(AsyncImageLoader? image, UiTemplateImage? template, bool imageObjectContainsFallback)
    {
        if (!StartImage(image, template is not null, imageObjectContainsFallback, template?.Address, template?.StretchToFit ?? false, template?.ImageMod))
            return false;
        // Both are present here, since StartImage returns false when either is missing.
        Place(image!.Rect, template!);
        return true;
    }

    private bool StartImage(AsyncImageLoader? loader, bool hasTemplate, bool isFallbackInside, string? imageRef, bool isStretched, ImageModConfig? imageMod)
    {
        if (loader is null) return false;
        if (!hasTemplate)
        {
            if (isFallbackInside) loader.SetFullAlpha();
            else loader.Object.ActiveSelf = false;
            return false;
        }
        loader.Object.ActiveSelf = true;
        // The Image is looked up once and kept on the loader for later calls.
        if ((loader.Image ??= loader.Get<Image>()) is { } image) image.KeepsAspect = !isStretched;
        // With an unusable address the fallback is shown in full if there is one. The method still
        // returns true, so the caller goes on to place the rectangle.
        if (GetSpriteAddress(imageRef) is { } address) loader.LoadSpriteFromAddress(address, true);
        else if (isFallbackInside) loader.SetFullAlpha();
        ApplyMaterialConfig(loader.Image, imageMod);
        return true;
    }

    /// Its y points down.
    private static void Place(UiRect rect, UiTemplateImage template)
    {
        // A template at (10, 20) puts the rectangle at (10, -20).
        rect.AnchoredPosition = new Vector2(template.X, -template.Y);
        // Both sides must be above zero: 50 by 0 leaves the size as it was.
        if (template is { Width: > 0, Height: > 0 }) rect.SetSize(new Vector2(template.Width, template.Height));
    }

    private static void Place(UiRect rect, UiTemplateImageEx template)
    {
        // Here y is taken as it comes, without turning the sign, and a size applies whenever it is
        // given.
        if (template.Pos is { } place) rect.AnchoredPosition = ToVector(place);
        if (template.Size is { } size) rect.SetSize(ToVector(size));
    }

    private static Vector2 ToVector(Vec2 vector) => new(vector.X, vector.Y);

    /// Each call makes a material of its own: once for each template, not each frame.
    protected void ApplyMaterialConfig(Image? image, ImageModConfig? config)
    {
        // Nothing to apply and nothing to undo. An image that already has a material goes on even
        // without a config, so that greyscale from an earlier template is switched off.
        if (image is null || config is null && image.Material is null) return;
        // Changes go to a copy, so other images with the same material keep their look.
        var material = image.Material = image.Material?.Copy() ?? new Material("Recolour");
        // A missing config counts as None, so the other cases can rely on having one.
        switch (config?.ShaderSetupCase ?? ImageModConfig.ShaderSetupOneofCase.None)
        {
            case ImageModConfig.ShaderSetupOneofCase.GreyScale: material.Switch(Greyscale, config!.GreyScale); break;
            case ImageModConfig.ShaderSetupOneofCase.Recolor:
                material.Switch(Greyscale, false);
                material.Switch(HueSaturation, true);
                var color = config!.Recolor;
                // With the hue switch on, the image's colour carries hue, saturation and
                // brightness, scaled from 0 to 255 down to 0 to 1: a hue of 51 becomes 0.2.
                image.Color = new Color(color.Hue / 255f, color.Saturation / 255f, color.Brightness / 255f, 1);
                break;
            case ImageModConfig.ShaderSetupOneofCase.None: material.Switch(Greyscale, false); break;
            default:
                material.Switch(Greyscale, false);
                EngineConsole.Warning($"Unknown image mod config property {config!.ShaderSetupCase}");
                break;
        }
    }
}
