namespace Engine.Ui;

/// Tells a layout group how much room something wants. A negative flexible size says nothing.
public interface ILayoutElement
{
    Vector2 Minimum { get; }
    Vector2 Preferred { get; }
    Vector2 Flexible { get; }
}

/// Wishes of a rectangle towards the layout group above it; they go before those of its texts and pictures. Negative: no wish.
public sealed class LayoutElement : Component
{
    private Vector2 _minimum = new(-1, -1), _preferred = new(-1, -1), _flexible = new(-1, -1);
    private bool _isIgnored;

    public Vector2 Minimum { get => _minimum; set { _minimum = value; Changed(); } }
    public Vector2 Preferred { get => _preferred; set { _preferred = value; Changed(); } }
    public Vector2 Flexible { get => _flexible; set { _flexible = value; Changed(); } }

    /// The group neither places nor counts it.
    public bool IsIgnored
    {
        get => _isIgnored;
        set
        {
            Changed();      // the group that loses it hears of it, too
            _isIgnored = value;
            Changed();
        }
    }

    protected internal override void OnEnabled() => Changed();

    private void Changed()
    {
        if (Object is not null) LayoutGroup.MarkAbove(Transform);
    }
}
