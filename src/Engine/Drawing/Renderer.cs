namespace Engine;

/// Something that a camera sees. Drawn by sorting layer, then order, then depth: the farthest first.
public abstract class Renderer : Component
{
    private Material? _material;
    private bool _ownsMaterial;

    public int SortingLayer { get; set; }
    public int Order { get; set; }

    public Blend Blend { get; set; }

    /// Hidden by what stands before it, where that wrote its depth.
    public bool TestsDepth { get; set; }

    /// Off: still there and running, but not seen.
    public bool IsVisible { get; set; } = true;

    /// How it is drawn, perhaps together with others. None: plainly.
    public Material? SharedMaterial
    {
        get => _material;
        set => (_material, _ownsMaterial) = (value, false);
    }

    /// A copy for this renderer alone, made when first asked for.
    [NotAuthored]
    public Material? Material
    {
        get
        {
            if (_ownsMaterial || _material is null) return _material;
            _ownsMaterial = true;
            return _material = _material.Copy();
        }
        set => (_material, _ownsMaterial) = (value, true);
    }

    /// A ball in the world around all that is drawn. Cameras leave out what they can't see of it.
    public virtual Sphere Reach => new(Transform.Position, float.PositiveInfinity);

    /// The canvas that it stands on keeps a list.
    protected internal override void OnEnabled()
    {
        if (Transform is UiRect) Host.InterfaceVersion++;
    }

    /// Draws itself in world space. Whoever bypasses the painter flushes it first.
    public abstract void Draw(Painter painter, Camera camera);

    protected DrawState StateOf(Texture? texture) => new()
    {
        Texture = texture?.DeviceId ?? 0, Blend = Blend, DepthTest = TestsDepth, Material = _material is { IsPlain: false } ? _material : null,
    };

    private bool _hasFailed;

    /// One that fails leaves nothing half drawn, and the others go on.
    internal void TryDraw(Painter painter, Camera camera)
    {
        var mark = painter.Mark;
        try
        {
            Draw(painter, camera);
            _hasFailed = false;
        }
        catch (Exception error)
        {
            painter.GoBack(mark);
            Fail(error);
        }
    }

    /// Told once, not in every frame.
    internal void Fail(Exception error)
    {
        if (!_hasFailed) EngineConsole.Exception(error, $"{this} can't be drawn");
        _hasFailed = true;
    }
}

public record struct Sphere(Vector3 Center, float Radius);
