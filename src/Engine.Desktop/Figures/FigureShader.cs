using Raylib_cs;

namespace Engine.Desktop;

/// What a program is for. Without a graphics card each pixel pays for all that its program might do.
[Flags]
internal enum SolidKind
{
    Plain = 0,
    /// With patterns and a map of light.
    Room = 1,
    /// A ramp of colours takes the place of lit and shaded.
    Ramp = 2,
    /// With grain, and with the fine grid of holes of those that fade.
    Fine = 4,
    /// Solids without their outlines.
    Surface = 8,
    /// Outlines alone.
    Outline = 16,
}

/// A program that draws painted solids, and the places of its values.
internal sealed unsafe class FigureShader
{
    private const string Vertex = """
        layout(location = 0) in vec3 position; layout(location = 1) in vec3 direction; layout(location = 2) in vec4 color;
        layout(location = 3) in vec2 extra;         // joint; shade: above 0 outline width, below 0 contact shade
        layout(location = 4) in vec2 pattern;
        uniform mat4 toClip; uniform mat4 joints[40]; uniform vec3 eye; uniform vec2 viewport; uniform float ink; uniform float back; uniform vec4 outline;
        out vec3 world; out vec3 normal; out vec3 local; out vec4 paint; out float shade; out vec2 uv;
        void main()
        {
            mat4 joint = joints[int(extra.x + 0.5)];
            vec4 w = joint * vec4(position, 1.0);
            world = w.xyz; local = position; normal = mat3(joint) * direction;
            paint = color; shade = extra.y; uv = pattern;
        #ifndef SURFACE
            if (shade > 0.0) w.xyz += normalize(w.xyz - eye) * back;      // back along the view ray keeps creases clean
            gl_Position = toClip * w;
            if (shade > 0.0)                                              // out by `ink` pixels
            {
                vec2 side = (toClip * vec4(normal, 0.0)).xy * viewport;
                gl_Position.xy += normalize(side + vec2(1e-6)) * ink * shade * (1.0 + 1.4 * outline.a) * 2.0 / viewport * gl_Position.w;
            }
        #else
            gl_Position = toClip * w;
        #endif
        }
        """;

    private const string Fragment = """
        in vec3 world; in vec3 normal; in vec3 local; in vec4 paint; in float shade; in vec2 uv;
        uniform vec3 eye; uniform vec3 sun; uniform vec3 sunColor; uniform vec3 shadeColor; uniform vec3 rimColor;
        uniform vec3 room;          // the room's light where the figure stands
        uniform vec4 flash;         // rgb, how much: flat colour over everything
        uniform vec4 tint;          // rgb, how much: recolours but keeps light and dark
        uniform vec4 outline;       // rgb, how much: the colour of the lines
        uniform float fade;         // below 1: a fine grid of holes, no sorting needed
        uniform vec4 window;        // place, reach: only before it there are holes
        uniform float grain;        // wood grain: 0.075 in close-ups, 0 in battle
        #ifdef RAMP
        uniform sampler2D ramp;     // light by how far a face turns to the sun, from the left
        #endif
        #ifdef ROOM
        uniform sampler2D picture; uniform sampler2D lightMap; uniform vec4 lightArea; uniform float patterned; uniform float ground;
        #endif
        out vec4 outColor;
        void main()
        {
        #ifdef FINE
            if (fade < 1.0)
            {
                ivec2 q = ivec2(gl_FragCoord.xy) & 3; int x = q.x ^ q.y;
                float left = fade;
                if (window.w > 0.0) left = mix(fade, 1.0, smoothstep(0.7, 1.0, length(cross(normalize(world - eye), window.xyz - eye)) / window.w));
                if (left * 16.0 <= float((x & 1) * 8 + (q.y & 1) * 4 + (x >> 1) * 2 + (q.y >> 1)) + 0.5) discard;
            }
        #endif
            vec3 base = paint.rgb;
        #ifdef OUTLINE
            outColor = vec4(mix(mix(base, flash.rgb, flash.a * 0.6), outline.rgb, outline.a), 1.0);
        #else
        #ifndef SURFACE
            if (shade > 0.0) { outColor = vec4(mix(mix(base, flash.rgb, flash.a * 0.6), outline.rgb, outline.a), 1.0); return; }
        #endif
            float finish = floor(paint.a * 255.0 / 32.0), open = -shade;
            vec3 N = normalize(normal), V = normalize(eye - world), light = room;
        #ifdef ROOM
            if (patterned > 0.5) base *= texture(picture, uv).rgb * 2.0;
            if (ground > 0.5) light = texture(lightMap, world.xz * lightArea.xy + lightArea.zw).rgb * 2.0;
        #endif
            float facing = dot(N, V);
            if (finish == 3.0)                                             // glow: no light needed, deeper towards the edge
            {
                vec3 g = mix(mix(base, base * base, 0.9), base * 1.05, smoothstep(0.05, 0.8, facing));
                outColor = vec4(mix(g, flash.rgb, flash.a), 1.0); return;
            }
        #ifdef FINE
            if (finish == 0.0 && grain > 0.0)                              // rings around a tilted heart
            {
                float r = length(local.xz + vec2(7.0, -21.0) + vec2(0.10, 0.16) * local.y) * 0.42 + sin(local.y * 0.13) * 0.35;
                base *= 1.0 - grain * smoothstep(0.55, 0.95, abs(fract(r) - 0.5) * 2.0);
            }
        #endif
            // the ramp: lit, shade, deep shade, with narrow soft steps
            float k = (dot(N, sun) * 0.5 + 0.5) * mix(0.62, 1.0, open);
            vec3 dark = finish == 0.0 ? mix(shadeColor, vec3(0.88, 0.66, 0.60), 0.65) : shadeColor;      // skin keeps a warm shade
            dark *= mix(0.82, 1.0, smoothstep(0.16, 0.24, k));
        #ifdef RAMP
            vec3 tone = texture(ramp, vec2(k, 0.5)).rgb * sunColor;
        #else
            vec3 tone = mix(dark, sunColor, smoothstep(0.50, 0.56, k));
        #endif
            vec3 c = base * tone * (0.97 + 0.12 * k) * mix(0.68, 1.0, open);
            float h = dot(N, normalize(sun + V));
            if (finish == 2.0)                                             // metal: a bright and a dark band
            {
                c *= mix(0.72, 1.18, smoothstep(0.42, 0.50, N.y * 0.55 + facing * 0.45));
                c += sunColor * 0.42 * smoothstep(0.955, 0.97, h) * open;
            }
            else if (finish == 5.0) c += 0.95 * smoothstep(0.90, 0.915, h);                             // glass: the spark in every eye
            else if (finish < 1.5) c += sunColor * (finish == 0.0 ? 0.10 : 0.26) * smoothstep(0.955, 0.975, h) * open;   // varnish
            float edge = 1.0 - max(facing, 0.0), rim = edge * edge * edge * smoothstep(-0.2, 0.6, N.y) * (1.0 - smoothstep(0.80, 0.97, N.y)) * open;
            c += rimColor * smoothstep(0.28, 0.42, rim) * (base * 0.7 + 0.3);
            c *= light;
            c = mix(c, tint.rgb * (0.35 + 0.75 * dot(c, vec3(0.30, 0.59, 0.11))), tint.a);
            outColor = vec4(mix(c, flash.rgb, flash.a), 1.0);
        #endif
        }
        """;

