using Engine;
using Game.Battle;

namespace Battles;

/// The game's battle camera over a room that stands by itself.
public static class BattleEye
{
    private const float Width = 1045;                               // units, as the battle's scene has it
    private static readonly Vector2 Middle = new(0, 140);           // of what is seen

    /// `room` has x to the right, y up and z away from the player, with its middle at the origin. The camera stands in the plane of the battle.
    public static Camera Open(Host host, Transform room)
    {
        var plane = new SceneObject("Plane", room).Transform;
        plane.LocalRotation = Quaternion.AngleAxis(90, Vector3.Right);
        var camera = new SceneObject("Camera", plane).Add<Camera>();
        camera.HalfHeight = Width * host.Screen.Size.Y / host.Screen.Size.X / 2;
        BattleView.Aim(camera, Middle);
        return camera;
    }
}
