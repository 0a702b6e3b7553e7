namespace Engine.Ui;

public sealed partial class PointerRouter
{
    /// For scripted players: where a finger would press what shows these words or has this name. None while something lies over it, or it is off the screen.
    public Vector2? PlaceToPress(string what) => PlaceToPress(graphic => graphic is Label label && label.Text == what || graphic.Object.Name == what);

    public Vector2? PlaceToPress(Func<Graphic, bool> isMeant)
    {
        foreach (var graphic in _host.Scenes.FindAll<Graphic>())
        {
            if (!isMeant(graphic)) continue;
            var middle = (Vector2)graphic.Transform.PointToWorld(graphic.Rect.Area.Center);
            if (middle.X < 0 || middle.X > _host.Screen.Size.X) continue;      // on another page
            if (Hit(middle) is { } hit && Button(hit) is { } button && button == Button(graphic)) return middle;
        }
        return null;
    }

    /// For scripted players: the words on the screen that nothing lies over.
    public IEnumerable<string> WordsInFront() =>
        from label in _host.Scenes.FindAll<Label>()
        where label.IsRunning && label.Text.Length > 0
        let middle = (Vector2)label.Transform.PointToWorld(label.Rect.Area.Center)
        where middle.X >= 0 && middle.X <= _host.Screen.Size.X && middle.Y >= 0 && middle.Y <= _host.Screen.Size.Y
        where Hit(middle) is not { } hit || hit.Object.GetInParents<Canvas>() == label.Object.GetInParents<Canvas>()
        select label.Text;

    private static IPressed? Button(Graphic graphic) => graphic.Object.GetInParents<IPressed>();
}
