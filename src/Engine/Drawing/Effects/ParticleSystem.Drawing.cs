/*
 * Turns the living particles into one batch of quads. `Draw` reserves the vertices, works out two
 * half sides for each particle, along its travel or from its turn, and writes four corners around
 * its place; `UvOf` picks the part of the texture. The batch uses the texture of the first sprite,
 * so the other sprites must lie on that one too.
 */
namespace Engine;

public sealed partial class ParticleSystem
{
    public override void Draw(Painter painter, Camera camera)
    {
        if (Count == 0 || Sprites.Length > 0 && Sprites[0].IsGone) return;
        painter.Add(StateOf(Sprites.Length > 0 ? Sprites[0].Texture : SharedMaterial?.Texture), Count * 4, Count * 6, out var vertices, out var indices,
            out int offset);

        Painter.JoinQuads(indices, offset);

        ref readonly var toWorld = ref Transform.ToWorld;
        // What lies flat is stretched along with its object.
        var (right, up, eye) = IsFlat ? (toWorld.MultiplyVector(Vector3.Right), toWorld.MultiplyVector(Vector3.Up), default)
            : (camera.Transform.Right, camera.Transform.Up, camera.Transform.Position);
        var forward = camera.Transform.Forward;
        // Flat particles take the object's scale from `right` and `up` already, so it must not be
        // applied twice.
        float scale = IsFlat ? 1 : Scale;
        for (int i = 0; i < Count; i++)
        {
            ref readonly var particle = ref _particles[i];
            // Halved because the corners lie at `place` plus and minus `x` and `y`.
            float share = particle.Age / particle.Life, size = (SizeOverLife?.Evaluate(share, particle.Random) ?? 1) * scale / 2;
            var place = InWorld ? particle.Place : toWorld.MultiplyPoint3x4(particle.Place);
            Vector3 x, y;
            if (Stretch > 0 && particle.Speed.SqrLength > 0)
            {
                var speed = InWorld ? particle.Speed : toWorld.MultiplyVector(particle.Speed);
                // The sprite grows along its travel by speed times `Stretch`: at speed 10 and 0.1
                // that is 0.5 to each side, 1 in all.
                x = speed.Normalized * (particle.Width * size) + speed * (Stretch / 2);
                y = Vector3.Cross(x, camera.IsPerspective ? place - eye : forward).Normalized * (particle.Height * size);
            }
            else
            {
                var (sin, cos) = MathF.SinCos(particle.Turn * Maths.Deg2Rad);
                x = (right * cos + up * sin) * (particle.Width * size);
                y = (up * cos - right * sin) * (particle.Height * size);
            }

            var color = ColorOverLife is { } colors ? (Color32)(colors.Evaluate(share) * (Color)particle.Color) : particle.Color;
            var uv = UvOf(share, particle.Age);
            // Moved only after the sides are known, so this shifts the quad and leaves its size in
            // the world alone.
            if (Nearer != 0) place += (camera.IsPerspective ? (camera.Transform.Position - place).Normalized : -forward) * Nearer;
            int at = i * 4;
            // The corners go round from `-x -y` over `-x +y`. The `-y` side takes the larger v.
            vertices[at] = new DrawVertex(place - x - y, new Vector2(uv.X, uv.Y + uv.Height), color);
            vertices[at + 1] = new DrawVertex(place - x + y, new Vector2(uv.X, uv.Y), color);
            vertices[at + 2] = new DrawVertex(place + x + y, new Vector2(uv.X + uv.Width, uv.Y), color);
            vertices[at + 3] = new DrawVertex(place + x - y, new Vector2(uv.X + uv.Width, uv.Y + uv.Height), color);
        }
    }

    private Rect UvOf(float share, float age)
    {
        // Sprites share the life evenly: of 4, a share of 0.5 shows index 2. A share of 1 would
        // give index 4 and is held at 3.
        var uv = Sprites.Length > 0 ? Sprites[Math.Min(Sprites.Length - 1, (int)(share * Sprites.Length))].Uv : new Rect(0, 0, 1, 1);
        // Offset and speed count in widths and heights of the sprite: an offset of 0.5 on one 0.25
        // wide moves u by 0.125.
        return new Rect(
            uv.X + (UvOffset.X + UvSpeed.X * age) * uv.Width, uv.Y + (UvOffset.Y + UvSpeed.Y * age) * uv.Height,
            uv.Width * UvTiling.X, uv.Height * UvTiling.Y);
    }
}
