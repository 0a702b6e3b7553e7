/*
 * Runs the news file through the parser that LocalNews uses and reports a JsonException as a
 * fault; a missing file is none.
 */
using System.Text.Json;

namespace Game.Backend.Sdk;

/// One wrong word would take all news away.
internal sealed class NewsRule : ContentRule
{
    public override IEnumerable<string> FindFaults(Host host)
    {
        try
        {
            if (host.Part<AssetStore>().Index.Find(LocalNews.Address) is { } file) LocalNews.Parse(file.ReadBytes());
            return [];
        }
        catch (JsonException error) { return [$"content/{LocalNews.Address}: {error.Message}"]; }
    }
}
