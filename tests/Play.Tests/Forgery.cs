/*
 * Damages a serialized protobuf message at random, knowing only the wire format. Of applies Change
 * several times; Change lists the fields with Read, picks one and drops it, gives it another
 * number, or goes down into it.
 */
using Google.Protobuf;

namespace Play.Tests;

/// Makes a reply lack things, or say odd ones, without knowing what it is: fields go or change at any depth.
internal static class Forgery
{
    /// <summary>
    /// Varints are written as 64 bits, so -1 stands here with all of them set.
    /// </summary>
    private static readonly ulong[] OddNumbers = [0, 1, 2, 255, int.MaxValue, unchecked((ulong)-1L), long.MaxValue, 0x8000_0000];

    public static byte[] Of(ReadOnlySpan<byte> message, Random random, int changes)
    {
        byte[] forged = message.ToArray();
        // Change gives null when no field can be read, for example once all are gone; the bytes
        // then stay as they were.
        for (int i = 0; i < changes; i++) forged = Change(forged, random) ?? forged;
        return forged;
    }

    /// None for what is no message.
    private static byte[]? Change(byte[] message, Random random)
    {
        if (Read(message) is not { Count: > 0 } fields) return null;
        var (start, content, end, tag) = fields[random.Next(fields.Count)];
        bool isNested = WireFormat.GetTagWireType(tag) == WireFormat.WireType.LengthDelimited;
        // Goes down in three of four cases. Text or other bytes that do not parse as a message
        // give null, and the field is then dropped below.
        if (isNested && random.Next(4) > 0 && Change(message[content..end], random) is { } inner) return Replace(tag, inner);
        // Half of the chosen varints get an odd number; the rest, and fixed-width fields, are
        // dropped.
        if (!isNested && random.Next(2) == 0 && WireFormat.GetTagWireType(tag) == WireFormat.WireType.Varint) return Replace(tag, null);
        return [.. message[..start], .. message[end..]];

        byte[] Replace(uint tag, byte[]? inner)
        {
            using var stream = new MemoryStream();
            using (var output = new CodedOutputStream(stream, leaveOpen: true))
            {
                output.WriteTag(tag);
                // WriteBytes writes the new length too, so the enclosing message stays readable.
                if (inner is not null) output.WriteBytes(ByteString.CopyFrom(inner));
                else output.WriteUInt64(OddNumbers[random.Next(OddNumbers.Length)]);
            }
            return [.. message[..start], .. stream.ToArray(), .. message[end..]];
        }
    }

    private static List<(int Start, int Content, int End, uint Tag)>? Read(byte[] message)
    {
        var fields = new List<(int, int, int, uint)>();
        var input = new CodedInputStream(message);
        try
        {
            while (!input.IsAtEnd)
            {
                // A tag byte, a length byte and three bytes of content give start 0, content 2 and
                // end 5. Without a length, content equals end.
                int start = (int)input.Position;
                uint tag = input.ReadTag();
                int length = 0;
                if (WireFormat.GetTagWireType(tag) == WireFormat.WireType.LengthDelimited) length = input.ReadBytes().Length;
                else input.SkipLastField();
                int end = (int)input.Position;
                fields.Add((start, end - length, end, tag));
            }
            return fields;
        }
        catch (InvalidProtocolBufferException) { return null; }
    }
}
