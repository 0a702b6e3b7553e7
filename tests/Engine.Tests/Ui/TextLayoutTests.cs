/*
 * Checks how TextLayout breaks, orders, aligns and styles text, mostly through the positions of
 * its glyphs. Set lays out a text in size 10, where each character is 5 wide, so the expected
 * widths can be worked out by counting letters. Seen turns the result back into text by sorting
 * the glyphs of each line by their x, which makes right-to-left text appear as the eye meets it.
 * One layout serves all calls in a test, and each Set replaces the result of the last.
 */
using Engine;
using Engine.Ui;

/// The stand-in for the fonts makes every character half a size wide.
public sealed class TextLayoutTests : IDisposable
{
    private readonly Host _host = new();
    private readonly TextLayout _layout = new();

    public void Dispose() => _host.Dispose();

    private void Set(string text, float width = float.PositiveInfinity, bool isRich = true, TextAlign align = TextAlign.Left) =>
        _layout.Set(text, new TextStyle { Size = 10, LineHeight = 1, Align = align, Color = Color32.White }, isRich, width, false, _host.Part<WordCache>());

    /// The letters as they stand from left to right, a line each.
    private string Seen() =>
        string.Join("|", _layout.Lines.Select(line => string.Concat(_layout.Glyphs.Skip(line.FirstGlyph).Take(line.EndGlyph - line.FirstGlyph)
        .OrderBy(glyph => glyph.Pen.X).Select(glyph => (char)glyph.Glyph.Id))));

    [Theory]
    [InlineData("one two three", 45, "one two|three")]
    [InlineData("one\ntwo", 500, "one|two")]
    [InlineData("one\u00A0two three", 45, "one\u00A0two|three")]
    [InlineData("<nobr>one two</nobr> three", 45, "one two|three")]
    [InlineData("日本語文", 10, "日本|語文")]
    [InlineData("unbreakable", 20, "unbreakable")]      // no place to break
    [InlineData("<b>bold</b> <unknown> a < b", 500, "bold <unknown> a < b")]
    [InlineData("<noparse><b></noparse>", 500, "<b>")]
    [InlineData("אבג דהו 12", 500, "12 והד גבא")]
    [InlineData("abc אבג דהו xyz", 500, "abc והד גבא xyz")]
    public void Lines_break_where_they_may(string text, float width, string seen)
    {
        // In a width of 45 nine characters fit: "one two" takes 35, with " three" it would be 65.
        // Hebrew letters appear reversed because they are read from the right, while the digits of
        // a number keep their order.
        Set(text, width);
        Assert.Equal(seen, Seen());
    }

    [Theory]
    [InlineData("unbreakable", 35, "unbreak|able")]
    [InlineData("a unbreakable b", 35, "a|unbreak|able b")]
    [InlineData("unb<b>reakable</b>", 35, "unbreak|able")]
    [InlineData("אבגדהוזחטי", 35, "זוהדגבא|יטח")]
    [InlineData("<nobr>unbreakable</nobr>", 35, "unbreakable")]
    [InlineData("one two", 35, "one two")]
    public void Only_a_word_that_no_line_can_hold_is_cut(string text, float width, string seen)
    {
        // Seven letters fit into 35. A long word first gets a line of its own and is cut only
        // then, its rest sharing a line with what follows: "able b" takes 30. "one two" fills the
        // 35 exactly and stays whole, and so does a word inside nobr.
        _layout.Set(text, new TextStyle { Size = 10, LineHeight = 1 }, true, width, false, _host.Part<WordCache>(), cutsWords: true);
        Assert.Equal(seen, Seen());
    }

    [Theory]
    [InlineData(60, 1)]      // shrinks to what it may, and fits
    [InlineData(40, 2)]
    public void A_label_cuts_words_only_in_its_smallest_size(float width, int lines)
    {
        // The word has 11 letters: 110 wide in size 20, 55 in size 10. That fits into 60, but 40
        // holds only 8 letters, so the word must be cut into two lines.
        var label = Canvas.Create("Canvas").Transform.AddRect("Label").Place(Vector2.Zero, Vector2.Zero, new Vector2(width, 100)).Object.Add<Label>();
        (label.Size, label.SmallestSize, label.Text) = (20, 10, "unbreakable");
        // Height divided by the height of one line in the size actually used gives the number of
        // lines. Written is called before HasCutWord is read.
        Assert.Equal((lines, lines > 1), ((int)MathF.Round(label.Written(out float size).Height / (size * TypeMetrics.LineHeight)), label.HasCutWord));
    }

