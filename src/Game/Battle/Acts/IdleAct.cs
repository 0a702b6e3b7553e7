/*
 * Lets a character stand, and turn once if it is given something to look at. Run takes the pose
 * and works out a single point from the parameters, then faces it; there is no work per tick.
 */
namespace Game.Battle;

/// A place to look at, from the character or in the world. Zero for none.
public sealed class IdleActParameters : ActParameters
{
    /// <summary>
    /// One shared object with writable fields: a change to it would reach everybody who uses it.
    /// </summary>
    public static readonly IdleActParameters NoneParameters = new();

    public Vector2 Direction, Position;

    public IdleActParameters() => TheType = Type.Idle;
    public IdleActParameters(Vector2 position, Vector2 direction) : this() => (Position, Direction) = (position, direction);

    public override void Pack(TypedBinaryWriter w)
    {
        w.WriteVector2(Direction);
        w.WriteVector2(Position);
    }

    public override void Unpack(TypedBinaryReader r, NetworkBehaviour resolver)
    {
        Direction = r.ReadVector2RelPos();
        Position = r.ReadVector2AbsPos();
    }
}

/// Stands there.
public sealed partial class IdleAct(CharacterGo character) : ActBase(character, "Idle", null)
{
    private Vector2 _turnTowards;
    private bool _doTurn;

    public bool DoTurn => _doTurn;
    /// <summary>
    /// Standing has nothing to finish, so the act is done from the start.
    /// </summary>
    public override bool IsDone() => true;

    public override void Run(ActParameters? runParams)
    {
        base.Run(runParams);
        _character.SelectPose(CharacterGo.LogicalPose.Idle, 1, false);

        _doTurn = runParams is IdleActParameters look && (look.Direction != Vector2.Zero || look.Position != Vector2.Zero);
        if (!_doTurn) return;
        var where = (IdleActParameters)runParams!;
        // A direction wins over a position. From (100, 50), the direction (0, 1) gives the point
        // (100, 51).
        _turnTowards = where.Direction != Vector2.Zero ? _character.Position + where.Direction : where.Position;
        FacePoint(_turnTowards);
    }
}
