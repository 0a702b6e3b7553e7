/*
 * Runs the interface of one host through the phases of a frame. Input goes to the pointers, the
 * keys and the Escape answers; Settle then fits canvases and rebuilds layout groups; Draw sends
 * everything when the camera draws. The sorted list of canvases is shared by input and drawing,
 * and is made anew when the host's InterfaceVersion has changed.
 */
namespace Engine.Ui;

/// The interface of a host: its camera, its canvases in their order, and what they draw.
public sealed class Interface
{
    private readonly Host _host = Host.Current;
    private readonly List<Canvas> _canvases = [];
    private readonly List<Layer> _layers = [];
    private readonly RestingGround _ground = new(Host.Current);
    private readonly List<Action> _back = [];
    private List<LayoutGroup> _dirty = [], _settling = [];
    private Vector2Int _screen;
    private int _version = -1;

    public Interface()
    {
        var eye = new SceneObject("Interface camera", scene: _host.Scenes.Lasting);
        Camera = eye.Add<Camera>(camera =>
        {
            camera.Clear = null;
            camera.ClearDepth = true;
            camera.Order = 1000;
            // The camera picks no objects by layer; what it shows comes from Draw.
            camera.LayerMask = 0;
            camera.Near = 0;
            // From -10000 this reaches to a depth of 10000, equally far on both sides of 0.
            camera.Far = 20000;
        });
        eye.Transform.Position = new Vector3(0, 0, -10000);
        Camera.Drawn += Draw;
        Pointers = new PointerRouter(this);
        Keys = new KeyChoice(this);
        _host.At(FramePhase.Input, Pointers.Run);
        _host.At(FramePhase.Input, Keys.Run);
        _host.At(FramePhase.Input, GoBack);
        _host.At(FramePhase.Layout, Settle);
    }

    public static Interface Current => Host.Current.Part<Interface>();

    /// One world unit is one pixel of the window, counted from its lower left.
    public Camera Camera { get; }
    public PointerRouter Pointers { get; }
    public KeyChoice Keys { get; }

    /// Pixels for each logical unit.
    public float Scale => _host.Screen.Scale;

    public Vector2 LogicalSize => new(Screen.LogicalWidth, _host.Screen.Size.Y / Scale);

    /// The canvases that stand alone, the lowest first.
    internal List<Canvas> Canvases
    {
        get
        {
            Refresh();
            return _canvases;
        }
    }

    /// Escape runs `answer`, before anybody else sees the key, until that is taken off again. The last one has it.
    public void AnswerBack(Action answer) => _back.Add(answer);
    /// <summary>
    /// Delegates of the same method and object are equal, so the method can simply be named again.
    /// Of several equal entries the earliest goes.
    /// </summary>
    public void NoLongerAnswerBack(Action answer) => _back.Remove(answer);

    private void GoBack()
    {
        if (_back.Count == 0 || !_host.Input.WasPressed(Key.Escape)) return;
        _host.Input.Use(Key.Escape);
        _back[^1]();
    }

    internal void MarkDirty(LayoutGroup group) => _dirty.Add(group);

    internal void Fit(Canvas canvas)
    {
        canvas.FittedTo = _host.Screen.Size;
        var rect = canvas.Rect;
        (rect.AnchorMin, rect.AnchorMax, rect.Pivot) = (Vector2.Zero, Vector2.Zero, Vector2.Zero);
        float scale = canvas.Scaler?.Invoke() ?? Scale;
        // Size times scale gives the window again: 1920 pixels at scale 1.5 are 1280 units.
        rect.SizeDelta = (Vector2)_host.Screen.Size / scale;
        rect.LocalPosition = Vector3.Zero;
        rect.LocalScale = new Vector3(scale, scale, scale);
    }

    /// Sizes and layout groups, until nothing changes any more.
    internal void Settle()
    {
        if (_screen != _host.Screen.Size) FitScreen();
        // Must come before the loop, since a changed size can mark groups dirty.
        _host.TellSizes();
        // Groups still dirty after 8 rounds wait for the next call, so two that keep changing each
        // other can't hang the frame.
        for (int round = 0; _dirty.Count > 0 && round < 8; round++)
        {
            (_dirty, _settling) = (_settling, _dirty);
            // Groups marked during this loop go to the other list, which leaves this one unchanged
            // while it is walked; the next round takes them.
            foreach (var group in _settling) group.RebuildIfDirty();
            _settling.Clear();
            _host.TellSizes();
        }
    }

    private void FitScreen()
    {
        _screen = _host.Screen.Size;
        // Half the height around the centre makes a unit a pixel: 1080 high spans 0 to 1080.
        Camera.HalfHeight = _screen.Y / 2f;
        Camera.Transform.Position = new Vector3(_screen.X / 2f, _screen.Y / 2f, -10000);
        foreach (var canvas in _host.Running<Canvas>())
            if (canvas.IsRoot) Fit(canvas);
    }

    private void Refresh()
    {
        if (_version == _host.InterfaceVersion) return;
        // Noted before collecting, so that a change made meanwhile leads to another refresh.
        _version = _host.InterfaceVersion;
        _canvases.Clear();
        foreach (var canvas in _host.Running<Canvas>())
            if (canvas.StandsAlone) _canvases.Add(canvas);
        // Sort does not keep the order of equals, so the id decides between canvases of one depth.
        _canvases.Sort(static (a, b) => a.Depth != b.Depth ? a.Depth.CompareTo(b.Depth) : a.InstanceId.CompareTo(b.InstanceId));
        foreach (var canvas in _canvases) canvas.Collect();
    }

    private void Draw(Painter painter, Camera camera)
    {
        Refresh();
        _layers.Clear();
        foreach (var canvas in _canvases) canvas.Gather(_layers);
        Canvas? solid = null;
        // Layers before the index that the ground answers are left to it.
        for (int i = _ground.Draw(painter, camera, _layers); i < _layers.Count; i++)
        {
            var (canvas, drawn, clip) = _layers[i];
            if (drawn is Graphic graphic)
            {
                graphic.Send(painter, clip);
                continue;
            }
            var renderer = (Renderer)drawn;
            // Depth is forgotten only when a further canvas brings something solid; renderers of
            // one canvas still hide each other.
            if (renderer.TestsDepth && solid != canvas)
            {
                if (solid is not null) ForgetDepth(painter, camera);      // what is solid on a canvas below hides nothing here
                solid = canvas;
            }
            renderer.TryDraw(painter, camera);
        }
    }

    private static void ForgetDepth(Painter painter, Camera camera)
    {
        // What is queued must be drawn against the old depth before that is cleared.
        painter.Flush();
        painter.Graphics.Begin(camera.View with { Clear = null, ClearDepth = true });
    }
}
