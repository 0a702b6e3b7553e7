namespace Game.Ui;

public abstract partial class ButtonBase
{
    private void BuildInteractableTween() { }
    private void PlayInteractableTween(bool isInteractable) { }
    private void DropInteractableTween() { }
}
