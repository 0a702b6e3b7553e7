/*
 * Turns a sprite, an area and a look into triangles in the painter. Sprite picks the way by mode
 * and fill: Stretched builds a grid of nine cells, Tiled repeats Piece, Round builds a fan, and
 * the rest is a single Piece. Areas count y upwards but texture coordinates count it downwards, so
 * each way turns y over when it maps one to the other. Nothing is kept between calls.
 */
namespace Engine;

/// Draws sprites into rectangles: for renderers in a scene as for pictures of the interface.
public static class SpritePainting
{
    private const int MostTiles = 64;      // along one side

    /// `area` is in the space of `place`. The texture comes from the sprite, all else from `state`.
    public static void Sprite(this Painter painter, DrawState state, in Matrix place, in Rect area, in SpriteLook look)
    {
        // A freed picture has no pixels left to show, so nothing is added. Below, `state` is a
        // copy, and setting its texture leaves the caller's untouched.
        if (look.Sprite.IsGone) return;
        state.Texture = look.Sprite.Texture.DeviceId;
        var uv = look.Sprite.Uv;
        switch (look.Mode)
        {
            // Without borders a stretched sprite falls through to the default, where `Fill`
            // counts; the other two ways ignore it.
            case SpriteMode.Stretched when look.Sprite.Border != default:
                Stretched(painter, state, place, area, look, uv);
                break;
            case SpriteMode.Tiled:
                Tiled(painter, state, place, area, look, uv);
                break;
            default:
                if (look.Fill <= 0) return;
                // Relies on the round ways standing last in FillWay. A full round picture needs no
                // fan: Part gives the whole area for it.
                if (look.Fill < 1 && look.FillWay >= FillWay.Clockwise) Round(painter, state, place, area, look, uv);
                else Piece(painter, state, place, area, look, uv, look.FillWay.Part(MathF.Min(1, look.Fill)));
                break;
        }
    }

    /// `part` is in shares of the area, and of the picture unless it is flipped.
    private static void Piece(Painter painter, in DrawState state, in Matrix place, in Rect area, in SpriteLook look, in Rect uv, in Rect part)
    {
        float left = part.X, bottom = part.Y;
        // With the lowest quarter shown, `part` is (0, 0, 1, 0.25), so the texture's y starts at
        // 0.75 of its height and runs to its lower edge.
        var shown = new Rect(uv.X + left * uv.Width, uv.Y + (1 - bottom - part.Height) * uv.Height, part.Width * uv.Width, part.Height * uv.Height);
        // A negative width makes the texture run backwards. For the left quarter of the area it
        // goes from the picture's right edge to 0.75, so a flipped picture still fills from the
        // same side of the area.
        if (look.FlipX) shown = new Rect(uv.X + (1 - left) * uv.Width, shown.Y, -shown.Width, shown.Height);
        if (look.FlipY) shown = new Rect(shown.X, uv.Y + (bottom + part.Height) * uv.Height, shown.Width, -shown.Height);
        painter.Quad(state, place, new Rect(area.X + left * area.Width, area.Y + bottom * area.Height, part.Width * area.Width, part.Height * area.Height),
            shown, look.Tint);
    }

