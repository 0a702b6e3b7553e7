namespace Game.Battle;

public sealed partial class SceneBackdrop
{
    public Vector2 PreviewGridSize => _previewGridSize;
}