    private readonly uint _program;

    public readonly int ToClip, Joints, Eye, Viewport, Ink, Back, Sun, SunColor, ShadeColor, RimColor, Room, Flash, Tint, Outline, Fade, Window, Grain;
    public readonly int LightArea, Patterned, Ground;

    public FigureShader(SolidKind kind)
    {
        var start = "#version 330\n"
            + string.Concat(Enum.GetValues<SolidKind>().Where(flag => flag != 0 && kind.HasFlag(flag))
                .Select(flag => $"#define {flag.ToString().ToUpperInvariant()}\n"));
        _program = Gl.Compile(start + Vertex, start + Fragment);
        if (_program == 0 || _program == Rlgl.GetShaderIdDefault())
            throw new InvalidOperationException("The figures' shader does not compile; the lines above say where.");

        (ToClip, Joints, Eye, Viewport, Ink, Back) = (Find("toClip"), Find("joints"), Find("eye"), Find("viewport"), Find("ink"), Find("back"));
        (Sun, SunColor, ShadeColor, RimColor) = (Find("sun"), Find("sunColor"), Find("shadeColor"), Find("rimColor"));
        (Room, Flash, Tint, Outline, Fade, Window, Grain) =
            (Find("room"), Find("flash"), Find("tint"), Find("outline"), Find("fade"), Find("window"), Find("grain"));
        (LightArea, Patterned, Ground) = (Find("lightArea"), Find("patterned"), Find("ground"));
        Use();
        Set(Find(kind == SolidKind.Room ? "lightMap" : "ramp"), 1);
    }

    public void Use() => Gl.UseProgram(_program);

    public static void Set(int place, float value) => Gl.Uniform1(place, 1, &value);
    public static void Set(int place, Vector2 value) => Gl.Uniform2(place, 1, (float*)&value);
    public static void Set(int place, Vector3 value) => Gl.Uniform3(place, 1, (float*)&value);
    public static void Set(int place, Vector4 value) => Gl.Uniform4(place, 1, (float*)&value);

    public static void Set(int place, ReadOnlySpan<Matrix> values)
    {
        fixed (Matrix* columns = values) Gl.UniformMatrix4(place, values.Length, 0, columns);
    }

    private void Set(int place, int texture) => Rlgl.SetUniform(place, &texture, (int)ShaderUniformDataType.Int, 1);

    private int Find(string name) => Gl.FindUniform(_program, name);
}
