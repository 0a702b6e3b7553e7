namespace Proto.Math;

public sealed partial class RectInt
{
    public static RectInt Create(int x, int y, int width, int height) => new() { X = x, Y = y, Width = width, Height = height };

    public static implicit operator Engine.RectInt(RectInt r) => new(r.X, r.Y, r.Width, r.Height);
    public static implicit operator RectInt(Engine.RectInt r) => Create(r.X, r.Y, r.Width, r.Height);
}
