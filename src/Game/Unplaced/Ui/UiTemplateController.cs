using Engine.Ui;
using Proto.Ui;

namespace Game.Ui;

public abstract partial class UiTemplateController
{
    protected bool SetupImage(Image? image, UiTemplateImageEx? template, Sprite? spriteOverride, bool imageObjectContainsFallback)
    {
        if (!ShowSprite(image, spriteOverride, imageObjectContainsFallback)) return false;
        if (template is null) return true;
        image!.KeepsAspect = !template.StretchToFit;
        ApplyMaterialConfig(image, template.ImageMod);
        Place(image.Rect, template);
        return true;
    }

    protected bool SetupImage(AsyncImageLoader? image, UiTemplateImageEx? template, bool imageObjectContainsFallback)
    {
        if (!StartImage(image, template is not null, imageObjectContainsFallback, template?.Address, template?.StretchToFit ?? false, template?.ImageMod))
            return false;
        Place(image!.Rect, template!);
        return true;
    }
}
