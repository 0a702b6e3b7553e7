using Engine.Ui;

namespace Game.Ui;

/// Switches an image between pictures that it holds.
public sealed class ImageHost : Component
{
    public Image Image { get; set; } = null!;
    public List<Sprite> Sprites { get; set; } = [];

    protected override void OnCreated() => Image ??= Get<Image>()!;

    public void SelectSpriteByIndex(int index, bool setNativeSize, bool setPivot)
    {
        if (index < 0 || index >= Sprites.Count) return;
        var sprite = Sprites[index];
        Image.Sprite = sprite;
        if (setPivot) Image.Rect.Pivot = sprite.Pivot;
        if (setNativeSize) Image.SetNativeSize();
    }
}
