using System.Text.RegularExpressions;
using Game.Floor;

namespace Game.Meta;

/// Finds season passes and wheels that no text names, and expeditions without a picture: their screens would have a gap.
public sealed partial class RecordNameRule : ContentRule
{
    private const string Texts = "texts/en/MetaGameTexts.texts", Expeditions = "world/expeditions.json";

    [GeneratedRegex("\"art\": *\"([^\"]*)\"")]
    private static partial Regex Art();

    public override IEnumerable<string> FindFaults(Host host)
    {
        var index = host.Part<AssetStore>().Index;
        string texts = index.Find(Texts)?.ReadText() ?? "";
        foreach (var (folder, kind) in ((string, string)[])[("world/export/season_passes/", "season_pass"), ("world/export/daily_spins/", "wheel")])
            foreach (string file in index.Files.Where(file => file.StartsWith(folder, StringComparison.Ordinal)))
                if ($"{kind}:{Path.GetFileNameWithoutExtension(file)}" is var key && !texts.Contains($"\n{key} = ", StringComparison.Ordinal))
                    yield return $"content/{file} has no name; expected {key} in {Texts}.";
        foreach (Match art in Art().Matches(index.Find(Expeditions)?.ReadText() ?? ""))
            if (Globals.GetExpeditionImageAddress(art.Groups[1].Value) is var address && index.Find(address) is null)
                yield return $"content/{Expeditions}: {art.Value}: {index.Explain(address)}";
    }
}
