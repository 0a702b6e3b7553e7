/*
 * Wraps a PoseRig that is built for one asset, pose camera and texture size, and passes on its
 * camera's target.
 */
namespace Game.Client;

/// A portrait for whoever shows the camera's texture.
public sealed class PoseRenderer
{
    private readonly PoseRig _rig;

    internal PoseRenderer(string assetKey, string poseCameraId, int textureWidth, int textureHeight) =>
        _rig = new PoseRig(assetKey, poseCameraId, new Vector2Int(textureWidth, textureHeight), new Color(1, 0, 0, 0.5f), new Vector3(0, 100, 100), 0);

    /// <summary>
    /// Null when the rig's camera has no target.
    /// </summary>
    public TargetTexture? Texture => _rig.Camera.Target;

    /// <summary>
    /// The rig belongs to this object, so whoever made the renderer must call this to release it.
    /// </summary>
    public void Destroy() => _rig.Destroy();
}
