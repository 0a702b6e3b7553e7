using Engine;

namespace LocalBackend;

/// A rule about the data of the world, called after what it looks at.
internal abstract class WorldRule : ContentRule
{
    public sealed override IEnumerable<string> FindFaults(Host host)
    {
        if (host.Part<AssetStore>().Index is not { Folder: not null } index) return [];
        if (!host.TryPart<AuthoredWorld>(out var world)) host.SetPart(world = new AuthoredWorld(index));
        return world.Unreadable.Count > 0 ? FindFaults(world) : FindFaults(world).Concat(FindLost(world));
    }

    /// What is wrong in itself.
    protected virtual IEnumerable<string> FindFaults(AuthoredWorld world) => [];

    /// What nothing else names, gives or allows. A file that can't be read might do so: this waits until all can be.
    protected virtual IEnumerable<string> FindLost(AuthoredWorld world) => [];
}
