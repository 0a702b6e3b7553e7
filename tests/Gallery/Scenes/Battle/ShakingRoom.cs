/*
 * Shakes the camera of a room with three figures for one second after a press, fading evenly to
 * rest. Open remembers the camera's resting place and turn and registers a step after the updates
 * that counts _left down. Shake sets the camera from those resting values, and Visit calls it
 * directly to hold one fixed displacement.
 */
using Battles;
using Engine;
using Engine.Figures;

namespace Gallery;

/// A room while its camera shakes. A click shakes it. Without a graphics card the room is a picture then, which must fit the figures in it.
public sealed class ShakingRoom : IGalleryScene
{
    private const float Length = 1, Reach = 50, MostTurn = 4;      // seconds, units, degrees

    private Transform _eye = null!;
    private Vector3 _place;
    private Quaternion _turn;
    private float _left;

    public void Open(Host host)
    {
        var room = new SceneObject("Room").Transform;
        room.Object.Add<RoomView>(view => view.Room = Assets.LoadNow<Room>("figures/rooms/courtyard").Result);
        _eye = BattleEye.Open(host, room).Transform;
        (_place, _turn) = (_eye.LocalPosition, _eye.LocalRotation);
        // The same number serves as x and z, so the figures stand on a diagonal at three different
        // depths.
        foreach (float x in (float[])[-300, 0, 300])
        {
            var figure = new SceneObject("Odo", room).Add<FigureView>(view => view.Figure = Assets.LoadNow<Figure>("figures/cast/odo").Result);
            (figure.Transform.LocalPosition, figure.Transform.LocalScale, figure.Transform.LocalRotation) =
                (new Vector3(x, 0, x), Vector3.One * Room.FigureSize, Quaternion.AngleAxis(180, Vector3.Up));
            figure.Team = Team.Ours;
        }
        host.At(FramePhase.AfterUpdate, () =>
        {
            // A press during a shake sets the full time again, so the shake restarts at full
            // strength.
            if (host.Input.Pointers is [{ Phase: PointerPhase.Pressed }, ..]) _left = Length;
            if (_left <= 0) return;
            // Stopping at exactly 0 lets Shake run one last time with strength 0, which puts the
            // camera back at rest. From then on the check above returns early.
            _left = MathF.Max(0, _left - host.Clock.Delta);
            Shake(_left / Length, host.Clock.Time * 40);
        });
    }

    /// <summary>
    /// Offsets are added to the stored rest values and not to the current ones, so they don't pile
    /// up. The three waves differ in pace, which keeps the movement from looking like a plain
    /// swing. With strength 1 and time 1 the camera moves about 42 across and 27 up and turns by
    /// about 3.1 degrees.
    /// </summary>
    private void Shake(float strength, double time)
    {
        var (x, y, turn) = ((float)Math.Sin(time), (float)Math.Cos(time * 0.7), (float)Math.Sin(time * 0.9));
        _eye.LocalPosition = _place + new Vector3(x, y * 0.7f, 0) * (Reach * strength);
        _eye.LocalRotation = _turn * Quaternion.AngleAxis(turn * MostTurn * strength, Vector3.Forward);
    }

    public void Visit(Visitor visitor)
    {
        var field = new Rect(60, 100, 640, 1100);
        visitor.Wait(12);
        var calm = visitor.Look();
        // No press has happened, so _left is 0 and the registered step leaves the camera where
        // this puts it. The last comparison depends on that.
        Shake(1, 1);
        var moved = visitor.Look();
        visitor.Expect(moved.Difference(calm, field) > 0.1f, "the room shakes");
        visitor.Wait(12);
        visitor.Expect(moved.Difference(visitor.Look(), field) < 0.1f, "it looks the same when the camera stays there");
    }
}
