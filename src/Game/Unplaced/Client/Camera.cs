/*
 * Releases the camera's lock and sets the default buffer for visibility checks.
 */
namespace Game.Client;

public sealed partial class CameraControllerState
{
    public void UnlockCamera() => _state.IsLocked = false;
}

public static partial class CameraVisibilityTools
{
    public const float DefaultBuffer = 100;     // world units
}
