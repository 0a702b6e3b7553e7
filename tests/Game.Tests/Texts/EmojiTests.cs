/*
 * Checks that emoji in a text become sprite tags and that a label does this only when told to. The
 * first test calls the parser directly, which rewrites the text by reference and returns whether
 * it changed anything; the second goes through LocalizedTextLabel.
 */
using Engine;
using Game.Floor;

public sealed class EmojiTests : IDisposable
{
    private readonly Host _host = new();

    public void Dispose() => _host.Dispose();

    [Theory]
    [InlineData("👍👍!", "[1f44d][1f44d]!")]
    [InlineData("👍🏽 👍🏿👍", "[1f44d] [1f44d][1f44d]")]
    [InlineData("❤️‍🔥", "[2764-200d-1f525]")]
    [InlineData("❤‍🔥", "[2764-200d-1f525]")]
    [InlineData("❤️ ❤", "[2764] [2764]")]
    [InlineData("❤️‍x", "[2764]\u200Dx")]            // only begins like the longer one
    [InlineData(@"\u2764 \U0001F525 \u27", @"[2764] [1f525] \u27")]
    [InlineData("🦊 plain", "🦊 plain")]              // no picture
    public void Pictures_stand_for_the_longest_emoji(string text, string seen)
    {
        Assert.Equal(text != seen, EmojiSearchEngine.ParseEmojiCharSequence(null, ref text));
        Assert.Equal(seen, text.Replace("<sprite name=\"Emoji", "").Replace("\">", ""));
    }

    [Fact]
    public void Only_labels_that_ask_for_it_and_read_tags_have_pictures()
    {
        string Shown(bool support, bool rich)
        {
            var label = new SceneObject("Label", isRect: true).Add<LocalizedTextLabel>(made => (made.EmojiSupport, made.IsRich) = (support, rich));
            label.SetNonLocalizedText("🔥");
            return label.Text;
        }
        Assert.Equal(("<sprite name=\"Emoji[1f525]\">", "🔥", "🔥"), (Shown(true, true), Shown(true, false), Shown(false, true)));
    }
}
