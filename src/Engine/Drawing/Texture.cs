namespace Engine;

/// A picture on the graphics device. Without a device (tests, battle servers) it has a size and no pixels there.
public class Texture : EngineObject
{
    public Texture(string name, Vector2Int size, ReadOnlySpan<Color32> pixels, TextureFilter filter = TextureFilter.Smooth)
    {
        Name = name;
        Size = size;
        if (Host.Current.TryPart<IGraphics>(out var graphics)) Device = graphics.CreateTexture(size, pixels, filter);
    }

    protected Texture(string name, Vector2Int size, int device) => (Name, Size, Device) = (name, size, device);

    public override string Name { get; set; }
    public Vector2Int Size { get; }

    /// The number that `DrawState.Texture` takes.
    public int DeviceId => Device;

    protected int Device;

    public void Update(RectInt area, ReadOnlySpan<Color32> pixels)
    {
        if (Device != 0 && Host.Current.TryPart<IGraphics>(out var graphics)) graphics.UpdateTexture(Device, area, pixels);
    }

    public virtual void Destroy()
    {
        if (IsDestroyed) return;
        IsDestroyed = true;
        if (Device != 0 && Host.Current.TryPart<IGraphics>(out var graphics)) graphics.DeleteTexture(Device);
        Device = 0;
    }
}

/// A texture that cameras draw into.
public sealed class TargetTexture(string name, Vector2Int size)
    : Texture(name, size, Host.Current.TryPart<IGraphics>(out var graphics) ? graphics.CreateTarget(size) : 0)
{
    public override void Destroy()
    {
        if (IsDestroyed) return;
        IsDestroyed = true;
        if (Device != 0 && Host.Current.TryPart<IGraphics>(out var graphics)) graphics.DeleteTarget(Device);
        Device = 0;
    }
}
