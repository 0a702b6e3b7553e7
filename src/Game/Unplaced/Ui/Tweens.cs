namespace Game.Ui;

public sealed partial class ComposedTweenAsset
{
    public override TweenAsset? FirstTweenById(string id)
    {
        if (base.FirstTweenById(id) is { } own) return own;
        foreach (var element in _elements)
            if (element.TweenAsset?.FirstTweenById(id) is { } found) return found;
        return null;
    }
}

public abstract partial class TweenAnimationAsset<T>
{
    // For movements of other things than transforms; and tweens here can always be played again
    public Vector2 endValueV2;

    public Color endValueColor = Color.White;
    public string endValueString = "", optionalString = "";
    public Rect endValueRect;
    public int optionalScrambleMode;
    public bool autoKill = true, autoPlay = true, isActive = true, isValid;
}

public abstract partial class TweenAsset
{
    public virtual TweenAsset? FirstTweenById(string id) => _id == id ? this : null;
}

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
