namespace Engine.Ui;

/// Fades an object with all below it, and can take it out of the player's reach.
public sealed class CanvasGroup : Component
{
    private bool _isInteractable = true, _takesHits = true;

    public float Alpha { get; set; } = 1;
    public bool IsInteractable { get => _isInteractable; set => _isInteractable = value; }
    public bool TakesHits { get => _takesHits; set => _takesHits = value; }

    internal CanvasGroup? Outer;

    internal float TotalAlpha => Maths.Clamp01(Alpha) * (Outer?.TotalAlpha ?? 1);
    internal bool AllTakeHits => TakesHits && (Outer?.AllTakeHits ?? true);
    internal bool AllInteractable => IsInteractable && (Outer?.AllInteractable ?? true);

    protected internal override void OnEnabled() => Host.InterfaceVersion++;
    protected internal override void OnDisabled() => Host.InterfaceVersion++;
}
