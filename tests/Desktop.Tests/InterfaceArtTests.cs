/*
 * Checks the shaping of letters and the loading of SVG sprites through a Host that has no window.
 * The constructor writes four SVG files to a temporary folder, puts an AssetStore over that folder
 * into the host and then calls Window.ServeInterface. xUnit makes a new instance for each test
 * case, so no case sees another's folder, host or glyphs. The art tests load through the static
 * Assets, the letter tests through Shape, which refills _glyphs and returns the summed advance.
 */
using Engine;
using Engine.Desktop;

namespace Desktop.Tests;

/// Letters and vector art, without a window.
public sealed class InterfaceArtTests : IDisposable
{
    private readonly string _folder = Directory.CreateTempSubdirectory("art-").FullName;
    private readonly Host _host = new();
    private readonly List<Glyph> _glyphs = [];

    public InterfaceArtTests()
    {
        void Write(string name, string text) => File.WriteAllText(Path.Combine(_folder, name), text);
        Write("good.svg", """<svg xmlns="http://www.w3.org/2000/svg" width="40" height="20" viewBox="0 0 40 20" data-slice="4 3 2 1"><rect width="40" height="20" fill="#F00"/></svg>""");
        Write("slice.svg", """<svg xmlns="http://www.w3.org/2000/svg" width="40" height="20" data-slice="4 3"><rect width="40" height="20"/></svg>""");
        Write("broken.svg", "<svg xmlns=\"http://www.w3.org/2000/svg\" width=\"40\"");
        Write("text.svg", "no drawing at all");
        _host.SetPart(new AssetStore(new ContentIndex(_folder)));
        Window.ServeInterface(_host);
    }

    public void Dispose()
    {
        _host.Dispose();
        Directory.Delete(_folder, recursive: true);
    }

    [Fact]
    public void Vector_art_has_its_borders_and_is_drawn_as_fine_as_it_is_shown()
    {
        var sprite = Assets.LoadNow<Sprite>("good").Result!;
        Assert.Equal(new Vector2(40, 20), sprite.Size);
        // The file's "4 3 2 1" is in the order left, top, right, bottom, so the vector holds the
        // same numbers in another order.
        Assert.Equal(new Vector4(4, 1, 2, 3), sprite.Border);      // left, bottom, right, top
        // Redrawn hands back the sprite itself until the finer drawing is ready, so it is asked
        // again while the host runs.
        Assert.True(_host.RunUntil(() => sprite.Redrawn!(3) != sprite));      // drawn in the background
        var large = sprite.Redrawn!(3);
        // Three times the width of 40 is 120 pixels, and up to 25 more are allowed. Size stays 40
        // by 20, so a finer drawing doesn't change the layout.
        Assert.InRange(large.Area.Width, 120, 145);
        Assert.Equal(sprite.Size, large.Size);
    }

    /// <summary>
    /// A failed load leaves Result null and names the file in Error. slice.svg has only two numbers
    /// in data-slice, and the message must say so.
    /// </summary>
    [Theory]
    [InlineData("slice.svg", "expected four numbers")]
    [InlineData("broken.svg", "")]
    [InlineData("text.svg", "")]
    public void Damaged_art_is_named_and_the_program_goes_on(string file, string why)
    {
        var handle = Assets.LoadNow<Sprite>(file);
        Assert.Null(handle.Result);
        Assert.Contains(file, handle.Error!.Message);
        Assert.Contains(why, handle.Error.Message);
    }

    /// <summary>
    /// Empties the shared list first, so that the glyphs of one call don't count in the next when
    /// an assertion calls this several times.
    /// </summary>
    private float Shape(string word, bool rightToLeft = false)
    {
        _glyphs.Clear();
        _host.Part<WordCache>().Shape(word, FontStyle.Bold, rightToLeft, _glyphs);
        return _glyphs.Sum(glyph => glyph.Advance);
    }

    [Fact]
    public void Text_measures_the_same_on_every_machine() => Assert.Equal(2066, Shape("Play"), 1f);

    /// <summary>
    /// Compared without a tolerance: any kerning between the digits would make the sums differ.
    /// </summary>
    [Fact]
    public void Numbers_are_as_wide_in_one_piece_as_digit_by_digit() => Assert.Equal(Shape("1") + Shape("2") + Shape("7"), Shape("127"));

    [Fact]
    public void What_no_font_has_is_a_question_mark() => Assert.Equal(Shape("a?b"), Shape("a\u0378b"));      // never given to a character

    /// <summary>
    /// "?" itself must count as drawable, so looking for the glyph of a question mark isn't enough
    /// to tell.
    /// </summary>
    [Theory]
    [InlineData("a", true)]
    [InlineData("?", true)]
    [InlineData("ß", true)]
    [InlineData("\u0378", false)]
    [InlineData("\U0003FFFD", false)]
    public void What_is_drawn_as_a_question_mark_can_not_be_drawn(string sign, bool canDraw) =>
        Assert.Equal(canDraw, _host.Part<WordCache>().CanDraw(sign.EnumerateRunes().First()));

    [Theory]
    [InlineData("مرحبا", 5)]
    [InlineData("שלום", 4)]
    public void Words_that_run_to_the_left_start_at_the_right(string word, int letters)
    {
        Shape(word, rightToLeft: true);
        Assert.Equal(letters, _glyphs.Count);
        Assert.True(_glyphs[0].Character > _glyphs[^1].Character);
    }
}
