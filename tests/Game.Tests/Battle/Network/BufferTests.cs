/*
 * Tests the buffers beneath the battle network: queues, segments, message compression and
 * connection numbers. Most tests compare a buffer with a simple model or a running count, over
 * enough rounds to make it grow, wrap around or run empty.
 */
using Core;
using Game.Battle;

namespace Game.Tests.Battle.Network;

public sealed class BufferTests
{
    [Fact]
    public void A_send_queue_gives_back_what_it_got_in_order()
    {
        var random = new Random(5);
        var (queue, expected) = (new SendQueue(), new Queue<byte[]>());
        for (int i = 0; i < 20000; i++)
        {
            // Pushes and pops take turns at being likelier every 2000 rounds: at 60 percent pushes
            // the queue grows by about 400 messages, at 40 it shrinks again. So both long and
            // empty queues occur.
            if (random.Next(100) < (i / 2000 % 2 == 0 ? 60 : 40))
            {
                var message = new byte[random.Next(50) == 0 ? random.Next(9000) : random.Next(400)];
                random.NextBytes(message);
                queue.PushMsg(message);
                expected.Enqueue(message);
            }
            else
            {
                Assert.Equal(expected.Count > 0, queue.PeekNextMessage(out var next));
                if (expected.TryDequeue(out var message)) Assert.Equal(message, next.ToArray());
                // On an empty queue TryDequeue leaves message null, and PopMessage must then
                // return false.
                Assert.Equal(message is not null, queue.PopMessage());
            }
            queue.Validate();
        }
    }

    /// <summary>
    /// A message of 16381 bytes still fits the first 16384, one byte more does not. The queue then
    /// grows by twice the message: 16384 + 2 * 16382 = 49148, and 16384 + 2 * 40000 = 96384.
    /// </summary>
    [Theory]
    [InlineData(16381, 16384)]      // one byte always stays free
    [InlineData(16382, 49148)]
    [InlineData(40000, 96384)]
    public void A_send_queue_never_looks_empty_when_it_is_full(int messageSize, int capacity)
    {
        var queue = new SendQueue();
        queue.PushMsg(new byte[messageSize]);
        Assert.Equal(capacity, queue.Capacity);
        Assert.True(queue.AnyPendingMessages());
    }

    [Fact]
    public void Segments_keep_their_bytes_while_the_buffer_grows()
    {
        var buffer = new SegmentedBuffer(8, 2);
        // Twenty segments of three bytes outgrow both starting sizes, so earlier segments must
        // survive the growth.
        for (byte i = 0; i < 20; i++) buffer.AddSegment([i, i, i]);
        for (byte i = 0; i < 20; i++) Assert.Equal([i, i, i], buffer.GetSegment(i));
        Assert.Throws<IndexOutOfRangeException>(() => buffer.GetSegment(20));
        buffer.Clear();
        buffer.AddSegment([9]);
        Assert.Equal((0, 1), (buffer.GetSegment(0).Offset, buffer.SegmentCount));
    }

    [Fact]
    public void Messages_inflate_one_by_one_with_a_common_memory()
    {
        var random = new Random(1);
        using var deflater = new MessageDeflater();
        using var inflater = new MessageInflater();
        int packedBytes = 0;
        for (int i = 0; i < 3000; i++)
        {
            // The division binds tighter than the shift, so every hundredth message has 4096, then
            // 8192, then 16384 bytes as i passes 1000 and 2000.
            var message = new byte[i % 100 == 0 ? 4096 << i / 1000 : random.Next(1, 300)];
            // Every third message is noise, which hardly shrinks; the others are all zeros.
            if (i % 3 == 0) random.NextBytes(message);
            var packed = deflater.Pack(message);
            packedBytes += packed.Count;
            Assert.NotEqual(255, packed[0]);
            // Both sides carry memory from one message to the next, so each must be unpacked once
            // and in the order of packing.
            Assert.Equal(message, inflater.Unpack(packed).ToArray());
        }
        Assert.Throws<NetworkStreamException>(() => inflater.Unpack([6, 6, 6, 6]));
    }

    [Fact]
    public void Connections_of_one_transport_are_equal_by_number()
    {
        Assert.Equal(new ConnectionId<int>(7), (object)new ConnectionId<int>(7));
        Assert.Throws<ArgumentException>(() => new ConnectionId<int>(7).Equals("7"));
    }

    [Fact]
    public void A_byte_queue_keeps_its_order_across_its_end()
    {
        var queue = new ByteQueue();
        var (written, read) = (0, 0);
        var buffer = new byte[1500];
        for (int i = 0; i < 50; i++)
        {
            for (int j = 0; j < buffer.Length; j++) buffer[j] = (byte)written++;
            queue.Enqueue(buffer);
            // The first 40 rounds leave 100 bytes each, so 4000 stay queued while the later rounds
            // put in as much as they take out.
            int count = queue.Dequeue(buffer.AsSpan(0, i < 40 ? 1400 : 1500));
            for (int j = 0; j < count; j++) Assert.Equal((byte)read++, buffer[j]);
        }
        Assert.Equal(written - read, queue.Length);
        Assert.Equal((byte)(read + 5), queue.PeekOne(5));
    }
}
