/*
 * Stages a battle from a room name and the Fighters that a subclass supplies. Open lays the room
 * into the battle plane, hangs the camera in it and lets Enter place each figure, with its motion
 * already run up to the wanted moment. Visit compares later looks with the first one to see that
 * the figures move and that the room follows the camera.
 */
using Battles;
using Engine;
using Engine.Figures;

namespace Gallery;

/// A moment of a battle, as the game shows it. It goes on from there.
public abstract class BattleScene(string room) : IGalleryScene
{
    private const float Frame = 1 / 60f;

    private static readonly string[] Heroes = ["odo", "hulda", "tansy", "ambrose", "nix"];

    /// Places and turns are those of the room: z towards the player, 0 degrees face him.
    protected readonly record struct Fighter(string Name, Vector3 At, float Turn, string Motion, float Time, FigureLook? Look = null);

    private readonly List<FigureView> _figures = [];
    private Transform _ground = null!, _eye = null!;

    protected abstract IReadOnlyList<Fighter> Fighters { get; }

    public void Open(Host host)
    {
        // The battle plane is x and y, with height towards the viewer.
        var ground = new SceneObject("Room");
        _ground = ground.Transform;
        // Turns the room's z to the world's y, and the room's height to the world's negative z,
        // towards the viewer.
        _ground.LocalRotation = Quaternion.LookRotation(Vector3.Up, Vector3.Back);
        ground.Add<RoomView>(view => view.Room = Assets.LoadNow<Room>("figures/rooms/" + room).Result);
        _eye = BattleEye.Open(host, _ground).Transform;
        foreach (var fighter in Fighters) Enter(fighter);
    }

    private void Enter(Fighter fighter)
    {
        var view = Put(fighter.Name, fighter.At, fighter.Turn, Room.FigureSize).Add<FigureView>();
        view.Figure = Assets.LoadNow<Figure>("figures/cast/" + fighter.Name).Result;
        // Names on the Heroes list fight for Ours, the others for Theirs.
        view.Team = Heroes.Contains(fighter.Name) ? Team.Ours : Team.Theirs;
        view.Look = fighter.Look ?? FigureLook.Plain;

        // Loose parts need a while to swing as they would by then.
        var player = view.Player!;
        player.Play(fighter.Motion, fade: 0);
        // A looping motion skips to 40 frames before the moment, while one that plays once is run
        // from its start. The motion must exist in the figure, or this throws.
        if (player.Figure.Find(fighter.Motion)!.Value.Loop) player.Time = fighter.Time - 40 * Frame;
        // Steps by a sixtieth of a second and stops one frame short of Time; Min cuts the last
        // step to fit. For a loop at Time 2 it runs from about 1.33 to 1.98. Point is asked after
        // each step and its answer is dropped.
        for (; player.Time < fighter.Time - Frame; view.Point("feet")) player.Advance(MathF.Min(Frame, fighter.Time - Frame - player.Time));
        _figures.Add(view);
    }

    private SceneObject Put(string name, Vector3 at, float turn, float size)
    {
        var made = new SceneObject(name, _ground);
        // A turn of 0 gives a forward of (0, 0, 1), towards the player. The room's z runs the
        // other way, so both place and direction get their z negated below.
        var forward = Quaternion.Euler(0, turn, 0) * Vector3.Forward;
        made.Transform.LocalPosition = new Vector3(at.X, at.Y, -at.Z);
        made.Transform.LocalRotation = Quaternion.LookRotation(new Vector3(forward.X, forward.Y, -forward.Z));
        made.Transform.LocalScale = Vector3.One * size;
        return made;
    }

    public void Visit(Visitor visitor)
    {
        var picture = visitor.Look();
        visitor.Expect(picture.Colors(new Rect(100, 400, 560, 600)) > 1000, "the room and its figures are drawn");
        visitor.Wait(3);
        visitor.Expect(picture.Difference(visitor.Look(), new Rect(100, 400, 560, 600)) > 0.01f, "the figures move");

        var deck = new Rect(150, 20, 470, 180);
        var at = _eye.LocalPosition;
        // The camera is a child of the room, so this shifts it 12 units to the room's right.
        _eye.LocalPosition += new Vector3(12, 0, 0);
        visitor.Expect(picture.Difference(visitor.Look(), deck) > 0.02f, "the room shakes with the camera");
        visitor.Wait(12);
        _eye.LocalPosition = at;
        visitor.Expect(picture.Difference(visitor.Look(), deck) < 0.05f, "the room is back in its place");
    }
}
