namespace Engine.Figures;

using System.Numerics;
using System.Runtime.CompilerServices;

/// The light that lies on the ground of a room, and falls on whoever stands there.
internal sealed class LightMap
{
    public const int Width = 360, Height = 560;

    private readonly LightText _light;
    private readonly List<Lamp> _lamps;
    private readonly GroundShadow _shadow = new(Width, Height);

    private float Pixel => _light.Pixel;

    public LightMap(LightText light, List<Lamp> lamps, IEnumerable<Surface> props)
    {
        (_light, _lamps) = (light, lamps);
        CastShadows(props);
    }

    /// A place on the ground becomes one on the map: scale and offset, as the shader takes them.
    public static System.Numerics.Vector4 AreaOf(LightText light) => new(1 / (Width * light.Pixel), 1 / (Height * light.Pixel), 0.5f, 0.5f);

    /// Half of the light, so that twice white fits.
    public Color32[] Paint()
    {
        var pixels = new Color32[Width * Height];
        Parallel.For(0, Height, y =>
        {
            for (int x = 0; x < Width; x++)
            {
                var light = OnGround(new Vector3(x + 0.5f - Width / 2, 0, y + 0.5f - Height / 2) * Pixel) / 2;
                pixels[y * Width + x] = new Color(light.X, light.Y, light.Z);
            }
        });
        return pixels;
    }

    /// Lamps take over from the room's tone instead of adding to it, so that their light stays warm on cold stone.
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    public Vector3 OnSurface(Vector3 position, Vector3 normal)
    {
        var sum = Vector3.Zero;
        float strength = 0.0001f;
        foreach (var lamp in _lamps)
        {
            float near = Nearness(lamp, position);
            if (near <= 0) continue;
            float facing = MathF.Max(0, Vector3.Dot(Vector3.Normalize(lamp.At - position), normal));
            float share = near * near * (0.6f + 0.9f * facing);
            sum += lamp.Colour * share;
            strength += share;
        }
        return Vector3.Lerp(_light.Tone * _light.ToneStrength, sum / strength, MathF.Min(0.92f, strength));
    }

    private static float Nearness(Lamp lamp, Vector3 place) => MathF.Max(0, 1 - Vector3.Distance(lamp.At, place) / lamp.Reach);

    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    private Vector3 OnGround(Vector3 place)
    {
        int x = Math.Clamp((int)(place.X / Pixel + Width / 2), 0, Width - 1);
        int y = Math.Clamp((int)(place.Z / Pixel + Height / 2), 0, Height - 1);
        float near = 0;
        foreach (var lamp in _lamps) near += Nearness(lamp, place) * Nearness(lamp, place);
        float shadow = _light.Shadow * _shadow[x, y] * (1 - MathF.Min(1, near));      // lamps outshine the sun
        var light = OnSurface(place, Vector3.UnitY) * Vector3.Lerp(Vector3.One, _light.Shade * new Vector3(1, 1.02f, 1.08f), shadow);

        // The middle of the room is brightest, and leaves shade the margin most.
        float margin = MathF.Min(1, MathF.Pow(MathF.Max(MathF.Abs(place.X) / 560, MathF.Abs(place.Z - 40) / 900), 3));
        float leaves = _light.Leaves == 0 ? 0 : _light.Leaves * (0.25f + 0.75f * MathF.Min(1, margin * 2.2f)) * LeafShade.At(place.X / 92, place.Z / 92);
        return light * (1.05f - _light.Margin * margin) * (1 - leaves);
    }

    /// Lays every triangle of the props onto the ground, along the sun.
    private void CastShadows(IEnumerable<Surface> props)
    {
        var sun = _light.From / _light.From.Y;
        foreach (var prop in props)
            for (int i = 0; i < prop.Corners.Count; i += 3)
            {
                var (a, b, c) = (prop.Positions[prop.Corners[i]], prop.Positions[prop.Corners[i + 1]], prop.Positions[prop.Corners[i + 2]]);
                if (MathF.Max(a.Y, MathF.Max(b.Y, c.Y)) > 4) _shadow.Fill(OnMap(a), OnMap(b), OnMap(c));
            }
        _shadow.Blur();

        Vector2 OnMap(Vector3 corner)
        {
            var ground = corner - sun * MathF.Max(0, corner.Y);
            return new Vector2(ground.X / Pixel + Width / 2, ground.Z / Pixel + Height / 2);
        }
    }
}
