/*
 * Exposes the authored size of the preview grid, 7 by 13 cells by default.
 */
namespace Game.Battle;

public sealed partial class SceneBackdrop
{
    [Authored] private Vector2 _previewGridSize = new(7, 13);       // cells

    public Vector2 PreviewGridSize => _previewGridSize;
}
