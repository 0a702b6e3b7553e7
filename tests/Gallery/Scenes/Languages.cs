/*
 * Stacks lines in many scripts from the top and puts larger labels on a dark panel at the bottom.
 * Line keeps the next free place in _y, so the order of its calls is the order on the screen.
 * Visit runs a label through numbers and then clicks its way over the tagged line until the link
 * answers in _link.
 */
using Engine;
using Engine.Ui;

namespace Gallery;

/// Scripts, emoji, links, pictures in texts, and what players wrote.
public sealed class Languages : IGalleryScene
{
    private string? _link;
    private Label _linked = null!, _count = null!;
    private float _y = 24;
    private Transform _sheet = null!;

    public void Open(Host host)
    {
        Stage.FlatCamera(host, Palette.Birch);
        _sheet = Canvas.Create("Languages").Transform;
        Line("Latin: Zażółć gęślą jaźń, Ærøskøbing, ﬁt");
        Line("Ελληνικά και Кириллица");
        Line("العربية: مرحبا بكم في اللعبة، 25 نقطة!", TextAlign.Right);
        Line("עברית: ברוכים הבאים (שלום)", TextAlign.Right);
        Line("Mixed: the hero מלך won 12 עד 30 fights");
        Line("日本語のテキストは、どこでも折り返すことができます。長い文章もきれいに並びます。");
        Line("Emoji: 😀 🎉 ❤️ 👍🏽 👩‍🚀 🇸🇪 in a line");
        _linked = Line("Tags: <b>bold</b>, <i>italic</i>, <u>underlined</u>, <size=150%>large</size>, <color=#D02C5F>cloth</color>, <sprite=gold>850 and <link=shop><color=#2F93E4><u>a link</u></color></link>");
        _linked.TakesHits = true;
        _linked.LinkClicked += link => _link = link;
        // With IsRich off the tags show as they were typed, so a player's text cannot style itself
        // or bring in pictures.
        Line("<b>Written by a player</b> <sprite=gem>").IsRich = false;

        var dark = _sheet.AddRect("Dark").Bottom(500);
        dark.Object.Add<Image>(i => i.Color = Palette.Night);
        // The labels share the panel's 500 by fixed numbers, counted from its top: 20 to 130, 140
        // to 240, 250 to 340 and 360 to 440.
        var outlined = Kit.Text(dark, "مرحبا 世界 Play 🎉", 64);
        outlined.Rect.Top(110, 20);
        var styled = Kit.Text(dark, "<color=#FFD23F>312!</color> <color=#9BF06A>+45</color> <color=#FF7A66>-36</color> <sprite=energy>5", 56);
        styled.Rect.Top(100, 140);
        var fitted = Kit.Text(dark, "A long title that has to fit into a small box", 60);
        // The size of 60 may shrink to 24 at the least to fit the box of 420 by 90.
        fitted.SmallestSize = 24;
        fitted.Rect.Place(new Vector2(0.5f, 1), new Vector2(0, -250), new Vector2(420, 90));
        _count = Kit.Text(dark, "0", 50);
        _count.Rect.Top(80, 360);
    }

    private Label Line(string text, TextAlign align = TextAlign.Left)
    {
        var label = Kit.Print(_sheet, text, 34);
        (label.Align, label.Anchor) = (align, TextAnchor.Top);
        // 720 is 768 less the margin of 24 on both sides. The height depends on how the text wraps
        // at that width, so it is measured before the line is placed.
        float height = label.MeasureFor(720).Y;
        label.Rect.Top(height, _y, 24);
        _y += height + 16;
        return label;
    }

    public void Visit(Visitor visitor)
    {
        visitor.Wait(2);
        for (int i = 0; i < 30; i++)
        {
            // Goes from 0 to 3973 in steps of 137, one per frame.
            _count.SetNumber(i * 137);
            visitor.Wait();
        }
        var area = _linked.Rect;
        // Where the link lies depends on the wrapping, so clicks are tried 30 apart across and 20
        // apart in height. Both loops stop once _link is set. The division by the scale turns
        // pixels back into the units that Click takes.
        for (float y = 5; y < area.Height && _link is null; y += 20)
            for (float x = 5; x < area.Width && _link is null; x += 30)
                visitor.Click((Vector2)area.PointToWorld(new Vector3(area.Area.X + x, area.Area.Y + y, 0)) / visitor.Host.Screen.Scale);
        visitor.Expect(_link == "shop", "the link can be clicked");
    }
}
