/*
 * Fixes the conventions of quaternions and matrices: the order of turns, the order of factors, the
 * memory layout and the depth range. Most checks send a known point or direction through a turn
 * and compare it by Near, since rounding rules out exact equality. A change of convention in one
 * type shows up here as a wrong axis or sign.
 */
namespace Engine.Tests.Values;

public class TurnTests
{
    private static readonly Quaternion Some = Quaternion.Euler(20, 130, -50);

    /// <summary>
    /// At an x of 90 or 270 the turns about y and z share one axis and only their combination is
    /// known, so those rows expect all of it in y and 0 in z. 89.8 and 270.2 lie just beside that
    /// case.
    /// </summary>
    public static TheoryData<float, float, float> Angles => new()
    {
        { 0, 0, 0 }, { 30, 60, 80 }, { 330, 200, 10 }, { 89.8f, 40, 70 }, { 270.2f, 0, 350 }, { 90, 25, 0 }, { 270, 25, 0 },
    };

    [Theory, MemberData(nameof(Angles))]
    public void Angles_survive_the_way_there_and_back(float x, float y, float z)
    {
        var angles = Quaternion.Euler(x, y, z).EulerAngles;

        // Compared as a difference of angles, so that 359.99 and 0 count as close.
        Assert.Equal(0, Maths.DeltaAngle(x, angles.X), 0.05f);
        Assert.Equal(0, Maths.DeltaAngle(y, angles.Y), 0.05f);
        Assert.Equal(0, Maths.DeltaAngle(z, angles.Z), 0.05f);
    }

    [Fact]
    public void Turns_about_z_then_x_then_y()
    {
        // Each line adds one turn to the last: z takes right to up, x takes up to forward, y takes
        // forward back to right.
        Near(Vector3.Up, Quaternion.Euler(0, 0, 90) * Vector3.Right);
        Near(Vector3.Forward, Quaternion.Euler(90, 0, 90) * Vector3.Right);
        Near(Vector3.Right, Quaternion.Euler(90, 90, 90) * Vector3.Right);
    }

    [Fact]
    public void The_right_factor_is_applied_first()
    {
        var (turn, move, point) = (Matrix.Rotate(Quaternion.Euler(0, 0, 90)), Matrix.Translate(new Vector3(5, 0, 0)), Vector3.Right);

        // Moved first, the point goes to (6, 0, 0) and then turns to (0, 6, 0). Turned first, it
        // goes to (0, 1, 0) and then moves to (5, 1, 0).
        Near(new Vector3(0, 6, 0), (turn * move).MultiplyPoint(point));
        Near(new Vector3(5, 1, 0), (move * turn).MultiplyPoint(point));
        Near(Some * (Quaternion.Euler(0, 0, 90) * point), Some * Quaternion.Euler(0, 0, 90) * point);
    }

    [Fact]
    public void Looks_and_turns_from_one_direction_to_another()
    {
        var way = new Vector3(1, 2, -3).Normalized;

        Near(way, Quaternion.LookRotation(way) * Vector3.Forward);
        // Looking straight up leaves no sideways direction to derive from an upward hint, so it is
        // checked apart.
        Near(Vector3.Up, Quaternion.LookRotation(Vector3.Up) * Vector3.Forward);
        Near(way, Quaternion.FromTo(Vector3.Left, way) * Vector3.Left);
        // Opposite directions have no single axis between them, as their cross product is zero;
        // any half turn across them will do.
        Near(-way, Quaternion.FromTo(way, -way) * way);
        Near(way, Quaternion.Inverse(Some) * (Some * way));
        Near(Vector3.Up, Quaternion.Slerp(Quaternion.Euler(0, 0, 30), Quaternion.Euler(0, 0, 150), 0.5f) * Vector3.Right);
        Assert.Equal(Quaternion.Identity, Quaternion.AngleAxis(120, Vector3.Zero));
    }

    /// Column after column, the translation in the last: as graphics devices and System.Numerics take it.
    [Fact]
    public void A_matrix_needs_no_conversion()
    {
        var matrix = Matrix.TRS(new Vector3(7, 8, 9), Some, new Vector3(2, 3, 4));
        System.Numerics.Matrix4x4 native = matrix;
        var floats = System.Runtime.InteropServices.MemoryMarshal.Cast<Matrix, float>([matrix]);

        Assert.Equal([7, 8, 9, 1], floats[12..].ToArray());
        // The indexer takes row, then column, while memory runs down the columns: floats[1] is row
        // 1 of column 0.
        Assert.Equal((7, 8, 9), (matrix[0, 3], matrix[1, 3], matrix[2, 3]));
        Assert.Equal(floats[1], matrix[1, 0]);
        Near(matrix.MultiplyPoint(Vector3.One), System.Numerics.Vector3.Transform(System.Numerics.Vector3.One, native));
    }

    [Fact]
    public void A_matrix_scales_then_turns_then_moves()
    {
        var (place, scale, point) = (new Vector3(7, 8, 9), new Vector3(2, 3, 4), new Vector3(1, -2, 3));
        var matrix = Matrix.TRS(place, Some, scale);

        Near(place + Some * Vector3.Scale(scale, point), matrix.MultiplyPoint3x4(point));
        // A direction is scaled and turned but not moved.
        Near(Some * Vector3.Scale(scale, point), matrix.MultiplyVector(point));
        Near(point, matrix.Inverse.MultiplyPoint(matrix.MultiplyPoint(point)));
        // A scale of 0 flattens space and cannot be undone; the answer is then the zero matrix.
        Assert.Equal(default, Matrix.Scale(new Vector3(1, 0, 1)).Inverse);
    }

    [Fact]
    public void A_turn_below_an_uneven_scale_shears()
    {
        // Right becomes (1.41, 0.71) and down (1.41, -0.71), each 26.57 degrees from the x axis,
        // so the right angle between them shrinks to 53.13.
        var nested = Matrix.Scale(new Vector3(2, 1, 1)) * Matrix.Rotate(Quaternion.Euler(0, 0, 45));

        Assert.Equal(53.13f, Vector3.Angle(nested.MultiplyVector(Vector3.Right), nested.MultiplyVector(Vector3.Down)), 0.01f);
    }

    [Fact]
    public void Projections_fill_the_cube_from_near_to_far()
    {
        // The view looks along negative z, so z = -5 is the near plane and gives -1. In the
        // perspective below, 90 degrees make the half height equal to the distance, and the aspect
        // of 2 doubles the half width: 200 at a distance of 100.
        Near(new Vector3(1, 1, -1), Matrix.Ortho(2, 6, 1, 3, 5, 10).MultiplyPoint(new Vector3(6, 3, -5)));
        Near(new Vector3(0, 1, -1), Matrix.Perspective(90, 2, 1, 100).MultiplyPoint(new Vector3(0, 1, -1)));
        Near(new Vector3(1, 0, 1), Matrix.Perspective(90, 2, 1, 100).MultiplyPoint(new Vector3(200, 0, -100)));
        Near(new Vector3(0, 0, -5), Matrix.LookAt(new Vector3(5, 1, 0), new Vector3(0, 1, 0), Vector3.Up).MultiplyPoint(Vector3.Up));
    }

    /// <summary>
    /// A result with NaN fails too, because its distance is not below the limit.
    /// </summary>
    private static void Near(Vector3 expected, Vector3 actual) =>
        Assert.True(Vector3.Distance(expected, actual) < 1e-4f, $"Expected {expected}, got {actual}.");
}
