/*
 * Ties a picture to its number on the graphics device, from creation to Destroy. Constructors ask
 * the current host for graphics and pass on 0 when there is none; Update and SetFilter then do
 * nothing. TargetTexture shares all this and differs only in how its device picture is made and
 * freed.
 */
namespace Engine;

/// A picture on the graphics device. Without a device (tests, battle servers) it has a size and no pixels there.
public class Texture : EngineObject, IDeviceThing
{
    public Texture(string name, Vector2Int size, ReadOnlySpan<Color32> pixels, TextureFilter filter = TextureFilter.Smooth)
        : this(name, size, Host.Current.TryPart<IGraphics>(out var graphics) ? graphics.CreateTexture(size, pixels, filter) : 0) { }

    protected Texture(string name, Vector2Int size, int device)
    {
        (Name, Size, DeviceId) = (name, size, device);
        // Only what exists on the device is listed, and Destroy takes it off again.
        if (device != 0) Host.Current.Part<DeviceThings>().Add(this);
    }

    public override string Name { get; set; }
    public Vector2Int Size { get; }

    /// The number that `DrawState.Texture` takes.
    public int DeviceId { get; private set; }

    public void Update(RectInt area, ReadOnlySpan<Color32> pixels)
    {
        if (DeviceId != 0 && Host.Current.TryPart<IGraphics>(out var graphics)) graphics.UpdateTexture(DeviceId, area, pixels);
    }

    public void SetFilter(TextureFilter filter)
    {
        if (DeviceId != 0 && Host.Current.TryPart<IGraphics>(out var graphics)) graphics.SetFilter(DeviceId, filter);
    }

    public void Destroy()
    {
        // A second call must not free the number twice. The mark is set even without a device,
        // since Sprite.IsGone reads it.
        if (IsDestroyed) return;
        IsDestroyed = true;
        if (DeviceId == 0 || !Host.Current.TryPart<IGraphics>(out var graphics)) return;
        // Frees before the number is cleared; from then on 0 turns later updates away.
        Free(graphics, DeviceId);
        DeviceId = 0;
        Host.Current.Part<DeviceThings>().Remove(this);
    }

    protected virtual void Free(IGraphics graphics, int device) => graphics.DeleteTexture(device);
}

/// A texture that cameras draw into.
public sealed class TargetTexture(string name, Vector2Int size)
    : Texture(name, size, Host.Current.TryPart<IGraphics>(out var graphics) ? graphics.CreateTarget(size) : 0)
{
    protected override void Free(IGraphics graphics, int device) => graphics.DeleteTarget(device);
}
