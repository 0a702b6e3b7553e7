/*
 * Checks how Camera converts between world and screen on a screen of 768 by 1024, where x grows to
 * the right, y upwards and z with the distance from the viewer.
 */
namespace Engine.Tests.Drawing;

public sealed class CameraTests : IDisposable
{
    private readonly Host _host = new() { Screen = { Size = new Vector2Int(768, 1024) } };

    public void Dispose() => _host.Dispose();

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Looks_forward_with_x_to_the_right_and_y_up(bool perspective)
    {
        var camera = new SceneObject("Camera").Add<Camera>(c => (c.IsPerspective, c.HalfHeight) = (perspective, 10));
        camera.Transform.Position = new Vector3(0, 0, -20);

        var middle = camera.WorldToScreen(Vector3.Zero);
        var aside = camera.WorldToScreen(new Vector3(1, 2, 0));

        // The origin appears at half of 768 and half of 1024, and its z is the 20 units between it
        // and the camera.
        Assert.Equal(new Vector3(384, 512, 20), middle, Near);
        Assert.True(aside.X > middle.X && aside.Y > middle.Y);
        // The screen point keeps its depth in Z, so the way back leads to the same world point, in
        // perspective too.
        Assert.Equal(new Vector3(1, 2, 0), camera.ScreenToWorld(aside), Near);

        // Height towards the viewer is negative z: it is nearer.
        Assert.True(camera.WorldToScreen(new Vector3(0, 0, -5)).Z < middle.Z);
        var ray = camera.ScreenToRay(new Vector2(384, 512));
        Assert.Equal(Vector3.Forward, ray.Direction, Near);
    }

    /// A battle's camera: below and before the plane, tilted up towards it.
    [Fact]
    public void A_tilted_camera_sees_the_far_side_of_the_plane_higher_up_and_smaller()
    {
        var camera = new SceneObject("Camera").Add<Camera>(c => (c.IsPerspective, c.FieldOfView, c.Far) = (true, 15, 20000));
        camera.Transform.Rotation = Quaternion.Euler(-50, 0, 0);
        // Stepping back 5000 along its own forward direction keeps the origin in the middle of the
        // view, whatever the tilt.
        camera.Transform.Position = camera.Transform.Forward * -5000;

        // Gives the width on the screen of 100 world units at height y, so a smaller result means
        // farther away.
        float Width(float y) => camera.WorldToScreen(new Vector3(100, y, 0)).X - camera.WorldToScreen(new Vector3(0, y, 0)).X;

        Assert.True(camera.WorldToScreen(new Vector3(0, 500, 0)).Y > camera.WorldToScreen(Vector3.Zero).Y);
        Assert.True(Width(500) < Width(-500));
        Assert.True(camera.WorldToScreen(new Vector3(0, 0, -100)).Y > camera.WorldToScreen(Vector3.Zero).Y);      // who stands, stands up
    }

    /// <summary>
    /// Handed to Assert.Equal as the comparison, to allow for the rounding of floats.
    /// </summary>
    private static bool Near(Vector3 a, Vector3 b) => Vector3.Distance(a, b) < 0.01f;
}
