/*
 * Checks how text references and enum values are turned into text, and how authored names are read
 * back into a kind, with a fallback where nothing matches.
 */
using Proto;
using Proto.Extensions;
using Proto.Vantor;

public class ReferenceTests
{
    [Theory]
    [InlineData("Hello", 5, 0, "Hello", false)]
    [InlineData("", 17, 3, "17(3)", false)]
    [InlineData("", -1, 0, "-1(0)", false)]
    [InlineData("", 0, 0, "0(0)", true)]
    public void A_text_is_told_by_its_words_or_its_key(string raw, long key, int table, string told, bool isEmpty)
    {
        var text = new TextRef { RawText = raw, KeyId = key, TableId = table };
        // Called by its class, because `text.ToString()` would pick the message's own method over
        // the extension.
        Assert.Equal(told, TextRefExtensions.ToString(text));
        Assert.Equal(isEmpty, text.IsEmpty());
    }

    /// <summary>
    /// Digits aren't taken as an enum's number: "7001" gives the fallback, like an unknown name.
    /// </summary>
    [Theory]
    [InlineData("Magic_Wizard_Pig_", CharacterTypeId.MagicWizardPig)]
    [InlineData("no such thing", CharacterTypeId.GenericForTest)]
    [InlineData("7001", CharacterTypeId.GenericForTest)]
    public void Authored_names_find_their_kind(string text, CharacterTypeId kind) =>
        Assert.Equal(kind, TextIds.Parse(text, CharacterTypeId.GenericForTest));

    [Fact]
    public void A_kind_is_written_by_its_schema_name() => Assert.Equal("magic_wizard_pig_", CharacterTypeId.MagicWizardPig.TextId());
}
