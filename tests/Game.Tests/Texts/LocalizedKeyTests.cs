/*
 * Checks the ways to name a text and how a label shows it, in German with English behind it. The
 * field builds a content folder with small tables, the constructor then selects the language, and
 * Label makes a label on a canvas and steps the host once before a test talks to it. The last two
 * tests cover the choice of the first language and the writing direction.
 */
using Engine;
using Engine.Ui;
using Game.Floor;
using Proto.L10n;
using Proto.Vantor;

/// Keys and labels, with the languages and tables of the game.
public sealed class LocalizedKeyTests : IDisposable
{
    /// <summary>
    /// The list of languages is the game's own, so locale order and table numbers are real, while
    /// the texts are cut down to a few. German lacks ui:ok on purpose, to show the fall back to
    /// English.
    /// </summary>
    private readonly ContentFolder _content = new(
        ("texts/languages.setup", File.ReadAllText(Path.Combine(ContentIndex.Default.Folder!, "texts/languages.setup"))),
        ("texts/en/GeneralTexts.texts", "empty =\nui:ok = OK\nui:left = {0} of {1} left"),
        ("texts/en/MetaGameTexts.texts", "elm:fire = Fire"),
        ("texts/de/GeneralTexts.texts", "ui:left = Noch {0} von {1}"),
        ("texts/de/MetaGameTexts.texts", "elm:fire = Feuer"),
        ("Sign.template", "/Sign\n    UiRect\n    LocalizedTextLabel Text = Sign, Key = MetaGameTexts/elm:fire"));

    public LocalizedKeyTests()
    {
        GameFiles.Folder = Path.Combine(_content.Path, "player");
        // The second locale has to be German, as the expected texts rely on it.
        Texts.Selected = Texts.Locales[1];
    }

    public void Dispose() => _content.Dispose();

    /// <summary>
    /// The arrange callback runs while the label is being made, before the host step; calls on the
    /// returned label come after it.
    /// </summary>
    private LocalizedTextLabel Label(Action<LocalizedTextLabel>? arrange = null)
    {
        var label = Canvas.Create("Canvas").Transform.AddRect("Label").Object.Add<LocalizedTextLabel>(arrange ?? (_ => { }));
        _content.Host.Step(0.01f);
        return label;
    }

    /// <summary>
    /// The number follows from the entry's name alone, so a test can refer to a text as data does
    /// without writing the number down.
    /// </summary>
    private static long Number(string entry) => TextTable.NumberOf(entry);

    /// <summary>
    /// The keys are wrapped in functions because xUnit collects this data before the test instance
    /// exists; they are made when the content and language are in place. A compound format keeps
    /// just the key in brackets and drops the words around it. Raw text is formatted only if
    /// arguments are given, so "{0} left" alone stays as it is.
    /// </summary>
    public static TheoryData<string, string, Func<LocalizedKey>> Ways => new()
    {
        { "by name", "Feuer", () => new LocalizedKey("MetaGameTexts", "elm:fire") },
        { "untranslated", "OK", () => LocalizationEntries.UI_OK },
        { "with arguments", "Noch 3 von 5", () => new LocalizedKey("GeneralTexts", "ui:left", [3, 5]) },
        { "copied", "Noch 1 von 2", () => new LocalizedKey("GeneralTexts", "ui:left", [3, 5]).CopyWithArguments(1, 2) },
        { "full id", "Feuer", () => LocalizedKey.FromFullId("MetaGameTexts/elm:fire", "GeneralTexts") },
        { "full id of the default table", "OK", () => LocalizedKey.FromFullId("ui:ok", "GeneralTexts") },
        { "raw full id", "a/b", () => LocalizedKey.FromFullId("raw:a/b", "GeneralTexts") },
        { "compound", "Feuer", () => LocalizedKey.FromCompoundFormat("see [MetaGameTexts/elm:fire]!") },
        { "compound without a match", "", () => LocalizedKey.FromCompoundFormat("MetaGameTexts/elm:fire") },
        { "raw with arguments", "5 left", () => new LocalizedKey(new TextRef { RawText = "{0} left" }, [5]) },
        { "raw alone", "{0} left", () => new LocalizedKey(new TextRef { RawText = "{0} left" }) },
        { "no reference", "", () => LocalizedKey.FromTextRef(null) },
        { "empty reference", "", () => new LocalizedKey(new TextRef()) },
        { "by names of a schema", "Feuer", () => new LocalizedKey(new Ref { Name = new() { Table = "MetaGameTexts", Entry = "elm:fire" } }) },
        { "raw of a schema", "Ho!", () => new LocalizedKey(new Ref { Raw = "Ho!" }) },
    };

