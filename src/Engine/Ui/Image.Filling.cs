/*
 * Draws the filled part of a picture, in the colour of the image. Straight ways, and any way at a
 * full share, take one quad with the matching piece of the texture. Round ways below that take a
 * fan of triangles around the middle.
 */
namespace Engine.Ui;

public sealed partial class Image
{
    private void FillUp(QuadList quads, Rect area, Sprite sprite)
    {
        float share = Maths.Clamp01(_fill);
        if (share <= 0) return;
        if (share < 1 && _fillWay >= FillWay.Clockwise)
        {
            FillRound(quads, area, sprite, share);
            return;
        }
        var (part, uv) = (_fillWay.Part(share), sprite.Uv);
        // Places count upwards but the texture downwards, so the upper edge of the part gives the
        // start in the texture.
        quads.Add(new Rect(area.X + part.X * area.Width, area.Y + part.Y * area.Height, part.Width * area.Width, part.Height * area.Height),
            new Rect(uv.X + part.X * uv.Width, uv.Y + (1 - part.YMax) * uv.Height, part.Width * uv.Width, part.Height * uv.Height), Color,
            sprite.Texture.DeviceId);
    }

    /// From the top over the corners to the hand of the clock; each quad is one eighth at most.
    private void FillRound(QuadList quads, Rect area, Sprite sprite, float share)
    {
        var middle = At(new Vector2(0.5f, 0.5f));
        // A share of 0.3 takes three pieces, ending at 0.125, 0.25 and 0.3.
        for (int eighth = 0; eighth < 8 && share > eighth / 8f; eighth++)
        {
            DrawVertex from = At(_fillWay.Rim(eighth / 8f)), to = At(_fillWay.Rim(MathF.Min(share, (eighth + 1) / 8f)));
            // A corner given twice makes a triangle of the quad. The other way swaps the ends, so
            // that both turn alike.
            if (_fillWay == FillWay.Clockwise) quads.Add(middle, from, to, to, sprite.Texture.DeviceId);
            else quads.Add(middle, to, from, from, sprite.Texture.DeviceId);
        }

        DrawVertex At(Vector2 place) => new(
            new Vector3(area.X + place.X * area.Width, area.Y + place.Y * area.Height, 0),
            new Vector2(sprite.Uv.X + place.X * sprite.Uv.Width, sprite.Uv.Y + (1 - place.Y) * sprite.Uv.Height), Color);
    }
}
