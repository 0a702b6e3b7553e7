/*
 * Checks how battle state messages turn into bytes and back. The first tests pack Delta messages,
 * which remember what they last sent, and compare the bytes by hand. The later ones use Squad, a
 * message made up here, whose memory is passed in as a second Squad. Squad.Change alters a sender
 * at random, Walk carries the change through writer and reader, and ToString is the yardstick that
 * tells whether sender, memory and receivers agree.
 */
using Game.Battle;
using Game.Battle.States;

namespace Game.Tests.Battle.Network;

public sealed class StateMessageTests
{
    private static string Bytes(IDeltaMsg message, bool inFull = false)
    {
        var writer = new TypedBinaryWriter();
        message.Pack(writer, inFull);
        return BitConverter.ToString(writer.ArraySegment.ToArray());
    }

    /// <summary>
    /// The first byte is a mask of the fields that follow. A time scale of 1.5 travels as 150
    /// hundredths, zigzagged to 300, which is AC-02 in groups of seven bits. In 0D three bits are
    /// set but only two values follow (06 is 3, 18 is 12), because a bool is told by its bit alone.
    /// </summary>
    [Fact]
    public void Full_messages_have_their_bytes()
    {
        Assert.Equal("01-AC-02", Bytes(new DeltaDirectorState { DesiredGameSpeedTimeScale = 1.5f }, true));
        Assert.Equal("0D-06-18", Bytes(new DeltaDirectorSpawnState { Ready = true, JoinTimer = 3, NumCharacters = 12 }, true));
        Assert.Equal("01-04-69-64-6C-65", Bytes(new DeltaClientGO { ActName = "idle" }, true));
    }

    [Fact]
    public void Updates_carry_only_what_has_changed()
    {
        var act = new DeltaClientGO { ActName = "idle" };
        // Packing an update also remembers it, so the same message packed again leaves only an
        // empty mask.
        Assert.Equal(("01-04-69-64-6C-65", "00"), (Bytes(act), Bytes(act)));

        var camera = new DeltaCameraControllerState { IsLocked = true };
        // Without a writer, Pack only answers whether there is something to send. That differs
        // from the bytes: the bit of a true bool is set in each update, so 01 comes out again even
        // when nothing is new.
        Assert.True(camera.Pack(null, false));
        Assert.Equal(("01", "01"), (Bytes(camera), Bytes(camera)));
        Assert.False(camera.Pack(null, false));
        // Bit 2 joins the bool's bit to make 05, and 32 is 25 tenths zigzagged to 50. Changes are
        // judged after rounding, so 2.53 is still 25 and stays unsent.
        camera.ZoomValue = 2.51f;
        Assert.Equal("05-32", Bytes(camera));
        camera.ZoomValue = 2.53f;      // the same tenth
        Assert.Equal("01", Bytes(camera));
    }

    [Fact]
    public void A_spawn_in_between_leaves_the_updates_alone()
    {
        var sender = new DeltaDirectorState { DesiredGameSpeedTimeScale = 2 };
        // A full message must not touch the memory of the updates. If it did, the next update
        // would be an empty mask and those already listening would miss the value.
        Bytes(sender, inFull: true);
        Assert.Equal("01-90-03", Bytes(sender));
    }

    [Fact]
    public void A_grown_list_sends_its_count_and_the_new_element()
    {
        // The 5 is known on both sides and isn't sent again; 0E is the new 7, zigzagged to 14.
        // Packing also brings the known list up to date.
        var (now, known) = (new Squad { Places = { 5, 7 } }, new Squad { Places = { 5 } });
        var writer = new TypedBinaryWriter();
        now.Pack(writer, known);
        Assert.Equal("06-02-02-0E-00", BitConverter.ToString(writer.ArraySegment.ToArray()));
        Assert.Equal([5, 7], known.Places);
    }

    /// Whatever changes, receiver and memory end where the sender is.
    [Fact]
    public void Every_kind_of_field_follows_its_sender()
    {
        // The fixed seed makes a failing round repeatable. One receiver lives on updates alone,
        // while the late one gets a full message each round.
        var random = new Random(3);
        var (sender, known, receiver, late) = (new Squad(), new Squad(), new Squad(), new Squad());
        for (int i = 0; i < 500; i++)
        {
            sender.Change(random);
            Send(sender, known, receiver);
            Assert.Equal(sender.ToString(), receiver.ToString());
            Assert.Equal(sender.ToString(), known.ToString());
            Assert.False(((IMsg)sender).Pack(null, known));
            // The late squad isn't emptied between rounds, so a full message must also clear what
            // the sender has dropped since.
            Send(sender, null, late);
            Assert.Equal(sender.ToString(), late.ToString());
        }

        static void Send(Squad from, Squad? known, Squad to)
        {
            var writer = new TypedBinaryWriter();
            from.Pack(writer, known);
            var reader = new TypedBinaryReader(writer.ArraySegment);
            to.Unpack(reader);
            // A leftover byte would mean that reader and writer disagree on the layout, even if
            // the values happen to look right.
            Assert.Equal(0, reader.Remaining);
        }
    }

