/*
 * Checks how text tables are read, filled in, translated and checked against each other, and how
 * cultures map to system languages. xUnit builds a new TextTests for each case, so each one gets
 * its own content folder with an English and a German table, and a test may overwrite a table file
 * without touching the others. Most tests go through the static Texts, which answers from that
 * folder's setup; the counting and day tests build a TextFormat directly. Expected strings depend
 * on the tables in the _content field, so a change there must be followed through the tests.
 */
using System.Globalization;
using Engine;

public sealed class TextTests : IDisposable
{
    public sealed class Numbered : TextMetadata
    {
        public int Id;
        public override int? TableNumber => Id;
    }

    /// <summary>
    /// Its IsReady is set only in the setup text, on the locale en, so reading true back shows that
    /// metadata is built from that file.
    /// </summary>
    public sealed class Ready : TextMetadata
    {
        public bool IsReady;
    }

    /// <summary>
    /// In these raw strings \n is a backslash and an n, which the table reader turns into a line
    /// break. The order of the locales matters too, since tests pick them by index: 0 is en, 1 is
    /// de, 2 is a code without a culture.
    /// </summary>
    private readonly ContentFolder _content = new(
        ("texts/languages.setup", """
            DefaultTable = General
            StartLocale =
                - RememberedLocale
                - FixedLocale Code = en
            Locales =
                - Code = en, Metadata = [Ready { IsReady = true }]
                - Code = de
                - Code = xx-nowhere
            Tables =
                - Name = General, Metadata = [Numbered { Id = 7 }]
            """),
        ("texts/en/General.texts", """
            // Greetings
            ui:hello = Hello, {name}!
            ui:left = {0} {1:hero|heroes} left of {2:N1}
            ui:found = {0:One card|{0} cards} of {1:lower}
            shop:25%off = 25% off\nToday
            nested = {won:You won {0}|You lost}
            // Not to translate
            braces = {{0}}
            empty =
            """),
        ("texts/de/General.texts", "ui:hello = Hallo, {name}!\nui:left = Noch {2:N1}"));

    /// <summary>
    /// The field above is built before this body runs, so its path exists here. The player's folder
    /// lies inside the content folder and thus differs from test to test.
    /// </summary>
    public TextTests() => GameFiles.Folder = Path.Combine(_content.Path, "player");

    public void Dispose() => _content.Dispose();

    [Fact]
    public void Places_are_filled_by_number_by_name_and_by_truth()
    {
        // The value of name looks like a place itself, which shows that filled-in values are not
        // searched for places again.
        var named = new Dictionary<string, object> { ["name"] = "{0}", ["won"] = true };
        Assert.Equal("Hello, {0}!", Texts.Get("General", "ui:hello", named));
        Assert.Equal("Hello, {name}!", Texts.Get("General", "ui:hello"));
        // The false picks the second form, heroes, and N1 writes 1000.5 with the separators of en.
        Assert.Equal("2 heroes left of 1,000.5", Texts.Get("General", "ui:left", 2, false, 1000.5));
        Assert.Equal("25% off\nToday", Texts.Get("General", "shop:25%off"));
        // Numbered and named values work in one call: won is true and picks the first form, whose
        // inner {0} then takes the 5.
        Assert.Equal("You won 5", Texts.Get("General", "nested", 5, named));
        Assert.Equal("{0}", Texts.Get("General", "braces", 5));
        Assert.Equal("", Texts.Get("General", "empty"));
        // The 7 is the Id in the setup's metadata; it leads back to the name General, and the key
        // is looked up by its number instead of its text.
        Assert.Equal("25% off\nToday", Texts.Get(Texts.TableName(7)!, TextTable.NumberOf("shop:25%off")));
    }

    /// <summary>
    /// The number picks the form and is also written inside it. 0 takes the second form in English,
    /// and 12400 comes without a group separator because {0} names no format.
    /// </summary>
    [Theory]
    [InlineData(0, "0 cards of odo")]
    [InlineData(1, "One card of odo")]
    [InlineData(12400, "12400 cards of odo")]
    public void A_number_chooses_between_one_and_many(int number, string text) => Assert.Equal(text, Texts.Get("General", "ui:found", number, "ODO"));

    [Theory]
    [InlineData("en-GB", "until 3 January")]
    [InlineData("de-DE", "until 3. Januar")]
    public void A_day_is_written_as_the_language_does(string culture, string written) =>
        Assert.Equal(written, new TextFormat("until {0:day}").Fill(new CultureInfo(culture), [20821L]));

