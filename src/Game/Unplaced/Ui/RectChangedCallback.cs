namespace Game.Ui;

/// Tells when its rectangle gets another size.
public sealed class RectChangedCallback : Component
{
    public ButtonEvent OnRectChanged { get; set; } = new();

    protected override void OnResized() => OnRectChanged.Invoke();
}
