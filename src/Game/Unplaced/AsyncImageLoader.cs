/*
 * Lets callers read which image is to be loaded.
 */
namespace Game.Ui;

public sealed partial class AsyncImageLoader
{
    public string ImageToLoad => _imageToLoad;
}
