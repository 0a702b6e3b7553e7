/*
 * Fills a grid four across with figures. Open puts one per motion name, with a Repeater that asks
 * for its motion again in every update, and then one grubbin per look without a Repeater. Visit
 * clicks the first figure and compares pictures from before and after, so its coordinates have to
 * follow those in Put and Repeater.
 */
using Engine;
using Engine.Figures;

namespace Gallery;

/// What figures do, side by side, again and again. A click makes one flinch. Below, what can come over them.
public sealed class Motions : IGalleryScene
{
    private const float Column = 192, Row = 240;

    private static readonly string[] Names = ["Stand", "Walk", "CombatStand", "CombatRun", "Attack", "Special", "Death", "Arrive", "Victory", "PickUp",
        "Landing", "Slingshot", "Taunt"];
    private static readonly string[] Figures = ["odo", "hulda", "nix", "tansy", "ambrose"];
    private static readonly FigureLook[] Looks = [FigureLook.Burning, FigureLook.Frozen, FigureLook.Poisoned, FigureLook.Ghostly];

    private FigureView _first = null!;

    public void Open(Host host)
    {
        Stage.FlatCamera(host, new Color(0.55f, 0.61f, 0.72f));
        for (int i = 0; i < Names.Length; i++)
        {
            // The last column is turned to 215 instead of 145: both are 35 degrees off 180, to
            // opposite sides.
            var view = Put(Figures[i % Figures.Length], i, i % 4 == 3 ? 215 : 145);
            view.Object.Add<Repeater>().Motion = Names[i];
            if (i == 0) _first = view;
        }
        // Places 16 to 19 make the fifth row. The motions end at place 12, so 13 to 15 stay empty.
        for (int i = 0; i < Looks.Length; i++) Put("grubbin", i + 16, 160).Look = Looks[i];
    }

    private static FigureView Put(string name, int place, float turn)
    {
        var view = new SceneObject(name).Add<FigureView>();
        view.Figure = Assets.LoadNow<Figure>("figures/cast/" + name).Result;
        // Place 5 is column 1 in row 1: x = 1.5 * 192 = 288 and y = 1365 - 1.85 * 240 = 921.
        view.Transform.LocalPosition = new Vector3((place % 4 + 0.5f) * Column, 1365 - (place / 4 + 0.85f) * Row, 200);
        view.Transform.LocalRotation = Quaternion.Euler(-12, 0, 0) * Quaternion.Euler(0, turn, 0);
        view.Transform.LocalScale = Vector3.One * 0.9f;
        return view;
    }

    public void Visit(Visitor visitor)
    {
        // This is (96, 1221), 60 above the first figure's origin at (96, 1161), which is the point
        // Repeater measures from.
        var place = new Vector2(Column / 2, 1365 - Row * 0.6f);
        var area = new Rect(20, 1365 - Row, Column - 40, Row - 20);
        visitor.Wait(5);
        var before = visitor.Look();
        visitor.Expect(before.Colors(area) > 100, "a figure is drawn");
        visitor.Click(place);
        visitor.Wait(3);
        visitor.Expect(visitor.Look().Difference(before, area) > 0.05f, "it flinches when it is clicked");
        visitor.Expect(_first.Player!.State == "Stand", "it goes on with what it did");
    }

    private sealed class Repeater : Component
    {
        public string Motion = "";

        protected override void Update()
        {
            var view = Get<FigureView>()!;
            view.Player!.Play(Motion);
            // Without the check of the phase, a pointer held down would trigger the flinch in
            // update after update.
            if (Host.Input.Pointers is not [{ Phase: PointerPhase.Pressed } pointer, ..]) return;
            var way = pointer.Position / Host.Screen.Scale - (Vector2)(Transform.Position + Vector3.Up * 60);
            if (way.Length > 80) return;
            view.Flash();
            view.Player.Trigger("impact");
        }
    }
}
