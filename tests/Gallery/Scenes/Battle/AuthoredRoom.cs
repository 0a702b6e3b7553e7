/*
 * Loads both rooms beside the gallery's own scene and shows one at a time. The load callbacks fill
 * the list of backdrops, so its order is the order of arrival and not that of the names. Visit
 * waits for both before it switches and compares the two pictures.
 */
using Engine;
using Engine.Figures;
using Game.Battle;

namespace Gallery;

/// The rooms that are scenes of their own, one after the other, under the camera of the battle.
public sealed class AuthoredRoom : IGalleryScene
{
    private static readonly string[] Rooms = ["rooms/courtyard", "rooms/crypt"];

    private readonly List<ILevelBackdrop> _backdrops = [];
    private int _shown;

    public void Open(Host host)
    {
        var camera = new SceneObject("Camera").Add<Camera>(c => (c.IsPerspective, c.FieldOfView, c.Near, c.Far) = (true, 15, 1000, 12000));
        camera.Transform.Rotation = Quaternion.Euler(BattleView.CameraAngle, 0, 0);
        // Set back 5200 along its own view, so the rotation must be set first; the aim stays
        // between the near and far planes.
        camera.Transform.Position = new Vector3(450, 780, 0) - camera.Transform.Forward * 5200;

        foreach (var room in Rooms)
            Engine.Scenes.Load(room, SceneMode.Beside).Completed += load =>
            {
                var backdrop = load.Scene!.Roots.Select(root => root.Get<SceneBackdrop>()).First(found => found is not null)!;
                // The list is still empty for the first arrival only, so just that room starts
                // visible.
                backdrop.SetActive(_backdrops.Count == 0);
                _backdrops.Add(backdrop);
            };
    }

    public void Visit(Visitor visitor)
    {
        // The count is tested first, as IsSeen would index an empty list.
        visitor.Until(() => _backdrops.Count == Rooms.Length && IsSeen, "a room is loaded", 3000);
        var first = visitor.Look();
        Next();
        visitor.Until(() => IsSeen, "the other one was loaded meanwhile", 3000);
        visitor.Expect(visitor.Look().Difference(first, new Rect(100, 300, 500, 700)) > 0.5f, "the other room is seen");
    }

    private bool IsSeen => ((SceneBackdrop)_backdrops[_shown]).Get<RoomView>()!.Room is not null;

    private void Next()
    {
        _backdrops[_shown].SetActive(false);
        // The index moves on and wraps within the same expression, after the old room was hidden.
        _backdrops[_shown = (_shown + 1) % _backdrops.Count].SetActive(true);
    }
}
