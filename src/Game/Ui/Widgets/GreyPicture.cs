using Engine.Ui;

namespace Game.Ui;

/// Draws the picture of its object without colours.
public sealed class GreyPicture : Component
{
    private static readonly Material _grey = new("Grey");

    protected override void OnCreated()
    {
        if (Get<Graphic>() is { } picture) picture.Material = _grey;
    }
}
