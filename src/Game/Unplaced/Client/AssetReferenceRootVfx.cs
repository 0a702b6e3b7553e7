namespace Game.Client;

/// Names the template of an effect.
public sealed class AssetReferenceRootVfx(string guid) : ComponentReference<RootVfx>(guid);
