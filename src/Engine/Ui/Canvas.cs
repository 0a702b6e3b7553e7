using System.Runtime.InteropServices;

namespace Engine.Ui;

/// A sheet of the interface. A canvas inside another is drawn in its place there, unless it has an order of its own.
public sealed class Canvas : Component
{
    internal record struct Item(Component Drawn, CanvasGroup? Group, ClipArea? Clip, Canvas Canvas);

    private readonly List<Item> _items = [];
    private int _order, _ahead;
    private bool _draws = true, _takesHits = true, _sortsItself;

    /// Higher ones are in front, up to 32767.
    public int Order { get => _order; set => Depth = (value, 0); }

    /// Of canvases with the same order, the one that is further ahead is in front.
    public (int Order, int Ahead) Depth
    {
        get => (_order, _ahead);
        set
        {
            var depth = (Math.Min(value.Order, 32767), value.Ahead);
            if (depth == Depth) return;
            (_order, _ahead) = depth;
            Touch();
        }
    }

    /// For a canvas inside another: its order counts among all canvases.
    public bool SortsItself { get => _sortsItself; set { _sortsItself = value; Touch(); } }

    public bool Draws { get => _draws; set { _draws = value; Touch(); } }
    public bool TakesHits { get => _takesHits; set { _takesHits = value; Touch(); } }

    public bool IsRoot => Transform.Parent?.Object.GetInParents<Canvas>(inactiveToo: true) is null;

    internal bool StandsAlone => IsRoot || SortsItself;
    internal ReadOnlySpan<Item> Items => CollectionsMarshal.AsSpan(_items);

    /// With the canvases around it, whose switches hold for it too.
    internal bool AllDraw => Draws && (_outer?.AllDraw ?? true);
    internal bool AllTakeHits => TakesHits && (_outer?.AllTakeHits ?? true);
    private Canvas? _outer;

    internal Vector2Int FittedTo { get; set; }

    /// Pixels for each logical unit, for a canvas over the whole window that doesn't go by its width: asked whenever that has another size.
    public Func<float>? Scaler
    {
        get;
        set
        {
            field = value;
            if (Object is not null && IsRoot) Interface.Current.Fit(this);
        }
    }

    /// A canvas over the whole window.
    public static Canvas Create(string name, int order = 0, Scene? scene = null)
    {
        var made = new SceneObject(name, isRect: true, scene: scene);
        return made.Add<Canvas>(canvas => canvas._order = order);
    }

    protected internal override void OnCreated()
    {
        if (IsRoot) Interface.Current.Fit(this);
    }

    /// The window may have another size than when this was last seen.
    protected internal override void OnEnabled()
    {
        if (FittedTo != Host.Screen.Size && IsRoot) Interface.Current.Fit(this);
        Touch();
    }

    protected internal override void OnDisabled() => Touch();

    private void Touch()
    {
        if (Object is not null) Host.InterfaceVersion++;
    }

    /// All that this canvas draws, in order.
    internal void Collect()
    {
        _items.Clear();
        _outer = Transform.Parent?.Object.GetInParents<Canvas>();
        Collect(Transform, Transform.Parent?.Object.GetInParents<CanvasGroup>(), Transform.Parent?.Object.GetInParents<ClipArea>(), this);
    }

    private void Collect(Transform at, CanvasGroup? group, ClipArea? clip, Canvas canvas)
    {
        var components = at.Object.Components;
        for (int i = 0; i < components.Count; i++)
            switch (components[i])
            {
                case Canvas { IsRunning: true } inner when inner != this:
                    if (inner.SortsItself) return;
                    inner._outer = canvas;
                    canvas = inner;
                    break;
                case CanvasGroup { IsRunning: true } own:
                    own.Outer = group;
                    group = own;
                    break;
                case ClipArea { IsRunning: true } own:
                    own.Outer = clip;
                    clip = own;
                    break;
            }
        for (int i = 0; i < components.Count; i++)
            if (components[i] is Graphic { IsRunning: true } or Renderer { IsRunning: true })
                _items.Add(new Item(components[i], group, clip == components[i] ? clip.Outer : clip, canvas));
        for (int i = 0; i < at.Children.Count; i++)
            if (at.Children[i].Object.IsActive) Collect(at.Children[i], group, clip, canvas);
    }

    /// What there is to draw now, brought up to date.
    internal void Gather(List<Layer> layers)
    {
        int artVersion = Host.Screen.ArtVersion;
        foreach (ref readonly var item in Items)
        {
            if (!item.Canvas.AllDraw) continue;
            float alpha = item.Group?.TotalAlpha ?? 1;
            if (alpha <= 0.002f) continue;
            if (item.Drawn is Graphic graphic)
            {
                var clip = item.Clip?.Pixels;
                if (clip is not ({ Width: 0 } or { Height: 0 }) && graphic.Prepare(alpha, artVersion)) layers.Add(new Layer(this, graphic, clip));
            }
            else if (item.Drawn is Renderer { IsVisible: true }) layers.Add(new Layer(this, item.Drawn, null));
        }
    }
}

/// A graphic or renderer in its place on the screen.
internal readonly record struct Layer(Canvas Canvas, Component Drawn, RectInt? Clip);
