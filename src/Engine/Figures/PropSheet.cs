namespace Engine.Figures;

/// Props as one sees them on the island, side by side in one picture, which is drawn anew for another eye.
public sealed class PropSheet
{
    private const int Widest = 1024, Gap = 8;      // pixels

    private readonly Prop[] _props;
    private readonly RectInt[] _places;
    private readonly float _pixelsPerUnit;
    private readonly TargetTexture _picture;

    /// Where each prop reaches in the picture, from the middle of its ground.
    private readonly Rect[] _frames;

    public PropSheet(IEnumerable<Prop> props, float pixelsPerUnit, EyeRange range)
    {
        (_props, _pixelsPerUnit) = ([.. props], pixelsPerUnit);
        _frames = [.. _props.Select(prop => ScaleModel.FrameOf(SizeOf(prop), range))];
        _places = new RectInt[_props.Length];
        var (at, row, size) = (Vector2Int.Zero, 0, Vector2Int.Zero);
        for (int i = 0; i < _props.Length; i++)
        {
            var pixels = ScaleModel.PixelsOf(_frames[i], pixelsPerUnit);
            if (at.X > 0 && at.X + pixels.X > Widest) (at, row) = (new Vector2Int(0, at.Y + row + Gap), 0);
            _places[i] = new RectInt(at, pixels);
            (at.X, row) = (at.X + pixels.X + Gap, Math.Max(row, pixels.Y));
            size = new Vector2Int(Math.Max(size.X, _places[i].XMax), Math.Max(size.Y, _places[i].YMax));
        }
        _picture = new TargetTexture("Props", size);
    }

    public int Texture => _picture.DeviceId;

    public int IndexOf(string name) => Array.FindIndex(_props, prop => prop.Name == name);

    /// What the picture shows of a prop, from the middle of its ground, and where.
    public Rect FrameOf(int prop, out Rect uv)
    {
        var (place, size) = (_places[prop], (Vector2)_picture.Size);
        uv = new Rect(place.X / size.X, 1 - place.YMax / size.Y, place.Width / size.X, place.Height / size.Y);
        return new Rect(_frames[prop].Position, (Vector2)place.Size / _pixelsPerUnit);
    }

    /// Not while a camera draws.
    public void Draw(Eye eye)
    {
        var joint = Matrix.Rotate(Quaternion.Euler(0, eye.Yaw, 0));
        for (int i = 0; i < _props.Length; i++) ScaleModel.Draw(_props[i].Mesh, [joint], _picture, _places[i], _frames[i].Min, _pixelsPerUnit, eye);
        ScaleModel.Soften(_picture);
    }

    public void Destroy() => _picture.Destroy();

    private static ThingSize SizeOf(Prop prop)
    {
        var size = default(ThingSize);
        foreach (ref readonly var vertex in prop.Mesh.Vertices.AsSpan()) size = size.Including(vertex.Position);
        return size;
    }
}
