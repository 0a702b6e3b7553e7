/*
 * Pins down the byte format that client and server share. TypedBinaryWriter puts a type tag before
 * a value and TypedBinaryReader checks it, so the tests compare exact bytes, read values back in
 * the order they were written, and feed the reader mismatched or shortened input. Rounding to
 * steps and the mirrored view of a client are covered too.
 */
using Core;
using Engine;
using Game.Battle;
using MatchServer.Playback;

namespace Game.Tests.Battle.Network;

public sealed class WireFormatTests
{
    /// <summary>
    /// Signed ints are zigzagged before they are cut into groups of seven bits: -1 becomes 1, and
    /// 64 becomes 128, hence 80-01. Unsigned ones go as they are, so 300 is AC-02, and -1 equals
    /// the largest uint. A debug tag is stored low byte first, so its letters appear reversed.
    /// Commands begin with their number as a uint; a login response carries further values only on
    /// success.
    /// </summary>
    public static readonly TheoryData<Action<TypedBinaryWriter>, string> Values = new()
    {
        { w => w.WriteInt(-1), "02-01" },
        { w => w.WriteInt(64), "02-80-01" },
        { w => w.WriteUInt(300), "03-AC-02" },
        { w => w.WriteUInt(uint.MaxValue), "03-FF-FF-FF-FF-0F" },
        { w => w.WriteUInt(-1), "03-FF-FF-FF-FF-0F" },
        { w => w.WriteBool(true), "00-01" },
        { w => w.WriteFloat(1), "06-00-00-80-3F" },
        { w => w.WriteString("abc"), "08-03-61-62-63" },
        { w => w.WriteString(""), "08-00" },
        { w => w.WriteBytes([]), "0B-00" },
        { w => w.WriteObject(null), "15-00" },
        { w => w.WriteDebugTag(TypedBinary.Tag('g', 'm', 'd', 's')), "16-73-64-6D-67" },
        { w => w.PackCmd(new PingCmd(5000, 0)), "03-44-05-88-27-05-00" },
        { w => w.PackCmd(new LoginRespCmd(LoginRespCmd.ErrorCode.AuthFailed)), "03-42-03-01" },
        { w => w.PackCmd(new LoginRespCmd(LoginRespCmd.ErrorCode.Success, 0, true)), "03-42-03-00-03-00-00-01" },
        { w => w.PackCmd(new FinCmd()), "03-43" },
        { w => w.PackCmd(new ObjCmdSpawnHeader((SyncedObjectId)7, ClientId.Nobody, 3)), "03-14-03-07-03-FF-FF-FF-FF-0F-03-03" },
    };

    /// <summary>
    /// The cases hold delegates, which xUnit can't serialize, so they are listed only when the test
    /// runs.
    /// </summary>
    [Theory]
    [MemberData(nameof(Values), DisableDiscoveryEnumeration = true)]
    public void Every_value_has_its_bytes(Action<TypedBinaryWriter> write, string bytes)
    {
        var writer = new TypedBinaryWriter();
        write(writer);
        Assert.Equal(bytes, BitConverter.ToString(writer.ArraySegment.ToArray()));
    }

    [Fact]
    public void What_is_written_is_read_back()
    {
        var writer = new TypedBinaryWriter();
        writer.WriteLong(long.MinValue);
        writer.WriteULong(ulong.MaxValue);
        // Only whole steps travel: 0.35 in tenths is 3.5, rounded to 4 and read as 0.4. The reader
        // has to name the same step as the writer.
        writer.WriteFloat(0.35f, 0.1f);
        // Both are halves and go to the even neighbour, so -1.5 becomes -2 and 2.5 becomes 2.
        writer.WriteVector2(new Vector2(-1.5f, 2.5f), 1);
        writer.WriteRect(new Rect(1, 2, 3, 4));
        writer.WriteRectInt(new RectInt(-1, 2, 3, 4));
        writer.WriteProtoObject(new Broadcast { Payload = Google.Protobuf.ByteString.CopyFrom(1, 2) });
        writer.WriteObject(new Spell { Power = 12 });
        writer.WriteRawBytes([7, 8]);

        var reader = new TypedBinaryReader(writer.ArraySegment);
        Assert.Equal(long.MinValue, reader.ReadLong());
        Assert.Equal(ulong.MaxValue, reader.ReadULong());
        Assert.Equal(0.4f, reader.ReadFloat(0.1f), 0.0001f);
        Assert.Equal(new Vector2(-2, 2), reader.ReadVector2(1));
        Assert.Equal(new Rect(1, 2, 3, 4), reader.ReadRect());
        Assert.Equal(new RectInt(-1, 2, 3, 4), reader.ReadRectInt());
        Assert.Equal([1, 2], reader.ReadProtoObject<Broadcast>().Payload.ToByteArray());
        Assert.Equal(12, reader.ReadObject<Spell>()!.Power);
        // Raw bytes carry no length of their own, so the reader must know how many to expect.
        Assert.Equal([7, 8], reader.ReadRawBytes(2));
        Assert.Equal(0, reader.Remaining);
    }

