namespace Game.Ui;

public sealed partial class TweenTarget
{
    public Tween? InteractableTween => _interactableTween;

    public Tween? PlayWithDelay(float delay)
    {
        _interactableTween?.SetDelay(delay);
        return Play();
    }
}
