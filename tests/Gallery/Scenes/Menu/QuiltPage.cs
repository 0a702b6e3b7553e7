namespace Gallery;

/// They set out, and somebody is ticking at the far end.
public sealed class QuiltPage : DreamPage
{
    protected override void Tell()
    {
        Thing("pillow palace", 0, 760, 1800, 1.2f);
        Thing("teal pin", -250, 720, 1500, 1.1f);
        Thing("yellow pin", 262, 730, 1500, 1.1f);
        Thing("violet pin", 322, 690, 1400, 1.3f);
        Thing("white pin", -322, 660, 1400, 1.4f);
        Person("ambrose", -196, 505, 700, 1.5f, 160);
        Person("odo", -30, 470, 600, 1.6f, 188);
        Person("nix", 140, 500, 700, 1.5f, 200);
        Thing("sheep", 282, 520, 800, 1.5f, 160);
        Thing("sheep", -318, 440, 500, 1.6f, 10);
    }
}
