namespace Engine;

/// Looks at a scene along its `Forward` axis and draws what it sees, in the order of `Order`.
public sealed class Camera : Component
{
    public bool IsPerspective { get; set; }
    public float FieldOfView { get; set; } = 60;          // degrees, top to bottom
    public float HalfHeight { get; set; } = 5;            // world units, when orthographic
    public float Near { get; set; } = 0.3f;
    public float Far { get; set; } = 1000;

    /// All layers but the last, which is only for cameras that ask for it.
    public int LayerMask { get; set; } = int.MaxValue;
    public int Order { get; set; }
    public Color? Clear { get; set; } = Color.Black;      // null keeps the picture
    public bool ClearDepth { get; set; } = true;
    public TargetTexture? Target { get; set; }
    public Rect Viewport { get; set; } = new(0, 0, 1, 1); // shares of the target

    /// Of the pixels to each side that it draws of the window: less is blurred, and less work for a slow graphics card. Needs a `Clear`.
    public float Resolution { get; set; } = 1;

    /// Pixels of the target, from its lower left.
    public RectInt PixelArea
    {
        get
        {
            var size = Target?.Size ?? Host.Screen.Size;
            return new RectInt(
                Maths.RoundToInt(Viewport.X * size.X), Maths.RoundToInt(Viewport.Y * size.Y),
                Maths.RoundToInt(Viewport.Width * size.X), Maths.RoundToInt(Viewport.Height * size.Y));
        }
    }

    public View View => new()
    {
        Target = Target?.DeviceId ?? 0, Area = PixelArea, ToEye = ToEye, Projection = Projection, Clear = Clear, ClearDepth = ClearDepth,
    };

    /// After all renderers that this camera sees, with its view still in force: the place for canvases.
    public event Action<Painter, Camera>? Drawn;

    /// Draws once, besides the frame. For a switched off camera with a target: the picture is there when this returns.
    public void DrawNow()
    {
        if (Host.TryPart<Painter>(out var painter)) Host.Drawing.Draw(this, painter);
    }

    public float Aspect => PixelArea is { Height: > 0 } area ? area.Width / (float)area.Height : 1;

    public Matrix Projection => IsPerspective
        ? Matrix.Perspective(FieldOfView, Aspect, Near, Far)
        : Matrix.Ortho(-HalfHeight * Aspect, HalfHeight * Aspect, -HalfHeight, HalfHeight, Near, Far);

    /// The world has z away from the viewer, the eye towards it.
    public Matrix ToEye => Matrix.Scale(new Vector3(1, 1, -1)) * Matrix.TRS(Transform.Position, Transform.Rotation, Vector3.One).Inverse;

    /// 0 to 1 from the lower left; z is the distance from the camera.
    public Vector3 WorldToView(Vector3 world)
    {
        var eye = ToEye.MultiplyPoint(world);
        var clip = Projection.MultiplyPoint(eye);
        return new Vector3(clip.X * 0.5f + 0.5f, clip.Y * 0.5f + 0.5f, -eye.Z);
    }

    public Vector3 ViewToWorld(Vector3 view)
    {
        var ray = ViewToRay(view);
        var forward = Transform.Forward;
        return ray.Origin + ray.Direction * ((view.Z - Vector3.Dot(ray.Origin - Transform.Position, forward)) / Vector3.Dot(ray.Direction, forward));
    }

    /// Screen points count pixels from the lower left.
    public Vector3 WorldToScreen(Vector3 world)
    {
        var (view, area) = (WorldToView(world), PixelArea);
        return new Vector3(area.X + view.X * area.Width, area.Y + view.Y * area.Height, view.Z);
    }

    public Vector3 ScreenToWorld(Vector3 screen) => ViewToWorld(ScreenToView(screen));
    public Ray ScreenToRay(Vector2 screen) => ViewToRay(ScreenToView(screen));

    public Vector3 ScreenToView(Vector3 screen)
    {
        var area = PixelArea;
        return new Vector3((screen.X - area.X) / area.Width, (screen.Y - area.Y) / area.Height, screen.Z);
    }

    internal void AfterDrawing(Painter painter) => Drawn.Tell(painter, this);

    internal CoarsePicture? Coarse { get; private set; }

    /// What stands between the camera and the window now, if anything does.
    internal CoarsePicture? TakeCoarse()
    {
        if (Resolution < 1 && Target is null && Clear is not null) return Coarse ??= new CoarsePicture();
        Coarse?.Dispose();
        return Coarse = null;
    }

    protected internal override void OnDestroyed() => Coarse?.Dispose();

    public Ray ViewToRay(Vector3 view)
    {
        var back = (Projection * ToEye).Inverse;
        var near = back.MultiplyPoint(new Vector3(view.X * 2 - 1, view.Y * 2 - 1, -1));
        var far = back.MultiplyPoint(new Vector3(view.X * 2 - 1, view.Y * 2 - 1, 1));
        return new Ray(near, (far - near).Normalized);
    }
}
