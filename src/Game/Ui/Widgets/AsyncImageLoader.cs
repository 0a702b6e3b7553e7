using Engine.Ui;
using Proto.Vantor;

namespace Game.Ui;

/// Fills an image with a picture that loads in the background, and fades it in.
public sealed class AsyncImageLoader : Component
{
    public Image? Image { get; set; }

    public void LoadSpriteFromAddress(SpriteRef? spriteRef, bool useFadeIn, Action? completed = null) { }
    public void LoadSpriteFromAddress(string address, bool useFadeIn, Action? completed = null) { }
    public void SetStaticSprite(Sprite? sprite) { }
    public void SetFullAlpha() { }
    public void ReleaseAssets(bool destroySprites) { }
}
