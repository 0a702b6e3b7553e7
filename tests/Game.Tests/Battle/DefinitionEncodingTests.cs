/*
 * Sends definitions through TypedBinaryWriter and TypedBinaryReader and compares what arrives with
 * what was sent, including what gets lost on the way. Written runs a write method on a fresh
 * writer and returns a reader over the same bytes, so a test needs no connection.
 */
using Core;
using Game.Battle;

public class DefinitionEncodingTests
{
    private static TypedBinaryReader Written(Action<TypedBinaryWriter> write)
    {
        var writer = new TypedBinaryWriter();
        write(writer);
        return new TypedBinaryReader(writer.ArraySegment);
    }

    [Fact]
    public void A_path_arrives_without_its_power_and_effect()
    {
        var path = new PathDef
        {
            PathPoints = [new() { Coordinate = [1, 2], CanScale = [true, false], SegmentType = PathPointDef.SegmentTypes.HalfCircle, Speed = 300 }],
            PowerCatchArea = new() { CircleRadius = 80 }, PowerDefTriggerAtPoint = 1, Delay = 0.5f, Power = new(), RunningVfx = new("axe"),
        };
        // Power and RunningVfx are set above but arrive as null and unset, so a receiver must not
        // count on them.
        var read = PathDef.Deserialize(Written(path.Serialize));
        Assert.Equal([1, 2], read.PathPoints![0].Coordinate!);
        Assert.Equal([true, false], read.PathPoints[0].CanScale!);
        Assert.Equal((300, PathPointDef.SegmentTypes.HalfCircle), (read.PathPoints[0].Speed, read.PathPoints[0].SegmentType));
        Assert.Equal((80, 1, 0.5f, null, false),
            (read.PowerCatchArea!.CircleRadius, read.PowerDefTriggerAtPoint, read.Delay, read.Power, read.RunningVfx.IsSet));
    }

    /// <summary>
    /// The first integer is taken as the number of points. An absurd one must end in a
    /// NetworkStreamException before anyone tries to make room for it.
    /// </summary>
    [Fact]
    public void A_path_with_an_impossible_number_of_points_is_refused() =>
        Assert.Throws<NetworkStreamException>(() => PathDef.Deserialize(Written(writer => writer.WriteInt(int.MaxValue))));

    [Fact]
    public void Boxes_and_animations_arrive_equal()
    {
        var box = new MsgBox { Text = "Pull!", CharacterScale = 2 };
        var read = new MsgBox();
        read.Read(Written(box.Write));
        // The operator compares the contents, while Equals tells two separate boxes apart.
        // Swapping one for the other changes the result.
        Assert.True(read == box);
        Assert.False(read.Equals(box));

        Assert.Equal(AnimationId.Victory, AnimationId.Deserialize(Written(new AnimationId("Victory").Serialize)));
        // A name that the receiver does not know falls back to Stand instead of failing.
        Assert.Equal(AnimationId.Stand, AnimationId.Deserialize(Written(new AnimationId("Juggle").Serialize)));
    }
}
