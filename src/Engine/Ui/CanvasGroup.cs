namespace Engine.Ui;

/// Fades an object with all below it, and can take it out of the player's reach.
public sealed class CanvasGroup : Component
{
    public float Alpha { get; set; } = 1;

    /// Off: controls below can be touched, but do nothing.
    public bool IsInteractable { get; set; } = true;

    /// Off: touches go through to what lies behind.
    public bool TakesHits { get; set; } = true;

    internal CanvasGroup? Outer;

    internal float TotalAlpha => Maths.Clamp01(Alpha) * (Outer?.TotalAlpha ?? 1);
    internal bool AllTakeHits => TakesHits && (Outer?.AllTakeHits ?? true);

    protected internal override void OnEnabled() => Host.InterfaceVersion++;
    protected internal override void OnDisabled() => Host.InterfaceVersion++;

    /// No group around an object is switched off for the player.
    public static bool LetsPlay(SceneObject from)
    {
        for (Transform? at = from.Transform; at is not null; at = at.Parent)
            if (at.Object.Get<CanvasGroup>() is { IsRunning: true, IsInteractable: false }) return false;
        return true;
    }
}