    [Fact]
    public void A_client_that_shows_the_battle_upside_down_speaks_of_the_servers_places()
    {
        // The 100 given to writer and reader is the height to mirror at. A place at 10 is written
        // as 100 - 10 = 90, while a relative 10 only changes its sign.
        var writer = new TypedBinaryWriter(100);
        writer.WriteVector2AbsPos(new Vector2(3, 10));
        writer.WriteVector2RelPos(new Vector2(3, 10));
        writer.WriteFloat(30);

        var server = new TypedBinaryReader(writer.ArraySegment);
        Assert.Equal((new Vector2(3, 90), new Vector2(3, -10), 30), (server.ReadVector2AbsPos(), server.ReadVector2RelPos(), server.ReadFloatAbsAngle()));
        // A reader with the same height undoes the mirroring. The angle was written plainly, so
        // here it is turned from 30 into 360 - 30 = 330.
        var client = new TypedBinaryReader(writer.ArraySegment, 100);
        Assert.Equal((new Vector2(3, 10), new Vector2(3, 10), 330), (client.ReadVector2AbsPos(), client.ReadVector2RelPos(), client.ReadFloatAbsAngle()));
    }

    /// <summary>
    /// Rounding away from zero would give 1, 3 and -1 for 0.5, 2.5 and -0.5. The last two cases
    /// make 2.5 and 3.5 steps of a tenth.
    /// </summary>
    [Theory]
    [InlineData(0.5f, 1, 0)]
    [InlineData(1.5f, 1, 2)]
    [InlineData(2.5f, 1, 2)]
    [InlineData(-0.5f, 1, 0)]
    [InlineData(-1.5f, 1, -2)]
    [InlineData(0.25f, 0.1f, 2)]
    [InlineData(0.35f, 0.1f, 4)]
    public void Halves_round_to_even(float value, float step, long steps) => Assert.Equal(steps, TypedBinary.Quantize(value, step));

    [Fact]
    public void A_reader_out_of_step_says_so()
    {
        var writer = new TypedBinaryWriter();
        writer.WriteFloat(1);
        var error = Assert.Throws<TypedBinaryReader.WrongTypeException>(() => new TypedBinaryReader(writer.ArraySegment).ReadVector2());
        Assert.Equal("Got wrong type, got=Float, expected=Vector2", error.Message);
        // Reset drops the float written before; otherwise the reader would meet that first and
        // fail for another reason.
        writer.Reset();
        writer.WriteDebugTag(1);
        Assert.Throws<DebugTagException>(() => new TypedBinaryReader(writer.ArraySegment).AssertDebugTag(2));
    }

    [Fact]
    public void No_message_claims_more_than_it_holds()
    {
        // The four bytes claim 268435455 bytes where two follow. ReadBytes returns what is there,
        // while a string or a proto object cut short throws.
        Assert.Equal([5, 6], new TypedBinaryReader(new byte[] { 11, 0xFF, 0xFF, 0xFF, 0x7F, 5, 6 }).ReadBytes());
        Assert.Throws<EndOfStreamException>(() => new TypedBinaryReader(new byte[] { 8, 0xFF, 0xFF, 0xFF, 0x7F, 65 }).ReadString());
        Assert.Throws<EndOfStreamException>(() => new TypedBinaryReader(new byte[] { 20, 0xFF, 0xFF, 0xFF, 0x7F, 65 }).ReadProtoObject<Broadcast>());
        // A count is checked against the bytes left before anyone makes room for it: this one
        // claims 134217727 elements with a single byte to come. The next is a zigzagged -1.
        Assert.Throws<NetworkStreamException>(() => new TypedBinaryReader(new byte[] { 2, 0xFE, 0xFF, 0xFF, 0x7F, 65 }).ReadCount());
        Assert.Throws<NetworkStreamException>(() => new TypedBinaryReader(new byte[] { 2, 1 }).ReadCount());
    }

    [Fact]
    public void Only_the_low_half_of_a_pings_times_arrives()
    {
        var writer = new TypedBinaryWriter();
        // 4294967296 is 2 to the 32nd, so just the 12 is left in the lower 32 bits.
        new PingCmd(4294967296 + 12, 0).Pack(writer);
        Assert.Equal(12u, new TypedBinaryReader(writer.ArraySegment).UnpackCmd<PingCmd>().Time1);
    }

    private sealed class Spell : TypedBinary.TypedSerialized
    {
        public int Power;
        /// <summary>
        /// Write and Read must handle the same values in the same order, since the reader finds
        /// them by position.
        /// </summary>
        public void Write(TypedBinaryWriter writer) => writer.WriteInt(Power);
        public void Read(TypedBinaryReader reader) => Power = reader.ReadInt();
    }
}
