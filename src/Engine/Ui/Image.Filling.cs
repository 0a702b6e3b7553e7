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
        var part = _fillWay switch      // shares of the area, from the lower left
        {
            FillWay.FromLeft => new Rect(0, 0, share, 1),
            FillWay.FromRight => new Rect(1 - share, 0, share, 1),
            FillWay.FromBottom => new Rect(0, 0, 1, share),
            FillWay.FromTop => new Rect(0, 1 - share, 1, share),
            _ => new Rect(0, 0, 1, 1),
        };
        var uv = sprite.Uv;
        quads.Add(new Rect(area.X + part.X * area.Width, area.Y + part.Y * area.Height, part.Width * area.Width, part.Height * area.Height),
            new Rect(uv.X + part.X * uv.Width, uv.Y + (1 - part.YMax) * uv.Height, part.Width * uv.Width, part.Height * uv.Height), Color, sprite.Texture.DeviceId);
    }

    /// From the top over the corners to the hand of the clock; each quad is one eighth at most.
    private void FillRound(QuadList quads, Rect area, Sprite sprite, float share)
    {
        var middle = At(new Vector2(0.5f, 0.5f));
        for (int eighth = 0; eighth < 8 && share > eighth / 8f; eighth++)
        {
            DrawVertex from = At(Rim(eighth / 8f)), to = At(Rim(MathF.Min(share, (eighth + 1) / 8f)));
            if (_fillWay == FillWay.Clockwise) quads.Add(middle, from, to, to, sprite.Texture.DeviceId);
            else quads.Add(middle, to, from, from, sprite.Texture.DeviceId);
        }

        Vector2 Rim(float turn)
        {
            float sin = MathF.Sin(turn * MathF.Tau), cos = MathF.Cos(turn * MathF.Tau), reach = 0.5f / MathF.Max(MathF.Abs(sin), MathF.Abs(cos));
            return new Vector2(0.5f + (_fillWay == FillWay.Clockwise ? sin : -sin) * reach, 0.5f + cos * reach);
        }

        DrawVertex At(Vector2 place) => new(
            new Vector3(area.X + place.X * area.Width, area.Y + place.Y * area.Height, 0),
            new Vector2(sprite.Uv.X + place.X * sprite.Uv.Width, sprite.Uv.Y + (1 - place.Y) * sprite.Uv.Height), Color);
    }
}
