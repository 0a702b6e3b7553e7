/*
 * Checks the tile atlases among the content files and reports entries that the maps couldn't draw.
 */
namespace Game.Battle;

internal sealed class LevelAtlasRule : ContentRule
{
    public override IEnumerable<string> FindFaults(Host host)
    {
        // Must precede LoadNow, which needs the loader for these files.
        TiledAssetBundle.RegisterLoader();
        var faults = new List<string>();
        foreach (var address in host.Part<AssetStore>().Index.Files.Where(file => file.StartsWith(TiledAssetBundle.Folder) && file.EndsWith(".asset")))
        {
            using var atlas = Engine.Assets.LoadNow<LevelAtlasSprites>(address);
            // One error may carry several lines, and each becomes a fault of its own. An atlas
            // without a result adds no entries below.
            if (atlas.Error is { } error) faults.AddRange(error.Message.Split(Environment.NewLine));
            foreach (var entry in atlas.Result?.Sprites ?? [])
                if (entry.Sprite is null) faults.Add($"content/{address}: {entry.Name} has no picture.");
                else if (entry.Sprite.Redrawn is not null)
                    faults.Add($"content/{address}: {entry.Name} is vector art, which meshes can't hold; make it a PNG.");
        }
        return faults;
    }
}
