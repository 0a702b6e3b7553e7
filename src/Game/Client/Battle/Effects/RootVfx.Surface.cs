namespace Game.Client;

/// Particles that come off somebody: splinters in the paint of who was hit, frost all over who freezes.
public partial class RootVfx
{
    private IParticleSurface? _lastSetMeshRenderer;

    /// Surfaces that a template brings along stay.
    public void SetEmitterMeshes(IParticleSurface? meshRenderer)
    {
        foreach (var child in Children)
        {
            if (child.Object.Get<ParticleSystem>() is not { } particles || particles.Shape.Kind != ParticleShapeKind.Surface && !particles.TakesPaint) continue;
            if (particles.Shape.Surface is null || particles.Shape.Surface == _lastSetMeshRenderer) particles.Shape.Surface = meshRenderer;
        }
        _lastSetMeshRenderer = meshRenderer;
    }

    public void ClearEmitterMeshes()
    {
        if (_lastSetMeshRenderer is not null) SetEmitterMeshes(null);
    }
}
