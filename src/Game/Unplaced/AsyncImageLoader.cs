using Engine.Ui;
using Game.Floor;
using Proto.Vantor;

namespace Game.Ui;

public sealed partial class AsyncImageLoader
{
    public string ImageToLoad => _imageToLoad;
}
