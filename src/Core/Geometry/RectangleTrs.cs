using Engine;

namespace Core;

/// A turned rectangle, such as the area in which a team appears. Its fields are named as in the authored files.
[Authored]
public sealed partial class RectangleTrs
{
    public Matrix matrix, inverse;
    public Vector2 size;
    public bool valid;

    /// The turn is that of `MathTools.AngleBetween`: an `up` that points left is mirrored to the right.
    public static RectangleTrs FromRaw(Vector2 center, Vector2 up, Vector2 sz)
    {
        float degrees = MathTools.AngleBetween(up, Vector2.Up) * Maths.Rad2Deg;
        var matrix = Matrix.Translate(center) * Matrix.Rotate(Quaternion.AngleAxis(degrees, Vector3.Forward));
        return new RectangleTrs { matrix = matrix, inverse = matrix.Inverse, size = sz, valid = true };
    }

    /// Counter-clockwise from the lower left, as the rectangle itself sees it.
    public void CalcWorldCorners(out List<Vector2> corners)
    {
        var half = size * 0.5f;
        corners = [ToWorld(-half.X, -half.Y), ToWorld(half.X, -half.Y), ToWorld(half.X, half.Y), ToWorld(-half.X, half.Y)];
    }

    public Vector2 CalcCenter() => ToWorld(0, 0);
    public Vector2 CalcUp() => matrix.MultiplyVector(Vector3.Up);

    public Vector2 CalcRandomPoint()
    {
        float x = Rng.Range(-size.X * 0.5f, size.X * 0.5f);
        return ToWorld(x, Rng.Range(-size.Y * 0.5f, size.Y * 0.5f));
    }

    private Vector2 ToWorld(float x, float y) => matrix.MultiplyPoint3x4(new Vector3(x, y, 0));
}
