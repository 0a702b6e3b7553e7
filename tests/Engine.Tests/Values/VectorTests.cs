/*
 * Checks the vector types where floats are awkward: nearly equal values, NaN, tiny lengths and the
 * sign of angles. Equality has two forms here, a tolerant one for == and the typed Equals, and an
 * exact one for Equals on objects.
 */
namespace Engine.Tests.Values;

public class VectorTests
{
    [Theory]
    [InlineData(0, true)]
    [InlineData(9.9e-6f, true)]
    [InlineData(1.01e-5f, false)]
    public void Vectors_are_equal_when_hardly_apart(float apart, bool equal)
    {
        Assert.Equal(equal, new Vector2(apart, 0) == Vector2.Zero);
        Assert.Equal(equal, new Vector3(0, apart, 0) == Vector3.Zero);
        Assert.Equal(equal, new Vector4(0, 0, 0, apart) == Vector4.Zero);
        Assert.Equal(equal, new Vector2(apart, 0).Equals(Vector2.Zero));
        Assert.Equal(equal, new Vector3(0, apart, 0).Equals(Vector3.Zero));
        Assert.Equal(equal, new Vector4(0, 0, 0, apart).Equals(Vector4.Zero));
    }

    [Fact]
    public void Vectors_serve_as_keys()
    {
        // As keys, 0 and -0 must have the same hash code, and NaN must be found again although ==
        // on floats calls it unequal to itself.
        var places = new Dictionary<Vector3, string> { [new(1, 0, 0)] = "door", [new(float.NaN, 0, 0)] = "nowhere" };

        Assert.Equal("door", places[new Vector3(1, -0f, 0)]);
        Assert.Equal("nowhere", places[new Vector3(float.NaN, 0, 0)]);
        // The cast picks the exact overload; the typed one would accept this gap.
        Assert.False(((object)Vector3.Zero).Equals(new Vector3(1e-6f, 0, 0)));
    }

    /// <summary>
    /// The sides 3 and 4 give a length of 5 units, so x is 0.6 and the other part 0.8. In the third
    /// row the length is 0.9e-5, too short to have a direction, and the result is zero.
    /// </summary>
    [Theory]
    [InlineData(3, 0.6f)]
    [InlineData(2e-5f, 0.6f)]
    [InlineData(0.9e-5f / 5, 0)]
    [InlineData(0, 0)]
    public void Normalising_gives_a_length_of_one_or_nothing(float unit, float x)
    {
        Assert.Equal(new Vector2(x, x / 3 * 4), new Vector2(3 * unit, 4 * unit).Normalized);
        Assert.Equal(new Vector3(x, 0, x / 3 * 4), new Vector3(3 * unit, 0, 4 * unit).Normalized);
    }

    [Fact]
    public void Angles_are_counter_clockwise()
    {
        Assert.Equal(90, Vector2.SignedAngle(Vector2.Right, Vector2.Up), 3);
        Assert.Equal(-90, Vector2.SignedAngle(Vector2.Up, Vector2.Right), 3);
        Assert.Equal(Vector2.Up, Vector2.Perpendicular(Vector2.Right));
        // The sign depends on the axis looked along; right to up is positive about forward, which
        // is also their cross product.
        Assert.Equal(90, Vector3.SignedAngle(Vector3.Right, Vector3.Up, Vector3.Forward), 3);
        Assert.Equal(Vector3.Forward, Vector3.Cross(Vector3.Right, Vector3.Up));
    }

    [Fact]
    public void Moving_never_passes_the_goal()
    {
        // The goal is 10 away: a step of 5 gets halfway, and one of 11 stops exactly on it.
        Assert.Equal(new Vector2(3, 4), Vector2.MoveTowards(Vector2.Zero, new Vector2(6, 8), 5));
        Assert.Equal(new Vector3(6, 8, 0), Vector3.MoveTowards(Vector3.Zero, new Vector3(6, 8, 0), 11));
    }

    [Fact]
    public void Written_alike_in_every_country()
    {
        // German writes a decimal comma. The old culture is put back even after a failure, since
        // the thread may go on to run other tests.
        var before = Thread.CurrentThread.CurrentCulture;
        Thread.CurrentThread.CurrentCulture = new System.Globalization.CultureInfo("de-DE");
        try { Assert.Equal("(1.00, 2.50)", new Vector2(1, 2.5f).ToString()); }
        finally { Thread.CurrentThread.CurrentCulture = before; }
    }
}
