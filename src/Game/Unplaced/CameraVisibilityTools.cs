/*
 * Sets the default margin, in world units, for camera visibility checks.
 */
namespace Game.Client;

public static partial class CameraVisibilityTools
{
    public const float DefaultBuffer = 100;     // world units
}