    /// <summary>
    /// The chosen words stand for 0, 1, 2, 5, 12, 22 and 101 in that order. 22 and 101 tell the
    /// rules apart: Polish takes its second form for 22 and its third for 101, Russian its second
    /// and first, Czech its third for both.
    /// </summary>
    [Theory]
    [InlineData("pl", "{0:karta|karty|kart}", "kart karta karty kart kart karty kart")]
    [InlineData("ru", "{0:a|b|c}", "c a b c c b a")]
    [InlineData("cs", "{0:a|b|c}", "c a b c c c c")]
    [InlineData("fr", "{0:a|b}", "a a b b b b b")]
    [InlineData("pl", "{0:yes|no}", "no yes no no no no no")]      // what a text in two forms means there
    public void Each_language_counts_in_its_own_way(string language, string text, string chosen)
    {
        var format = new TextFormat(text, language);
        Assert.Null(format.Fault);
        Assert.Equal(chosen, string.Join(' ', new[] { 0, 1, 2, 5, 12, 22, 101 }.Select(number => format.Fill(CultureInfo.InvariantCulture, [number]))));
    }

    [Fact]
    public void Another_locale_answers_at_once_and_is_remembered()
    {
        var group = Texts.Preload([Texts.DefaultTable]);
        Assert.True(_content.Host.RunUntil(() => group.IsDone));
        Assert.True(Texts.Selected!.Get<Ready>()!.IsReady);
        string heard = "";
        // The handler asks for a text while the change is being announced, so the German table
        // must already answer by then.
        Texts.LocaleChanged += locale => heard = Texts.Get("General", "ui:left", 0, true, 1000.5);

        Texts.Selected = Texts.Locales[1];
        Assert.Equal("Noch 1.000,5", heard);
        Assert.Equal("25% off\nToday", Texts.Get("General", "shop:25%off"));      // not translated
        Assert.Equal("ui:helo", Texts.Get("General", "ui:helo"));
        Assert.Null(Texts.Locales[2].Culture);

        // The second host reads the same content and player folder. The setup asks for the
        // remembered locale before the fixed en, so de shows that the choice was kept.
        _content.Host.Step(0.01f);
        using var later = new Host();
        later.SetPart(new AssetStore(new ContentIndex(_content.Path)));
        Assert.Equal("de", Texts.Selected!.Code);
    }

    [Theory]
    [InlineData("a b", ":1: expected \"key = text\", not \"a b\".")]
    [InlineData("a = 1\na = 2", ":2: a stands here for the second time.")]
    [InlineData("a = {0:x|y|z}", ":1: a: {0} has 3 forms, where this language has 2, as for 1|2.")]
    [InlineData("a = {0", ":1: a: a single \"{\" at \"{0\"; doubled it stands for itself.")]
    public void Faults_in_tables_are_named(string text, string fault)
    {
        // The file is replaced before its first load here. A faulty table does not throw; its
        // message is the path, the line and the fault joined together.
        File.WriteAllText(Path.Combine(_content.Path, "texts/de/General.texts"), text);
        Assert.Equal("content/texts/de/General.texts" + fault, Assets.LoadNow<TextTable>("texts/de/General").Error!.Message);
    }

    [Fact]
    public void Translations_must_fit_the_original()
    {
        // ui:left drops {1}, which only picks between two words, and no fault is expected for it.
        File.WriteAllText(Path.Combine(_content.Path, "texts/de/General.texts"),
            "ui:helo = Hallo\nempty = {0}\nui:hello = Hallo!\nui:left = Noch {0} von {2}");
        Assert.Equal([
            "content/texts/de/General.texts: there is no \"ui:helo\" to translate; did you mean \"ui:hello\"?",
            "content/texts/de/General.texts: empty has a place {0} that the original lacks.",
            "content/texts/de/General.texts: ui:hello lacks the place {name} of the original."], ContentCheck.FindFaults(_content.Host));
        // The German file leaves out four keys, but braces stands under the comment "Not to
        // translate" and is not counted, which leaves three.
        Assert.Equal(["content/texts/de/General.texts lacks 3 texts: ui:found, shop:25%off, nested"], ContentCheck.FindGaps(_content.Host).Take(1));
    }
}

public class SystemLanguageTests
{
    /// <summary>
    /// Regions fold into one language, but Chinese splits by script: zh-CN gives zh-Hans and zh-TW
    /// gives zh-Hant. Norwegian Bokmål, nb, comes back under the general code no.
    /// </summary>
    [Theory]
    [InlineData("pt-BR", SystemLanguage.Portuguese, "pt")]
    [InlineData("zh-CN", SystemLanguage.ChineseSimplified, "zh-Hans")]
    [InlineData("zh-TW", SystemLanguage.ChineseTraditional, "zh-Hant")]
    [InlineData("nb-NO", SystemLanguage.Norwegian, "no")]
    [InlineData("vi", SystemLanguage.Vietnamese, "vi")]
    [InlineData("", SystemLanguage.Unknown, "")]
    public void A_culture_has_a_language(string culture, SystemLanguage language, string code)
    {
        Assert.Equal(language, SystemLanguages.Of(new System.Globalization.CultureInfo(culture)));
        Assert.Equal(code, language.Code());
    }
}
