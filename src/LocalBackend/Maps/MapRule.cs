using Engine;

namespace LocalBackend.Maps;

internal sealed class MapRule : ContentRule
{
    public override IEnumerable<string> FindFaults(Host host)
    {
        var index = host.Part<AssetStore>().Index;
        var faults = new List<string>();
        foreach (var address in index.Files.Where(file => file.StartsWith(MapPacker.Folder) && file.EndsWith(".json")))
            try { MapPacker.PackMap(index.Find(address)!); }
            catch (InvalidDataException fault) { faults.Add(fault.Message); }
        return faults;
    }
}
