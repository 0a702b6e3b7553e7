namespace Engine;

/// A way to draw, by the name of its shader, with named values and switches. Renderers share one until one of them asks for a copy.
public sealed class Material(string shader) : EngineObject
{
    private readonly Dictionary<string, Vector4> _values = [];
    private readonly HashSet<string> _switches = [];

    public override string Name { get; set; } = shader;
    public string Shader { get; } = shader;
    public IReadOnlyDictionary<string, Vector4> Values => _values;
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

    public Material Copy()
    {
        var copy = new Material(Shader) { Name = Name };
        foreach (var (name, value) in _values) copy._values[name] = value;
        copy._switches.UnionWith(_switches);
        return copy;
    }
}