    /// <summary>
    /// The reading squad is fresh: its lists are empty and its Leader is null, so an update has
    /// nothing to build on.
    /// </summary>
    [Theory]
    [InlineData(4, 255, 255, 255, 15)]      // a list of billions
    [InlineData(2, 9, 9)]      // an element beyond the end
    [InlineData(32)]      // a change of what is not there
    public void Impossible_messages_are_refused(params int[] bytes) =>
        Assert.ThrowsAny<Exception>(() => new Squad().Unpack(new TypedBinaryReader(bytes.Select(b => (byte)b).ToArray())));

    /// <summary>
    /// 300 doesn't fit into one byte, so an enumeration cut down to its low byte would come back as
    /// 44.
    /// </summary>
    private enum Mood { Calm, Angry = 300 }

    /// <summary>
    /// A new kind of field needs a line in Walk, in Change and in ToString; without the last, a
    /// difference in it would go unnoticed.
    /// </summary>
    private sealed class Squad : Msg<Squad>
    {
        public bool IsReady;
        public readonly List<int> Places = [];
        public Mood Mood;
        public ClientGO? Leader;
        public IMsg? Order;
        public readonly List<ClientGO?> Members = [];
        public readonly List<IMsg?> Orders = [];
        public readonly float[] Speeds = new float[3];
        public readonly IMsg?[] Gear = new IMsg?[2];

        public override MsgType MsgType => (MsgType)100;

        /// <summary>
        /// The order of the calls fixes which mask bits belong to which field. Moving Places, for
        /// one, would change the bytes expected above.
        /// </summary>
        protected override void Walk(ref MsgFields fields, Squad prev)
        {
            fields.Bool(ref IsReady, ref prev.IsReady);
            fields.List(Places, prev.Places, new IntField());
            fields.Enumeration(ref Mood, ref prev.Mood);
            fields.Message(ref Leader, ref prev.Leader);
            fields.AnyMessage(ref Order, ref prev.Order);
            fields.MessageList(Members, prev.Members);
            fields.AnyMessageList(Orders, prev.Orders);
            fields.Array(Speeds, prev.Speeds, new FloatField());
            fields.AnyMessageArray(Gear, prev.Gear);
        }

        public void Change(Random random)
        {
            switch (random.Next(10))
            {
                case 0: IsReady = !IsReady; break;
                case 1: Places.Add(random.Next(-99, 99)); break;
                // With no places left no case matches, and the round passes without a change.
                // Removing at the front shifts the later elements to other indices.
                case 2 when Places.Count > 0: Places.RemoveAt(0); break;
                case 3: Mood = random.Next(2) == 0 ? Mood.Calm : Mood.Angry; break;
                case 4: Leader = Act(random); break;
                case 5: Order = Any(random); break;
                case 6: Members.Insert(random.Next(Members.Count + 1), Act(random)); break;
                case 7: Orders.Insert(random.Next(Orders.Count + 1), Any(random)); break;
                case 8: Speeds[random.Next(3)] = random.NextSingle(); break;
                case 9: Gear[random.Next(2)] = Any(random); break;
            }
            // Keeps the lists short and makes them shrink in two ways: at six elements Members
            // loses all, while Orders loses its first three and keeps the others in new places.
            if (Members.Count > 5) Members.Clear();
            if (Orders.Count > 5) Orders.RemoveRange(0, 3);
        }

        /// <summary>
        /// With only three names, the new act is often equal to the old one, which tests a replaced
        /// object without a changed value.
        /// </summary>
        private static ClientGO? Act(Random random) => random.Next(3) == 0 ? null : new ClientGO { ActName = $"act {random.Next(3)}" };
        private static IMsg? Any(Random random) => random.Next(2) == 0 ? Act(random) : new DirectorState { DesiredGameSpeedTimeScale = random.Next(3) };

        public override string ToString() => string.Join('|', IsReady, string.Join(',', Places), Mood, Text(Leader), Text(Order),
            string.Join(',', Members.Select(Text)), string.Join(',', Orders.Select(Text)), string.Join(',', Speeds), string.Join(',', Gear.Select(Text)));

        private static string Text(IMsg? message) =>
            message switch { ClientGO act => act.ActName, DirectorState state => $"{state.DesiredGameSpeedTimeScale}", _ => "-" };
    }
}
