/*
 * Exposes the button's rectangle and its inside flag to other code, read-only.
 */
namespace Game.Ui;

public partial class InvisibleButton
{
    public bool IsInside => _isInside;
    public UiRect Rectangle => Rect;
}