    [Theory]
    [MemberData(nameof(Ways))]
    public void A_label_shows_a_key_in_the_selected_language(string way, string text, Func<LocalizedKey> key)
    {
        var label = Label();
        label.SetLocalizationReference(key());
        // The way is compared with itself so that a failure names its row.
        Assert.Equal((way, text), (way, label.Text));
    }

    [Fact]
    public void Data_names_texts_by_numbers()
    {
        var label = Label();
        label.SetLocalizationTextRef(new TextRef { TableId = 2, KeyId = Number("elm:fire") });
        Assert.Equal("Feuer", label.Text);

        var fire = new Ref { Id = new() { Table = 2, Entry = (ulong)Number("elm:fire") } };
        // An argument may be a reference too: it is resolved in the same language first, so {0}
        // becomes Feuer and {1} becomes 5.
        label.SetLocalization(new Text { Ref = new Ref { Id = new() { Table = 1, Entry = (ulong)Number("ui:left") } },
            Args = { new Arg { Ref = fire }, new Arg { Int = 5 } } });
        Assert.Equal("Noch Feuer von 5", label.Text);

        // Replaces the arguments and keeps the key, so the earlier reference to fire is gone from
        // the text.
        label.SetArguments(1, 2);
        Assert.Equal("Noch 1 von 2", label.Text);
    }

    [Fact]
    public void An_authored_key_shows_once_the_label_is_enabled_and_code_goes_before_it()
    {
        var template = Assets.LoadNow<Template>("Sign").Result!;
        var canvas = Canvas.Create("Canvas").Transform;
        Assert.Equal("Feuer", Sign().Text);
        // Here code sets a text while the template is being instantiated. Enabling the label
        // afterwards must not put the authored key, Feuer, over it.
        Assert.Equal("OK", Sign(label => label.SetLocalizationReference("GeneralTexts", "ui:ok")).Text);
        Assert.Equal("Plain", Sign(label => label.SetNonLocalizedText("Plain")).Text);
        Assert.Equal("Plain", Label(label => label.Text = "Plain").Text);

        LocalizedTextLabel Sign(Action<LocalizedTextLabel>? arrange = null) =>
            template.Instantiate(canvas, made => arrange?.Invoke(made.Get<LocalizedTextLabel>()!)).Get<LocalizedTextLabel>()!;
    }

    [Fact]
    public void A_copied_label_keeps_what_it_was_told()
    {
        var label = Label();
        label.SetLocalizationReference("GeneralTexts", "ui:left", 3, 5);
        var copy = label.Object.Copy().Get<LocalizedTextLabel>()!;
        Assert.Equal("Noch 3 von 5", copy.Text);
        // The copy has to carry the key and not just the finished text, or new arguments could not
        // change it.
        copy.SetArguments(1, 2);
        Assert.Equal("Noch 1 von 2", copy.Text);
    }

    /// <summary>
    /// Stands in for the device, whose language a test cannot choose.
    /// </summary>
    private sealed class Selector(SystemLanguage language) : CustomSystemLocaleSelector
    {
        public override SystemLanguage GetApplicationSystemLanguage() => language;
    }

    /// <summary>
    /// Simplified Chinese and Portuguese go to zh-TW and pt-BR even though plain zh and pt are in
    /// the list and ready. Null means that the selector makes no choice.
    /// </summary>
    [Theory]
    [InlineData(SystemLanguage.ChineseSimplified, "zh-TW")]
    [InlineData(SystemLanguage.Portuguese, "pt-BR")]
    [InlineData(SystemLanguage.German, "de")]
    [InlineData(SystemLanguage.French, null)]      // not ready
    [InlineData(SystemLanguage.Polish, null)]      // not there
    [InlineData(SystemLanguage.Unknown, null)]
    public void The_game_starts_in_the_language_of_the_device_where_it_is_ready(SystemLanguage device, string? expected)
    {
        var locales = new[] { "en", "de", "fr", "pt", "pt-BR", "zh", "zh-TW" }
            .Select(code => new Locale { Code = code, Metadata = [new CustomLocaleMetadata { IsReadyToPublish = code != "fr" }] }).ToList();
        Assert.Equal(expected, new Selector(device).GetStartupLocale(locales)?.Code);
    }

    [Fact]
    public void Only_texts_with_such_letters_begin_at_the_right()
    {
        var label = Label(made => made.ForceRtlSupport = true);
        // The text begins with digits, so the direction must come from the letters further on and
        // not from the first character.
        label.SetNonLocalizedText("25 مرحبا");
        Assert.True(label.IsRightToLeft);
        // The label is used again to show that the direction is worked out anew for each text,
        // even with ForceRtlSupport on.
        label.SetNonLocalizedText("Hello");
        Assert.False(label.IsRightToLeft);
    }
}
