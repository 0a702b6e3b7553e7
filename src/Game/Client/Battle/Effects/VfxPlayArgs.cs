using Game.Battle;

namespace Game.Client;

/// What an effect may know of the battle that it plays in.
public sealed class VfxPlayArgs
{
    public ClientId InitiatingClient, LocalClient;
    public Rect CameraRect;      // on the ground
}

/// Names the template of an effect.
public sealed class AssetReferenceRootVfx(string guid) : ComponentReference<RootVfx>(guid);
