/*
 * Lets other code read the button's dimmed state and rectangle.
 */
namespace Game.Ui;

public abstract partial class PressableButton
{
    public bool IsDimmed => _dimmed;
    public UiRect Rectangle => Rect;
}
