namespace Game.Battle;

/// Walks a newcomer into the room, along the path that the room's script has for it. Nothing stops it until it is inside.
public sealed partial class FollowPathAct(CharacterGo character) : ActBase(character, "FollowPath", null)
{
    private PathSequence? _path;                // the server's: a client only moves its legs
    private PathSequence.Trolley _place;

    public override bool IsDone() => IsServer && (_path is null || _path.IsAtEnd(_place));

    public override void Run(ActParameters? runParams)
    {
        base.Run(runParams);
        _character.EnableCollision(false);
        _character.SelectPose(CharacterGo.LogicalPose.Move, 1, false);
        if (!IsServer) return;
        _path = _character.BuildArrivalPath();
        _place = _path?.CreateStartTrolley() ?? PathSequence.Trolley.None;
        Move(0);
    }

    public override void Tick()
    {
        if (!IsDone()) Move(_character.CalculateWalkSpeed() * Dt.Fixed);
    }

    private void Move(float distance)
    {
        if (_path is null) return;
        _path.AdvanceTrolleyOnSegment(_place, distance, true, out _place);
        _path.CalcWorldPosFromTrolley(_place, out var position, out var direction);
        _character.Position = position;
        FaceDirection(direction);
    }

    public override void End()
    {
        _character.EnableCollision(true);
        base.End();
    }
}
