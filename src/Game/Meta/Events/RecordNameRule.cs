namespace Game.Meta;

/// Finds season passes and wheels that no text names: their screens would have a gap.
public sealed class RecordNameRule : ContentRule
{
    private const string Texts = "texts/en/MetaGameTexts.texts";

    public override IEnumerable<string> FindFaults(Host host)
    {
        var index = host.Part<AssetStore>().Index;
        string texts = index.Find(Texts)?.ReadText() ?? "";
        foreach (var (folder, kind) in ((string, string)[])[("world/export/season_passes/", "season_pass"), ("world/export/daily_spins/", "wheel")])
            foreach (string file in index.Files.Where(file => file.StartsWith(folder, StringComparison.Ordinal)))
                if ($"{kind}:{Path.GetFileNameWithoutExtension(file)}" is var key && !texts.Contains($"\n{key} = ", StringComparison.Ordinal))
                    yield return $"content/{file} has no name; expected {key} in {Texts}.";
    }
}
