namespace Engine;

/// A way to draw, by the name of its shader (empty: plainly), with named values and switches. Renderers share one until one of them asks for a copy.
public sealed class Material(string shader) : EngineObject
{
    private readonly Dictionary<string, Vector4> _values = [];
    private readonly HashSet<string> _switches = [];

    private readonly Dictionary<string, Texture> _textures = [];

    public override string Name { get; set; } = shader;
    public string Shader { get; } = shader;
    public IReadOnlyDictionary<string, Vector4> Values => _values;

    /// The picture on a mesh. Sprites bring their own.
    public Texture? Texture { get; set; }

    /// More pictures, by the names that the shader gives them.
    public IReadOnlyDictionary<string, Texture> Textures => _textures;
    public IReadOnlySet<string> Switches => _switches;

    /// Grows with every real change: the device uploads values only then.
    public int Version { get; private set; }

    public Vector4 this[string name]
    {
        get => _values.GetValueOrDefault(name);
        set
        {
            if (_values.TryGetValue(name, out var old) && old.X == value.X && old.Y == value.Y && old.Z == value.Z && old.W == value.W) return;
            _values[name] = value;
            Version++;
        }
    }

    public void Set(string name, float value) => this[name] = new Vector4(value, 0, 0, 0);
    public void Set(string name, Color value) => this[name] = new Vector4(value.R, value.G, value.B, value.A);

    public void Switch(string name, bool on)
    {
        if (on ? _switches.Add(name) : _switches.Remove(name)) Version++;
    }

    public void Set(string name, Texture? value)
    {
        if (_textures.GetValueOrDefault(name) == value) return;
        if (value is null) _textures.Remove(name);
        else _textures[name] = value;
        Version++;
    }

    /// Nothing but a picture: can be drawn in one go with others.
    internal bool IsPlain => Shader.Length == 0;

    public Material Copy()
    {
        var copy = new Material(Shader) { Name = Name, Texture = Texture };
        foreach (var (name, value) in _values) copy._values[name] = value;
        foreach (var (name, texture) in _textures) copy._textures[name] = texture;
        copy._switches.UnionWith(_switches);
        return copy;
    }
}
