/*
 * Shows nine eases side by side and a chest that opens when a button is pressed. Open gives each
 * ease a row with a knob that runs back and forth, then builds the chest from named parts and
 * hands it to a Puppet, which plays the motions in ChestMotions. Visit checks that the knobs move
 * and that the button starts the opening.
 */
using Engine;
using Engine.Ui;

namespace Gallery;

/// Every ease on a track of its own, and a chest that opens by its authored motion.
public sealed class Movement : IGalleryScene
{
    /// <summary>
    /// Parts and pictures are found by name: "lid" is the child of the chest and "open" the picture
    /// inside it, so a name changed here has to change in Open too. Times are seconds from the
    /// start of a motion, and both motions end at size 1, 1 so the lid isn't left squashed.
    /// </summary>
    private const string ChestMotions = """
        {
          "open": { "seconds": 0.9, "parts": {
            "lid": [{ "at": 0 }, { "at": 0.25, "size": [1.12, 0.86], "ease": "OutQuad" }, { "at": 0.45, "size": [0.92, 1.16], "show": "open" }, { "at": 0.9, "size": [1, 1], "ease": "OutElastic" }] } },
          "wait": { "seconds": 1.6, "loop": true, "parts": { "lid": [{ "at": 0 }, { "at": 0.8, "size": [1.04, 0.97] }, { "at": 1.6, "size": [1, 1] }] } }
        }
        """;

    private readonly List<Transform> _knobs = [];
    private Puppet _chest = null!;

    public void Open(Host host)
    {
        Stage.FlatCamera(host, Palette.Night);
        var sheet = Canvas.Create("Movement").Transform;
        Ease[] eases = [Ease.Linear, Ease.InOutSine, Ease.OutQuad, Ease.OutCubic, Ease.InOutQuint, Ease.OutExpo, Ease.OutBack, Ease.OutElastic, Ease.OutBounce];
        for (int i = 0; i < eases.Length; i++)
        {
            var row = Kit.Frame(sheet, "row");
            // Rows are 84 apart and 76 high, which leaves a gap of 8.
            row.Rect.Place(new Vector2(0.5f, 1), new Vector2(0, -24 - i * 84), new Vector2(736, 76));
            var name = Kit.Print(row.Transform, eases[i].ToString(), 26);
            name.Rect.Fill(24, 0, 560, 0);
            name.Align = TextAlign.Left;
            var knob = Kit.Picture(row.Transform, "knob").Rect;
            knob.Center(new Vector2(0, 0.5f), new Vector2(230, 0), new Vector2(56, 56));
            knob.AnchorTo(new Vector2(680, 0), 1.2f).SetEase(eases[i]).SetLoops(-1, TweenLoop.BackAndForth);
            _knobs.Add(knob);
        }

        var chest = sheet.AddRect("Chest").Center(new Vector2(0.5f, 0), new Vector2(0, 260), new Vector2(10, 10));
        var lid = chest.AddRect("lid");
        Kit.Picture(lid, "chest-royal", 2.2f).Object.Name = "closed";
        var open = Kit.Picture(lid, "chest-royal-open", 2.2f).Object;
        (open.Name, open.ActiveSelf) = ("open", false);
        _chest = chest.Object.Add<Puppet>(puppet => puppet.Motions = PuppetMotions.Read("chest.motions", ChestMotions));
        _chest.Play("wait");
        var button = Kit.Button(sheet, "reward", "Open", () => _chest.Play("open"));
        button.Rect.Place(new Vector2(0.5f, 0), new Vector2(0, 30), new Vector2(300, 120));
    }

    public void Visit(Visitor visitor)
    {
        float start = _knobs[0].Position.X;
        visitor.Wait(20);
        // The rows share one x, so the start of the first knob serves for all. InOutQuint is the
        // slowest to set off: after a quarter of its time it has gone about 7 of the 450 units, so
        // a shorter wait could miss the 10.
        visitor.Expect(_knobs.TrueForAll(knob => knob.Position.X > start + 10), "all knobs are on their way");
        // The middle of the button: its lower edge is at 30 and it is 120 high, so 30 + 60 = 90.
        visitor.Click(new Vector2(384, 90));
        visitor.Wait(40);
        visitor.Expect(_chest.Transform.Find("lid/open")!.Object.IsActive, "the chest is open");
    }
}
