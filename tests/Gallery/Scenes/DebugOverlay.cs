/*
 * Opens the debug drawing test scene and works it by pressing buttons found by their words. Visit
 * goes through the steps in order, since text and graph need the drawer made first, and then
 * disposes it and checks that the place is bare.
 */
using Engine;
using Engine.Ui;
using Game.DevTools;

namespace Gallery;

/// The developers' drawer, tried by its own buttons.
public sealed class DebugOverlay : IGalleryScene
{
    public void Open(Host host)
    {
        Stage.FlatCamera(host, new Color(0.25f, 0.3f, 0.4f));
        new SceneObject("Test").Add<DebugDrawTestScene>();
    }

    public void Visit(Visitor visitor)
    {
        foreach (var step in new[] { "Create", "Create Graph", "Add Text" })
        {
            visitor.Wait(3);
            visitor.Click(Visible(visitor, step) / Host.Current.Screen.Scale);
        }
        visitor.Wait(3);
        var picture = visitor.Look();
        visitor.Expect(picture.Colors(new Rect(48, 480, 80, 24)) > 1, "the text stands where it was put");
        visitor.Expect(picture.Colors(new Rect(190, 90, 320, 120)) > 2, "the graph is fed with the mouse");
        visitor.Click(Visible(visitor, "Dispose") / Host.Current.Screen.Scale);
        visitor.Wait(3);
        // One single colour means that only the background is left.
        visitor.Expect(visitor.Look().Colors(new Rect(190, 90, 320, 110)) == 1, "all is gone with the drawer");
    }

    private static Vector2 Visible(Visitor visitor, string words)
    {
        Vector2? place = null;
        // The lambda stores each attempt in place, so the value that ended the wait is the one
        // returned.
        visitor.Until(() => (place = Interface.Current.Pointers.PlaceToPress(words)) is not null, words);
        return place!.Value;
    }
}
