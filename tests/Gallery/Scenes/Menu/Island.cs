using Engine;
using Engine.Figures;

namespace Gallery;

/// The island of the town as the home page shows it, without perspective. The page shows a picture of it, which is taken here:
/// Island --size 4000x6250 --shot island.png; its middle half is kept as content/Menu/Town/island.webp.
public sealed class Island : IGalleryScene
{
    private const float Height = 4000, Pitch = 45;      // units, degrees

    public void Open(Host host)
    {
        var stage = new SceneObject("Island").Transform;
        stage.Object.Add<RoomView>(view => view.Room = Assets.LoadNow<Room>("figures/city/island").Result);
        var eye = new SceneObject("Camera").Transform;
        eye.LocalRotation = Quaternion.Euler(Pitch, 0, 0);
        eye.LocalPosition = eye.Forward * -3000;
        eye.Object.Add<Camera>(camera => (camera.HalfHeight, camera.Near, camera.Far) = (Height / 2, 10, 6000));
    }

    public void Visit(Visitor visitor) => visitor.Expect(visitor.Look().Colors(new Rect(100, 400, 560, 600)) > 100, "the island and its woods are drawn");
}
