namespace Game.Meta;

public sealed partial class BackgroundImage
{
    public Texture? Texture
    {
        get => texture;
        set
        {
            if (texture == value) return;
            texture = value;
            MarkDirty();
        }
    }
}
