namespace Game.Battle;

/// How the battle is looked at. The client's level scene keeps it up to date.
public static class BattleView
{
    /// Degrees about the x axis.
    public static float CameraAngle { get; set; } = -50;

    public static float FieldOfView { get; set; } = 15;                                       // degrees
    public static float SeenAbove { get; set; } = 1500;                                       // world units from the ground
    public static float SeenBelow { get; set; } = 500;

    public static Camera? MainCamera { get; set; }

    /// Tilts a camera over the plane of the battle. It sees as much ground as its half height says, around `middle`; `turn` rolls it by degrees.
    public static void Aim(Camera camera, Vector2 middle, float turn = 0)
    {
        // The view's edges meet the ground at these angles.
        float fov = FieldOfView * Maths.Deg2Rad, far = (90 - CameraAngle - FieldOfView / 2) * Maths.Deg2Rad,
            near = (90 + CameraAngle - FieldOfView / 2) * Maths.Deg2Rad;
        float tilt = MathF.Cos(CameraAngle * Maths.Deg2Rad), ground = 2 * camera.HalfHeight / tilt, toNear = ground / MathF.Sin(fov),
            toFar = toNear * MathF.Sin(far);
        (camera.IsPerspective, camera.FieldOfView) = (true, FieldOfView);
        camera.Near = MathF.Max(1, toNear * MathF.Sin(near) - SeenAbove / tilt);
        camera.Far = toFar + SeenBelow / tilt;
        camera.Transform.LocalPosition = new Vector3(middle.X, middle.Y + ground / 2 - toFar * MathF.Cos(near), -toFar * MathF.Sin(near));
        camera.Transform.LocalRotation = Quaternion.AngleAxis(CameraAngle, Vector3.Right) * Quaternion.AngleAxis(turn, Vector3.Forward);
    }
}
