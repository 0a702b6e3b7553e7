/*
 * Shows or hides a slot's crown; a slot that has no crown image ignores the call.
 */
using Engine.Ui;

namespace Game.Ui;

public sealed partial class DragDropSlot
{
    [Authored] public Image? DecoratorCrown;

    public void EnableDecoratorCrown(bool isShown)
    {
        if (DecoratorCrown is { } crown) crown.Enabled = isShown;
    }
}
