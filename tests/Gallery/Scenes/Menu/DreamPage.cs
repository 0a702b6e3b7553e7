using Engine;
using Engine.Figures;

namespace Gallery;

/// A page of the dream's picture story. The stories show pictures, which are taken here:
/// BedtimePage --size 1440x2560 --shot page.png, and then kept half as large as content/Stories/bedtime.bytes.
public abstract class DreamPage : IGalleryScene
{
    public void Open(Host host)
    {
        Stage.FlatCamera(host, Color.Black);
        Assets.LoadNow<Sprite>("Stories/quilt-ground").Result!.Show(384, 682.5f, order: -10).Transform.LocalPosition += new Vector3(0, 0, 880);
        Tell();
    }

    protected abstract void Tell();

    /// x from the middle, y from the lower edge; what is nearer has less `depth`.
    protected static FigureView Person(string name, float x, float y, float depth, float size = 1.4f, float turn = 0, string motion = "Stand")
    {
        var view = Put(name, x, y, depth, size, turn).Object.Add<FigureView>(made =>
            (made.Figure, made.IsCloseUp, made.HasShadow) = (Assets.LoadNow<Figure>("figures/cast/" + name).Result, true, false));
        view.Player!.Play(motion);
        return view;
    }

    protected static void Thing(string name, float x, float y, float depth, float size = 1.4f, float turn = 0) =>
        Put(name, x, y, depth, size, turn).Object.Add<PropView>(view =>
            (view.Prop, view.Ink) = (Assets.LoadNow<Prop>($"figures/rooms/props[{name}]").Result, FigureSetting.BattleInk * 1.5f));

    private static Transform Put(string name, float x, float y, float depth, float size, float turn)
    {
        var at = new SceneObject(name).Transform;
        (at.LocalPosition, at.LocalScale) = (new Vector3(384 + x, y, depth / 2), Vector3.One * size);
        at.LocalRotation = Quaternion.Euler(-14, 0, 0) * Quaternion.Euler(0, 180 + turn, 0);
        return at;
    }

    public void Visit(Visitor visitor) => visitor.Expect(visitor.Look().Colors(new Rect(100, 400, 560, 500)) > 1000, "somebody is there");
}
