namespace Game.Ui;

public sealed partial class UIProgressBar
{
    public void SetMargin(Vector2 margin) => _overlayMargin = margin;
}
