/*
 * Compares an interface that has been changed step by step with the same interface after all its
 * parts were made to start again. For each seed a host is built, Grow adds twelve pieces at random
 * places in the tree, and then each step lets Change alter a few of them. Draw is called twice,
 * before and after the enabled parts are switched off and on; a difference means that something
 * kept was out of date. All chance comes from _random, so the seed and step in the message are
 * enough to repeat a failure.
 */
using Engine;
using Engine.Tests.Drawing;
using Engine.Ui;

/// What is kept from frame to frame (sizes, places, quads, the order of drawing) must be as if it were made anew.
public class RandomInterfaceTests
{
    private Random _random = new(0);

    /// <summary>
    /// Each reading draws new numbers, so two readings differ, and adding or moving one changes
    /// everything that follows under the same seed.
    /// </summary>
    private Vector2 Size => new(_random.Next(10, 200), _random.Next(10, 200));
    /// <summary>
    /// Gives 0, 0.5 or 1, so the two ends come up often.
    /// </summary>
    private float Share => _random.Next(3) / 2f;
    private bool Maybe => _random.Next(2) == 0;

    [Fact]
    public void A_changed_interface_looks_like_one_made_anew()
    {
        for (int seed = 0; seed < 400; seed++)
        {
            _random = new Random(seed);
            using var host = new Host();
            var graphics = new RecordingGraphics();
            host.SetPart(new Painter(graphics));
            var canvas = Canvas.Create("Canvas").Rect;
            var rects = new List<UiRect> { canvas };
            // Any piece made so far may be the parent, which gives deep and flat trees alike.
            for (int i = 0; i < 12; i++) rects.Add(Grow(rects[_random.Next(rects.Count)]));
            // The canvas was needed only as a first parent. Change must not get it, because it
            // reads the parent of the rect it is given.
            rects.Remove(canvas);

            for (int step = 0; step < 12; step++)
            {
                // One to three changes fall into the same frame, so their effects on each other
                // are tested too.
                for (int i = _random.Next(1, 4); i > 0; i--) Change(rects[_random.Next(rects.Count)], rects);
                var kept = Draw();
                // Only enabled parts are restarted, as switching on a disabled one would change
                // the picture itself. The array fixes the choice before the first part is touched.
                foreach (var part in rects.SelectMany(rect => rect.Object.Components).Where(part => part.Enabled).ToArray())
                {
                    (part.Enabled, part.Enabled) = (false, true);
                    (part as Graphic)?.MarkDirty();
                }
                Assert.True(kept.SequenceEqual(Draw()), $"seed {seed}, step {step}");
            }

            List<(Vector3, Color32, RectInt?)> Draw()
            {
                // Runs one frame and flattens its draws into vertices with colour and clip. The
                // order of vertices counts, but how they are divided into draws does not.
                graphics.Draws.Clear();
                host.Step(0.01f);
                return [.. graphics.Draws.SelectMany(draw => draw.Vertices, (draw, vertex) => (vertex.Position, vertex.Color, draw.State.Clip))];
            }
        }
    }

    private UiRect Grow(UiRect parent)
    {
        var rect = parent.AddRect("Piece");
        rect.SizeDelta = Size;
        rect.Object.Add<Image>(image => image.Color = new Color(_random.NextSingle(), _random.NextSingle(), _random.NextSingle()));
        // Seven is not listed: such a piece stays a plain image.
        switch (_random.Next(8))
        {
            case 0: rect.Object.Add<Column>(column => (column.FitsHeight, column.FitsWidth) = (Maybe, Maybe)); break;
            case 1: rect.Object.Add<Row>(row => (row.FitsHeight, row.FitsWidth) = (Maybe, Maybe)); break;
            case 2: rect.Object.Add<Label>(label => label.Text = "some words"); break;
            case 3: rect.Object.Add<LayoutElement>(element => element.Preferred = Size); break;
            case 4: rect.Object.Add<CanvasGroup>(group => group.Alpha = Share); break;
            case 5: rect.Object.Add<ClipArea>(); break;
            case 6: rect.Object.Add<Canvas>(sheet => (sheet.SortsItself, sheet.Order) = (Maybe, _random.Next(-2, 3))); break;
        }
        return rect;
    }

    private void Change(UiRect rect, List<UiRect> rects)
    {
        // The component added last is the one that makes the piece special, or else its image.
        // After a Destroy an earlier one takes its place, and when none is left it is null.
        var part = rect.Object.Components.Count > 0 ? rect.Object.Components[^1] : null;
        // A case whose condition fails goes on to default, as 7 does, and there changes a property
        // that suits the part. If part is null, nothing matches and nothing changes.
        switch (_random.Next(8))
        {
            case 0: rect.Object.ActiveSelf = !rect.Object.ActiveSelf; break;
            case 1: rect.SiblingIndex = _random.Next(3); break;
            case 2:
                var parent = rects[_random.Next(rects.Count)];
                // Walks from the new parent up to the root. If it meets rect, the move would make
                // a ring of the tree, so the change is dropped.
                for (Transform? at = parent; at is not null; at = at.Parent)
                    if (at == rect) return;
                rect.SetParent(parent, keepWorld: false);
                break;
            case 3 when part is not null: part.Enabled = !part.Enabled; break;
            // One in four of these draws destroys the part, so that pieces do not run out of
            // components too early.
            case 4 when part is not (null or LayoutGroup) && _random.Next(4) == 0: part.Destroy(); break;
            case 5 when rect.Parent!.Object.Get<LayoutGroup>() is null: rect.SizeDelta = Size; break;
            case 6 when rect.Parent!.Object.Get<LayoutGroup>() is null: rect.Pivot = new Vector2(Share, Share); break;
            default:
                if (part is Label label) label.Text = string.Join(' ', Enumerable.Repeat("word", _random.Next(1, 12)));
                else if (part is LayoutElement element) (element.Preferred, element.IsIgnored) = (Size, Maybe);
                else if (part is LayoutGroup group) group.Spacing = Size / 20;
                else if (part is CanvasGroup faded) faded.Alpha = Share;
                else if (part is Canvas canvas) (canvas.Order, canvas.SortsItself, canvas.Draws) = (_random.Next(-2, 3), Maybe, Maybe);
                else if (part is Image image) image.Alpha = Share;
                break;
        }
    }
}
