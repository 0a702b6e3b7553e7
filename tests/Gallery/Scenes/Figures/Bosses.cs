using Engine;
using Engine.Figures;

namespace Gallery;

/// All bosses as a fight shows them, side by side, so that no two are mistaken for one another; below, the small ones that cards and lists show.
public sealed class Bosses : IGalleryScene
{
    private const float Column = 768f / 3, Row = 300;

    private static readonly string[] Names = ["tollgrim", "mothilda", "bootolf", "cracknell", "sirprise", "tockmar", "tuckerel", "brumbart"];

    public void Open(Host host)
    {
        Stage.FlatCamera(host, new Color(0.55f, 0.61f, 0.72f));
        for (int i = 0; i < Names.Length; i++)
        {
            var view = new SceneObject(Names[i]).Add<FigureView>();
            view.Figure = Assets.LoadNow<Figure>("figures/cast/" + Names[i]).Result;
            view.Transform.LocalPosition = new Vector3((i % 3 + 0.5f) * Column, 1365 - (i / 3 + 0.9f) * Row, 200);
            view.Transform.LocalRotation = Quaternion.Euler(-40, 0, 0) * Quaternion.Euler(0, 180, 0);
            view.Transform.LocalScale = Vector3.One * (Names[i] == "tuckerel" ? 1.2f : 0.62f);
            Assets.LoadNow<Sprite>($"figures/cast/{Names[i]}[head]").Result!.Show(70 + i % 4 * 190, 330 - i / 4 * 190);
        }
    }

    public void Visit(Visitor visitor)
    {
        var picture = visitor.Look();
        for (int i = 0; i < Names.Length; i++)
            visitor.Expect(picture.Colors(new Rect(i % 3 * Column + 40, 1365 - (i / 3 + 1) * Row, Column - 80, Row - 20)) > 100, $"{Names[i]} is there");
    }
}
