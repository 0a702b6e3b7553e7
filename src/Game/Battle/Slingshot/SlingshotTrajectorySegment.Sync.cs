/*
 * Sends a segment from server to client as a flat run of values without names or lengths.
 * Serialize and Deserialize must therefore agree on order, type and condition for each value. The
 * trajectory type goes ahead of the part that depends on it, so the reader knows whether loop
 * values or the two functions come next. The two collision flags are not sent and stay false in
 * the copy that is read.
 */
namespace Game.Battle;

public sealed partial class SlingshotTrajectorySegment
{
    /// What the hero may hit stays with the server.
    public void Serialize(TypedBinaryWriter writer, VfxSyncingComponent vfxSyncing)
    {
        _start.Serialize(writer);
        _end.Serialize(writer);
        writer.WriteFloat(_startDistance);
        writer.WriteFloat(_endDistance);
        writer.WriteFloat(_initialTimeDelay);
        writer.WriteFloat(_finalTimeDelay);
        writer.WriteBool(_expectedFinalSegment);
        _pose.Serialize(writer);
        writer.WriteBool(_showCharacter);
        vfxSyncing.Serialize(_effect, writer);
        writer.WriteBool(_showElevationAngle);
        writer.WriteInt((int)_trajectoryType);
        // One group is written, and the other keeps its defaults in the copy. A new trajectory
        // type needs its own branch here and in Deserialize.
        if (IsLoop)
        {
            // An offset, so it uses the relative pair of calls, while the nodes use the absolute
            // pair for their places; the reader has to match.
            writer.WriteVector2RelPos(_loopDistance);
            writer.WriteFloat(_loopHeight);
            writer.WriteFloat(_speedAtLoopBottom);
            writer.WriteFloat(_speedAtLoopTop);
        }
        else
        {
            _speedFunction.Serialize(writer);
            _altitudeFunction.Serialize(writer);
        }
        writer.WriteFloat(_speedMultiplier);
        writer.WriteUInt((uint)_tags);
    }

    public static SlingshotTrajectorySegment Deserialize(TypedBinaryReader reader, NetworkBehaviour resolver, VfxSyncingComponent vfxSyncing)
    {
        // An object initializer runs its assignments from top to bottom, so the order of these
        // lines is the order of reading. Sorting them differently would put values into the wrong
        // fields.
        var made = new SlingshotTrajectorySegment
        {
            _start = Node.Deserialize(reader, resolver),
            _end = Node.Deserialize(reader, resolver),
            _startDistance = reader.ReadFloat(),
            _endDistance = reader.ReadFloat(),
            _initialTimeDelay = reader.ReadFloat(),
            _finalTimeDelay = reader.ReadFloat(),
            _expectedFinalSegment = reader.ReadBool(),
            _pose = AnimationId.Deserialize(reader),
            _showCharacter = reader.ReadBool(),
            _effect = vfxSyncing.Deserialize(reader),
            _showElevationAngle = reader.ReadBool(),
            _trajectoryType = (TrajectoryType)reader.ReadInt(),
        };
        if (made._trajectoryType == TrajectoryType.LoopTheLoop)
        {
            made._loopDistance = reader.ReadVector2RelPos();
            made._loopHeight = reader.ReadFloat();
            made._speedAtLoopBottom = reader.ReadFloat();
            made._speedAtLoopTop = reader.ReadFloat();
        }
        else if (made._trajectoryType == TrajectoryType.SpeedAltitudeFunctions)
        {
            made._speedFunction = SingleVariableFunctionExtensions.Deserialize(reader);
            made._altitudeFunction = SingleVariableFunctionExtensions.Deserialize(reader);
        }
        // Follows both groups, so it is read correctly if the branch above took in just what was
        // written for its type.
        made._speedMultiplier = reader.ReadFloat();
        made._tags = (TrajectoryTags)reader.ReadUInt();
        return made;
    }
}
