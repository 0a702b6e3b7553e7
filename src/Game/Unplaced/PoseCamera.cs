namespace Game.Client;

/// Where a portrait is taken from, in the space of the model.
[Authored]
public sealed class PoseCamera
{
    public string Id = "";
    public Vector3 LocalPosition;
    public Quaternion LocalRotation = Quaternion.Identity;
    public float Fov = 60;      // degrees
}
