namespace Game.Ui;

public sealed partial class DragDropSlot
{
    public void EnableDecoratorCrown(bool isShown)
    {
        if (DecoratorCrown is { } crown) crown.Enabled = isShown;
    }
}
