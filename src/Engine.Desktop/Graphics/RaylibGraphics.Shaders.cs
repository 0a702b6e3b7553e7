namespace Engine.Desktop;

public sealed unsafe partial class RaylibGraphics
{
    private readonly Dictionary<string, MaterialShader> _shaders = [];
    private MaterialShader? _shader;
    private int _viewNumber;

    /// Lets materials draw by `name`. The code is the main function of a fragment shader: it reads `image` at `at`, tints by `paint`,
    /// may use `time`, and sets `outColor`; all colours have their alpha multiplied in. Its own uniforms are the material's values,
    /// a bool is a switch, a sampler2D one of its pictures.
    public void AddShader(string name, string code)
    {
        _shaders[name] = new MaterialShader(name, code);
        ForgetState();
    }

    private void AddCommonShaders()
    {
        // Switched-off buttons and the dead.
        AddShader("Grey", """
            uniform float amount = 1.0;
            void main()
            {
                vec4 c = texture(image, at) * paint;
                outColor = vec4(mix(c.rgb, vec3(dot(c.rgb, vec3(0.30, 0.59, 0.11))), amount), c.a);
            }
            """);

        // One colour over the whole shape: hits, silhouettes.
        AddShader("Flash", """
            uniform vec4 color = vec4(1.0);
            void main()
            {
                vec4 c = texture(image, at) * paint;
                outColor = vec4(mix(c.rgb, color.rgb * c.a, color.a), c.a);
            }
            """);

        // Pictures whose transparency lies in a second one, as shades of grey.
        AddShader("SplitAlpha", """
            uniform sampler2D _AlphaChannel;
            uniform bool SPLIT_ALPHA;
            void main()
            {
                vec4 c = texture(image, at);
                outColor = (SPLIT_ALPHA ? c * texture(_AlphaChannel, at).r : c) * paint;
            }
            """);

        // Pictures that the shop recolours: the tint turns the hue by its red, and weakens colour and light by its green and blue.
        AddShader("Recolour", """
            uniform bool GREYSCALE;
            uniform bool HUESAT;
            void main()
            {
                vec4 c = texture(image, at);
                if (!HUESAT || GREYSCALE)
                {
                    vec4 plain = c * paint;
                    outColor = GREYSCALE ? vec4(vec3(dot(plain.rgb, vec3(0.30, 0.59, 0.11))), plain.a) : plain;
                    return;
                }
                vec3 mod = paint.a > 0.0 ? paint.rgb / paint.a : vec3(0.0);
                float turn = mod.r * 6.2831853, k = 0.57735;
                vec3 axis = vec3(k), turned = c.rgb * cos(turn) + cross(axis, c.rgb) * sin(turn) + axis * dot(axis, c.rgb) * (1.0 - cos(turn));
                vec3 grey = vec3(dot(turned, vec3(0.30, 0.59, 0.11)));
                outColor = vec4(clamp(mix(grey, turned, mod.g) * mod.b, 0.0, c.a), c.a) * paint.a;
            }
            """);

        // Smeared upwards and downwards, as on a reel that turns. The amount is a share of a card's height, wherever the card lies in its texture.
        AddShader("Blur", """
            uniform bool BLUR;
            uniform float _BlurVerticalAmount;
            uniform float _BlurSamples;
            void main()
            {
                if (!BLUR || _BlurVerticalAmount <= 0.0) { outColor = texture(image, at) * paint; return; }
                float reach = _BlurVerticalAmount * 160.0 / float(textureSize(image, 0).y), samples = max(_BlurSamples, 2.0);
                vec4 sum = vec4(0.0);
                for (float i = 0.0; i < samples; i += 1.0) sum += texture(image, at + vec2(0.0, (i / (samples - 1.0) - 0.5) * 2.0 * reach));
                outColor = sum / samples * paint;
            }
            """);

        // A repeating pattern with one gradient over all of it, whose places are told by the picture's.
        AddShader("Gradient", """
            uniform vec3 gradientX;
            uniform vec3 gradientY;
            uniform vec2 way = vec2(0.0, 1.0);
            uniform vec4 start = vec4(1.0);
            uniform vec4 end = vec4(1.0);
            void main()
            {
                vec2 place = vec2(dot(gradientX, vec3(at, 1.0)), dot(gradientY, vec3(at, 1.0)));
                vec4 tint = mix(start, end, clamp(dot(place, way), 0.0, 1.0));
                outColor = texture(image, at) * paint * vec4(tint.rgb * tint.a, tint.a);
            }
            """);

        // A picture that flows by: water, ropes of light. Needs a repeating texture.
        AddShader("Flow", """
            uniform vec2 speed = vec2(1.0, 0.0);
            void main() { outColor = texture(image, at - speed * time) * paint; }
            """);
    }

    private void UseShader(Material? material, in Matrix toClip, Matrix? place, Color32? tint)
    {
        if (!_shaders.TryGetValue(material?.Shader ?? "", out var shader))
        {
            EngineConsole.Error($"No shader is called \"{material!.Shader}\"; known are {string.Join(", ", _shaders.Keys.Where(name => name.Length > 0).Order())}. Drawing plainly.");
            shader = _shaders[material.Shader] = _shaders[""];
        }
        if (_shader != shader)
        {
            _shader = shader;
            shader.Use();
        }
        if (place is { } own)
        {
            shader.SetPlace(toClip * own, Seconds, tint ?? Color.White);
            shader.ViewNumber = -1;
        }
        else if (shader.ViewNumber != _viewNumber)
        {
            shader.SetPlace(toClip, Seconds, Color.White);
            shader.ViewNumber = _viewNumber;
        }
        shader.SetValues(material);
        shader.SetPictures(material, _white);
    }

    /// Small enough to stay exact in a shader.
    private static float Seconds => (float)(Host.Current.Clock.Time % 3600);
}