    [Fact]
    public void Players_write_literally()
    {
        Set("<b>x</b>", isRich: false);
        Assert.Equal("<b>x</b>", Seen());
    }

    [Fact]
    public void Tags_change_size_colour_and_links()
    {
        Set("a<size=200%>b</size><#FF0000>c</color><link=shop>d</link>");
        // The widths are 5, 10, 5 and 5, as b is twice as large. So the link on d begins at 20, is
        // 5 wide, and the whole line measures 25.
        Assert.Equal([10f, 20f, 10f, 10f], _layout.Glyphs.Select(glyph => glyph.Size));
        Assert.Equal(new Color32(255, 0, 0), _layout.Glyphs[2].Color);
        var (area, link) = Assert.Single(_layout.LinkAreas);
        Assert.Equal("shop", _layout.Links[link]);
        Assert.Equal((20f, 5f), (area.X, area.Width));
        Assert.Equal(25, _layout.Size.X);
    }

    [Theory]
    [InlineData(TextAlign.Left, 0)]
    [InlineData(TextAlign.Center, 45)]
    [InlineData(TextAlign.Right, 90)]
    public void Lines_are_aligned_in_the_width(TextAlign align, float x)
    {
        Set("ab", 100, align: align);
        // The text is 10 wide and leaves 90 free: none of it, half or all goes before the first
        // letter.
        Assert.Equal(x, _layout.Glyphs[0].Pen.X);
    }

    [Fact]
    public void A_line_without_height_shares_its_place_with_the_next()
    {
        // The first line is only 1 high, so the second lies nearly on it: a name on the left, a
        // number on the right. "250" takes 15 and starts at 185 of 200. The tolerance of 1.01
        // covers that one unit.
        Set("<align=left>1. Ada<line-height=1>\n<align=right><color=white>250<line-height=1em>", 200);
        Assert.Equal(2, _layout.Lines.Count);
        Assert.Equal((0f, 185f), (_layout.Glyphs[0].Pen.X, _layout.Glyphs[^3].Pen.X));
        Assert.Equal(_layout.Glyphs[0].Pen.Y, _layout.Glyphs[^1].Pen.Y, 1.01f);
        Assert.Equal(10 * TypeMetrics.LineHeight, _layout.Size.Y, 1.01f);
    }

    [Theory]
    [InlineData("<sprite name=\"gold\"/>5", "gold")]
    [InlineData("<sprite=gem>5", "gem")]
    public void Pictures_stand_in_the_line(string text, string name)
    {
        Set(text);
        Assert.Equal(name, Assert.Single(_layout.Sprites).Name);
        // The picture is no glyph, so the first glyph is the 5, which starts 11 to the right,
        // behind the picture.
        Assert.Equal(11, _layout.Glyphs[0].Pen.X, 0.01f);
    }

    [Fact]
    public void A_position_indents()
    {
        Set("a\n<pos=12>b");
        // The line break leaves no glyph, so index 1 is the b, which starts at 12 instead of at
        // the edge.
        Assert.Equal(12, _layout.Glyphs[1].Pen.X);
    }

    /// Copied rich text has U+FFFC in place of its pictures; half a pair is what is left of a sign that was cut.
    [Fact]
    public void Whatever_is_pasted_can_be_shown()
    {
        // Goes through every char value, unpaired halves included. The counter is an int because a
        // char would wrap to 0 after the last value and the loop would not end.
        for (int sign = 0; sign <= char.MaxValue; sign++)
            foreach (bool isRich in new[] { false, true })
            {
                Set($"<sprite=gem>a {(char)sign}b {(char)sign}", 30, isRich);
                // The tag makes one picture in rich text and is plain letters otherwise. The sign
                // itself must never add another.
                Assert.Equal(isRich ? 1 : 0, _layout.Sprites.Count);
            }
    }
}