    private static void Stretched(Painter painter, in DrawState state, in Matrix place, in Rect area, in SpriteLook look, in Rect uv)
    {
        var (border, size) = (look.Sprite.Border, look.Sprite.Size);

        // Too small for its borders: they shrink together.
        float fitX = MathF.Min(1, MathF.Abs(area.Width) / MathF.Max(1e-6f, border.X + border.Z));
        // Borders of 30 and 30 in a height of 40 get the factor 2/3: each is 20 high and the
        // middle vanishes. The tiny minimum avoids dividing by zero when there are no borders.
        float fitY = MathF.Min(1, MathF.Abs(area.Height) / MathF.Max(1e-6f, border.Y + border.W));
        ReadOnlySpan<float> x = [0, border.X * fitX, area.Width - border.Z * fitX, area.Width];
        ReadOnlySpan<float> y = [0, border.Y * fitY, area.Height - border.W * fitY, area.Height];
        // Taken from the unshrunk borders, so that a squeezed corner still shows its whole
        // picture.
        ReadOnlySpan<float> u = [0, border.X / size.X, 1 - border.Z / size.X, 1];
        ReadOnlySpan<float> v = [1, 1 - border.Y / size.Y, border.W / size.Y, 0];

        painter.Add(state, 16, 54, out var vertices, out var indices, out int offset);
        for (int row = 0, i = 0; row < 4; row++)
            for (int column = 0; column < 4; column++, i++)
            {
                // Flipping moves the corners and leaves their texture coordinates alone, so each
                // border changes sides with its picture: a left border of 10 in a width of 100
                // ends at 90.
                float px = look.FlipX ? area.Width - x[column] : x[column], py = look.FlipY ? area.Height - y[row] : y[row];
                vertices[i] = new DrawVertex(place.MultiplyPoint3x4(new Vector3(area.X + px, area.Y + py, 0)),
                    new Vector2(uv.X + u[column] * uv.Width, uv.Y + v[row] * uv.Height), look.Tint);
            }
        for (int cell = 0, i = 0; cell < 9; cell++, i += 6)
        {
            // Corners lie four to a row, cells three. The middle cell, 4, gives 4 + 1 = 5 and
            // joins corners 5, 6, 10 and 9.
            int a = offset + cell / 3 * 4 + cell % 3;
            (indices[i], indices[i + 1], indices[i + 2], indices[i + 3], indices[i + 4], indices[i + 5]) = (a, a + 1, a + 5, a, a + 5, a + 4);
        }
    }

    private static void Tiled(Painter painter, in DrawState state, in Matrix place, in Rect area, in SpriteLook look, in Rect uv)
    {
        var size = look.Sprite.Size;
        if (size.X <= 0 || size.Y <= 0 || area.Width <= 0 || area.Height <= 0) return;
        // Tiles grow rather than exceed the limit: a width of 6400 with a sprite of 10 gets 64
        // tiles of 100.
        var (width, height) = (MathF.Max(size.X, area.Width / MostTiles), MathF.Max(size.Y, area.Height / MostTiles));
        // The small margin keeps a rounding remainder from adding a sliver of a tile.
        for (float y = 0; y < area.Height - 1e-3f; y += height)
            for (float x = 0; x < area.Width - 1e-3f; x += width)
            {
                // The last tile is cut, not squeezed: in a width of 25 with tiles of 10, the third
                // gets 0.5, and Piece shortens area and texture alike.
                float partX = MathF.Min(1, (area.Width - x) / width), partY = MathF.Min(1, (area.Height - y) / height);
                Piece(painter, state, place, new Rect(area.X + x, area.Y + y, width, height), look, uv, new Rect(0, 0, partX, partY));
            }
    }

    /// A fan around the middle, from the top over the corners to where the filling ends.
    private static void Round(Painter painter, in DrawState state, in Matrix place, in Rect area, in SpriteLook look, in Rect uv)
    {
        // Enough for the top, four corners and the end, as the caller lets only fills below 1
        // through.
        Span<Vector2> rim = stackalloc Vector2[6];
        int count = 0;
        rim[count++] = look.FillWay.Rim(0);
        // Corners lie at 1/8, 3/8, 5/8 and 7/8 of the circle; without them the fan would cut
        // straight across. A fill of 0.5 passes two, which makes four rim points and three
        // triangles.
        for (float corner = 0.125f; corner < look.Fill; corner += 0.25f) rim[count++] = look.FillWay.Rim(corner);
        rim[count++] = look.FillWay.Rim(look.Fill);

        painter.Add(state, count + 1, (count - 1) * 3, out var vertices, out var indices, out int offset);
        vertices[0] = At(place, area, look, uv, new Vector2(0.5f, 0.5f));
        for (int i = 0; i < count; i++)
            vertices[i + 1] = At(place, area, look, uv, rim[i]);
        for (int i = 0; i < count - 1; i++) (indices[i * 3], indices[i * 3 + 1], indices[i * 3 + 2]) = (offset, offset + i + 1, offset + i + 2);

        // Flips only the texture, so the filling keeps its direction on the area.
        static DrawVertex At(in Matrix place, in Rect area, in SpriteLook look, in Rect uv, Vector2 share) => new(
            place.MultiplyPoint3x4(new Vector3(area.X + share.X * area.Width, area.Y + share.Y * area.Height, 0)),
            new Vector2(uv.X + (look.FlipX ? 1 - share.X : share.X) * uv.Width, uv.Y + (look.FlipY ? share.Y : 1 - share.Y) * uv.Height), look.Tint);
    }
}
