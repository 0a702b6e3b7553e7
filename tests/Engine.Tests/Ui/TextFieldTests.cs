/*
 * Types, clicks and pastes into one TextField and checks its text. The constructor lays out a
 * field with a label of size 20 and a limit of 6 characters, and steps a frame before any test
 * clicks on it. Type and Hit queue input and then run one frame in which the field reads it. The
 * field listens only after a click or FocusAll.
 */
using Engine;
using Engine.Ui;

public sealed class TextFieldTests : IDisposable
{
    private readonly Host _host = new();
    private readonly TextField _field;
    private readonly Finger _finger;

    public TextFieldTests()
    {
        _finger = new Finger(_host);
        var rect = Canvas.Create("Canvas").Transform.AddRect("Field").Place(Vector2.Zero, Vector2.Zero, new Vector2(300, 50));
        rect.Object.Add<HitArea>();
        var label = rect.AddRect("Text").Fill().Object.Add<Label>(l => (l.Size, l.Align) = (20, TextAlign.Left));
        _field = rect.Object.Add<TextField>(field => (field.Label, field.MostCharacters) = (label, 6));
        _host.Step(0.01f);
    }

    public void Dispose() => _host.Dispose();

    private void Type(string text)
    {
        foreach (var rune in text.EnumerateRunes()) _host.Input.Type(rune);
        _host.Step(0.01f);
    }

    /// <summary>
    /// Holds all the keys down in the same frame, which makes Control and V a chord, and releases
    /// them afterwards so that the next Hit is a new press.
    /// </summary>
    private void Hit(params Key[] keys)
    {
        foreach (var key in keys) _host.Input.Press(key);
        _host.Step(0.01f);
        foreach (var key in keys) _host.Input.Release(key);
    }

    [Fact]
    public void It_hears_the_keyboard_only_while_it_is_chosen()
    {
        Type("x");
        Assert.Equal("", _field.Text);
        _finger.Click(100, 25);
        Type("Ada");
        Assert.Equal("Ada", _field.Text);

        string? finished = null;
        _field.Finished += text => finished = text;
        // Escape ends the input and hands the text to Finished. After that the field is deaf
        // again, as before the click.
        Hit(Key.Escape);
        Assert.Equal("Ada", finished);
        Type("x");
        Assert.Equal("Ada", _field.Text);
    }

    [Fact]
    public void The_caret_goes_where_the_finger_points()
    {
        _field.Text = "abcd";
        // At 21 the nearest gap is the one after two letters, at 20.
        _finger.Click(21, 25);      // ten pixels a letter
        Type("-");
        Assert.Equal("ab-cd", _field.Text);
        // Backspace takes the dash before the caret, Delete the c behind it.
        Hit(Key.Backspace);
        Hit(Key.Delete);
        Assert.Equal("abd", _field.Text);
    }

    [Fact]
    public void What_is_marked_gives_way_to_what_is_typed()
    {
        _field.Text = "Hero";
        _field.FocusAll();
        _host.Step(0.01f);
        // The first letter replaces the whole marked word and ends the marking, so the next two
        // are added to it.
        Type("A");
        Type("da");
        Assert.Equal("Ada", _field.Text);

        _field.FocusAll();
        // End drops the marking without deleting, and the m goes behind the last letter.
        Hit(Key.End);
        Type("m");
        Assert.Equal("Adam", _field.Text);
    }

    [Fact]
    public void Its_length_is_limited_and_no_character_is_cut_in_half()
    {
        _finger.Click(100, 25);
        // The sign takes two chars: 5 and 2 make 7, over the limit of 6, so it is refused whole.
        // After a Backspace 4 and 2 fit exactly, and one more Backspace removes both halves.
        Type("abcde😀");
        Assert.Equal("abcde", _field.Text);
        Hit(Key.Backspace);
        Type("😀");
        Assert.Equal("abcd😀", _field.Text);
        Hit(Key.Backspace);
        Assert.Equal("abcd", _field.Text);
        // The line break is dropped from the paste, and of 123 only the two characters that still
        // fit are taken.
        _host.Part<Clipboard>().Text = "1\n23";
        Hit(Key.Control, Key.V);
        Assert.Equal("abcd12", _field.Text);
    }
}
