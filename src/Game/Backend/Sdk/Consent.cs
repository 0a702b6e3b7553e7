namespace Game.Backend.Sdk;

public sealed partial record Consent(string Id, string Version)
{
    public Consents.Answer Answer { get; set; }
    public IReadOnlyList<ConsentSection> Sections { get; init; } = [];
    public Dictionary<string, string> Properties { get; init; } = [];
    public Dictionary<string, string> AnswerProperties { get; set; } = [];
    public long Modified { get; set; }

    public string TextOf(string section) => Sections.FirstOrDefault(known => known.Id == section)?.Text ?? "";
    public string PageOf(string section) => Sections.FirstOrDefault(known => known.Id == section)?.Url ?? "";
}

/// A piece of a consent's text, or a button that leads to a page.
public sealed record ConsentSection(string Id, string Url)
{
    /// In the language that was asked for.
    public string Text { get; init; } = "";
}
