namespace Engine;

/// What a host keeps on its graphics device. It goes with the host, where nobody freed it before.
internal sealed class DeviceThings : IDisposable
{
    private readonly HashSet<IDeviceThing> _kept = [];

    public long TextureBytes => _kept.OfType<Texture>().Sum(texture => 4L * texture.Size.X * texture.Size.Y);

    public void Add(IDeviceThing thing) => _kept.Add(thing);
    public void Remove(IDeviceThing thing) => _kept.Remove(thing);

    public void Dispose()
    {
        foreach (var thing in _kept.ToArray()) thing.Destroy();
    }
}

internal interface IDeviceThing
{
    void Destroy();
}
