/*
 * Releases the camera by clearing the lock flag in its state.
 */
namespace Game.Client;

public sealed partial class CameraControllerState
{
    public void UnlockCamera() => _state.IsLocked = false;
}
