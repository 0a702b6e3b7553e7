/*
 * Holds vertices and one index array, cut into parts, together with the id of their copy on the
 * graphics device. The copy is made late: DeviceId uploads when a renderer first needs it and
 * enters the mesh in DeviceThings. Set replaces the arrays and drops that copy, so the next
 * DeviceId call uploads the new content.
 */
namespace Engine;

/// Triangles with colours, in one or several parts that may be drawn differently.
public sealed class Mesh(string name) : EngineObject, IDeviceThing
{
    private DrawVertex[] _vertices = [];
    private int[] _indices = [];
    /// <summary>
    /// Ranges in _indices, end to end: parts of 6 and 3 indices become (0, 6) and (6, 3).
    /// </summary>
    private (int First, int Count)[] _parts = [];
    /// <summary>
    /// 0 while nothing is uploaded.
    /// </summary>
    private int _deviceId;

    public override string Name { get; set; } = name;
    public ReadOnlySpan<DrawVertex> Vertices => _vertices;
    public int Parts => _parts.Length;
    public Bounds Bounds { get; private set; }

    /// The triangles of one part, as indices of the vertices.
    public ReadOnlySpan<int> Triangles(int part) => _indices.AsSpan(_parts[part].First, _parts[part].Count);

    public void Set(ReadOnlySpan<DrawVertex> vertices, params ReadOnlySpan<int[]> parts)
    {
        _vertices = vertices.ToArray();
        _parts = new (int, int)[parts.Length];
        int count = 0;
        for (int i = 0; i < parts.Length; i++)
        {
            // As uint a negative index becomes a huge one, so a single comparison catches both
            // ends.
            foreach (int index in parts[i])
                if ((uint)index >= (uint)vertices.Length) throw new ArgumentException($"Mesh {Name}: part {i} names vertex {index} of {vertices.Length}.");
            _parts[i] = (count, parts[i].Length);
            count += parts[i].Length;
        }
        _indices = new int[count];
        for (int i = 0; i < parts.Length; i++) parts[i].CopyTo(_indices, _parts[i].First);

        // Starts at the first vertex, as a start at the origin would stretch the bounds of a
        // distant mesh back to it.
        Bounds = vertices.Length == 0 ? default : new Bounds(vertices[0].Position, Vector3.Zero);
        foreach (ref readonly var vertex in vertices) Bounds = Bounds.Including(vertex.Position);
        // Comes after the arrays are replaced; without it the device would go on drawing the old
        // triangles.
        ForgetDevice();
    }

    /// Colours and texture places may be left out: white, and the lower left corner.
    public void Set(ReadOnlySpan<Vector3> places, ReadOnlySpan<Color32> colors, ReadOnlySpan<Vector2> uvs, params ReadOnlySpan<int[]> parts)
    {
        var vertices = new DrawVertex[places.Length];
        for (int i = 0; i < places.Length; i++)
            vertices[i] = new DrawVertex(places[i], i < uvs.Length ? uvs[i] : default, i < colors.Length ? colors[i] : Color32.White);
        Set(vertices, parts);
    }

    public void Destroy()
    {
        IsDestroyed = true;
        ForgetDevice();
    }

    internal (int First, int Count) Part(int part) => _parts[part];

    internal int DeviceId(IGraphics graphics)
    {
        if (_deviceId != 0) return _deviceId;
        Host.Current.Part<DeviceThings>().Add(this);
        return _deviceId = graphics.CreateMesh(_vertices, _indices);
    }

    /// <summary>
    /// Deletes the copy and takes the mesh off the list that DeviceId put it on; a mesh without a
    /// copy needs neither.
    /// </summary>
    private void ForgetDevice()
    {
        if (_deviceId == 0 || !Host.Current.TryPart<IGraphics>(out var graphics)) return;
        graphics.DeleteMesh(_deviceId);
        _deviceId = 0;
        Host.Current.Part<DeviceThings>().Remove(this);
    }
}
