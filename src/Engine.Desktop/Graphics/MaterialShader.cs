/*
 * Compiles a material's fragment code behind a shared vertex shader and feeds the program its
 * uniforms. The constructor asks the device which uniforms are active and sorts them into the
 * common ones, pictures and plain values. For a draw, `Use` comes first, because the setters write
 * to whatever program is in use; then `SetPlace`, `SetValues` and `SetPictures` follow. Uniforms
 * stay in a program while others draw, so `_sent` and `ViewNumber` remember what it holds and
 * spare sending it again.
 */
using System.Runtime.CompilerServices;
using System.Text;
using Raylib_cs;

namespace Engine.Desktop;

/// A program on the device, with the values that materials can set. Those a material leaves out keep what the code gives them.
internal sealed unsafe class MaterialShader
{
    /// <summary>
    /// Tint and vertex colour multiply first, then alpha goes in: (1, 0.5, 0, 0.5) leaves as (0.5,
    /// 0.25, 0, 0.5).
    /// </summary>
    private const string Vertex = """
        #version 330
        layout(location = 0) in vec3 position;
        layout(location = 1) in vec2 uv;
        layout(location = 3) in vec4 color;
        uniform mat4 toClip;
        uniform vec4 tint;
        out vec2 at;
        out vec4 paint;
        void main()
        {
            at = uv;
            vec4 tinted = color * tint;
            paint = vec4(tinted.rgb * tinted.a, tinted.a);
            gl_Position = toClip * vec4(position, 1.0);
        }
        """;

    /// What every shader finds: its place in the picture, the colour with its alpha multiplied in, and seconds.
    private const string Fragment = """
        #version 330
        in vec2 at;
        in vec4 paint;
        uniform sampler2D image;
        uniform float time;
        out vec4 outColor;
        
        """;

    private readonly record struct Value(string Name, int Place, uint Type, Vector4 Default);

    private sealed class Settings(int count)
    {
        public readonly Vector4[] Values = new Vector4[count];
        /// <summary>
        /// -1 means nothing gathered yet; `SetValues` gathers whenever this differs from the
        /// material's version.
        /// </summary>
        public int Version = -1;
    }

    /// <summary>
    /// Weak keys: remembering a material's settings doesn't keep the material alive.
    /// </summary>
    private readonly ConditionalWeakTable<Material, Settings> _settings = [];
    private readonly Value[] _values;
    private readonly string[] _pictures;      // beside `image`, on the texture units from 1 on
    private readonly uint _program;
    /// <summary>
    /// Only `time` may be absent, when the code doesn't use it; the vertex shader uses the other
    /// two.
    /// </summary>
    private readonly int _toClip, _tint, _time = -1;      // the device ignores a place of -1
    private Settings? _sent;
    private int _sentVersion;

    public int ViewNumber = -1;      // of the view whose matrix the program has now

    public MaterialShader(string name, string code)
    {
        _program = Gl.Compile(Vertex, Fragment + code);
        // `Compile` can report failure in either way, so both are tested.
        if (_program == 0 || _program == Rlgl.GetShaderIdDefault())
            throw new InvalidOperationException($"The shader \"{name}\" does not compile; the lines above say where.");

        var (values, pictures) = (new List<Value>(), new List<string>());
        int count;
        Gl.GetProgram(_program, 0x8B86, &count);
        Span<byte> text = stackalloc byte[128];
        for (uint i = 0; i < count; i++)
        {
            int length, size;
            uint type;
            fixed (byte* into = text) Gl.GetActiveUniform(_program, i, text.Length, &length, &size, &type, into);
            var uniform = Encoding.UTF8.GetString(text[..length]);
            int place;
            fixed (byte* from = text) place = Rlgl.GetLocationUniform(_program, (sbyte*)from);
            if (uniform == "toClip") _toClip = place;
            else if (uniform == "time") _time = place;
            else if (uniform == "tint") _tint = place;
            else if (type == Gl.Sampler)
            {
                // `image` stays on unit 0, where samplers start.
                if (uniform == "image") continue;
                pictures.Add(uniform);
                // Counted after adding, so the first picture gets unit 1, as `SetPictures`
                // expects.
                int unit = pictures.Count;
                // `SetUniform` writes to the program in use. This one stays in use, and
                // `AddShader` calls `ForgetState` afterwards.
                Gl.UseProgram(_program);
                Rlgl.SetUniform(place, &unit, (int)ShaderUniformDataType.Int, 1);
            }
            else
            {
                var start = default(Vector4);
                // Reads the initial value written in the code: `amount = 1.0` in "Grey" gives (1,
                // 0, 0, 0).
                Gl.GetUniform(_program, place, (float*)&start);
                values.Add(new Value(uniform, place, type, start));
            }
        }
        (_values, _pictures) = ([.. values], [.. pictures]);
    }

    public void Use() => Gl.UseProgram(_program);

    public void SetPlace(in Matrix toClip, float time, Color tint)
    {
        Gl.Uniform4(_tint, 1, (float*)&tint);
        fixed (Matrix* columns = &toClip) Gl.UniformMatrix4(_toClip, 1, 0, columns);
        Gl.Uniform1(_time, 1, &time);
    }

    /// Without one of its own, a picture is plain white.
    public void SetPictures(Material? material, int white)
    {
        if (_pictures.Length == 0) return;
        for (int i = 0; i < _pictures.Length; i++)
        {
            Gl.ActiveTexture(Gl.Texture0 + 1 + (uint)i);
            var texture = material?.Textures.GetValueOrDefault(_pictures[i]);
            Gl.BindTexture(Gl.Texture2D, (uint)(texture is { DeviceId: not 0 } ? texture.DeviceId : white));
        }
        // Back to unit 0, so that later binds don't replace a material's picture.
        Gl.ActiveTexture(Gl.Texture0);
    }

    public void SetValues(Material? material)
    {
        if (material is null || _values.Length == 0) return;
        if (!_settings.TryGetValue(material, out var settings)) _settings.Add(material, settings = new Settings(_values.Length));
        if (settings.Version != material.Version) Gather(material, settings);
        // The version counts too, since `Gather` refills the same `Settings` object in place.
        if (_sent == settings && _sentVersion == settings.Version) return;

        (_sent, _sentVersion) = (settings, settings.Version);
        fixed (Vector4* all = settings.Values)
            for (int i = 0; i < _values.Length; i++)
            {
                // Types not listed send only X as a float; for a bool, anything but zero is true.
                var send = _values[i].Type switch { 0x8B50 => Gl.Uniform2, 0x8B51 => Gl.Uniform3, 0x8B52 => Gl.Uniform4, _ => Gl.Uniform1 };
                send(_values[i].Place, 1, (float*)(all + i));
            }
    }

    private void Gather(Material material, Settings settings)
    {
        for (int i = 0; i < _values.Length; i++)
        {
            var (name, _, _, start) = _values[i];
            // A switch that is on wins over a value of the same name, and the code's own start
            // comes last. Starts are sent as well, because the program may still hold another
            // material's values.
            settings.Values[i] = material.Switches.Contains(name) ? new Vector4(1, 0, 0, 0) : material.Values.TryGetValue(name, out var value) ? value : start;
        }
        settings.Version = material.Version;
    }
}
