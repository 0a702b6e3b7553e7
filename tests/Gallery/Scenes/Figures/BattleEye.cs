using Engine;

namespace Gallery;

/// How a battle is looked at: down by 40 degrees, with the near edge of the room across the whole window.
public static class BattleEye
{
    private const float NearEdge = 770, Width = 930, FieldOfView = 15;

    /// `room` has x to the right, y up and z away from the player, with its middle at the origin.
    public static Camera Open(Host host, Transform room)
    {
        var camera = new SceneObject("Camera", room).Add<Camera>();
        (camera.IsPerspective, camera.FieldOfView, camera.Near, camera.Far, camera.Clear) = (true, FieldOfView, 50, 20000, Color.Black);
        var turn = Quaternion.AngleAxis(40, Vector3.Right);
        var back = turn * Vector3.Back;
        float aspect = host.Screen.Size.X / (float)host.Screen.Size.Y;
        float distance = Width / aspect / 2 / MathF.Tan(FieldOfView / 2 * Maths.Deg2Rad) - (NearEdge - 60) * back.Z;
        camera.Transform.LocalRotation = turn;
        camera.Transform.LocalPosition = new Vector3(0, 0, -60) + back * distance;
        return camera;
    }
}
