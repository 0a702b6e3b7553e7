namespace Game.Ui;

public sealed partial class TweenTarget
{
    public Tween? InteractableTween => _interactableTween;

    public Tween? PlayWithDelay(float delay)
    {
        _interactableTween?.SetDelay(delay);
        return Play();
    }

    /// Fails when the one with that id is of another kind.
    public T? FirstTweenById<T>(string id) where T : TweenAsset => (T?)_tween?.FirstTweenById(id);
}
