using Game.Battle;

namespace Game.Client;

/// What an effect may know of the battle that it plays in.
public sealed class VfxPlayArgs
{
    public ClientId InitiatingClient, LocalClient;
    public Rect CameraRect;      // on the ground
}

