using Game.Ui;
using Proto.Vantor;

namespace Game.Meta;

public static class AsyncImageLoaderExtensions
{
    /// Keeps the picture when the reference names none.
    public static void LoadSpriteFromAddress(this AsyncImageLoader loader, SpriteRef spriteRef, bool useFadeIn, Action? completed) =>
        loader.LoadSpriteFromAddress(spriteRef.Address, useFadeIn, completed);
}
