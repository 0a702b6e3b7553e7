/*
 * Checks how MapPak reads a packed map file, using small files that Pack builds byte by byte.
 * xUnit makes a new instance for each test, so each has a temporary file of its own, which Dispose
 * deletes.
 */
using System.Buffers.Binary;
using Core;
using Game.Backend;
using Google.Protobuf;
using Proto.Tiled;

public class MapPakTests : IDisposable
{
    private readonly string _path = Path.GetTempFileName();

    public void Dispose() => File.Delete(_path);

    /// <summary>
    /// The index places the map at offset 1, counted from the end of the index, so the 9 is skipped
    /// and size 3 yields 1, 2, 3. An indexLength of 0 writes the true length.
    /// </summary>
    private static byte[] Pack(uint size = 3, uint version = 2, int indexLength = 0)
    {
        var index = CompressionTools.Deflate(new MapPackIndex { Maps = { new MapPackIndex.Types.Entry { Id = "rooms/crypt", Offset = 1,
            Size = size } } }.ToByteArray());
        var header = new byte[12];
        "MPAK"u8.CopyTo(header);
        BinaryPrimitives.WriteUInt32BigEndian(header.AsSpan(4), version);
        BinaryPrimitives.WriteUInt32BigEndian(header.AsSpan(8), (uint)(indexLength > 0 ? indexLength : index.Length));
        return [.. header, .. index, 9, 1, 2, 3];
    }

    [Fact]
    public void A_map_is_found_whatever_the_case_of_its_name()
    {
        File.WriteAllBytes(_path, Pack());
        var pak = new MapPak(_path);
        Assert.True(pak.HasPak);
        Assert.Equal(20, pak.Digest!.Length);
        Assert.Equal([1, 2, 3], pak.GetMapData("Rooms/Crypt")!);
        Assert.Null(pak.GetMapData("rooms/cellar"));
    }

    [Fact]
    public void An_unsound_file_leaves_the_old_pack_in_force()
    {
        File.WriteAllBytes(_path, Pack());
        var pak = new MapPak(_path);
        string other = _path + ".new";
        // In turn: an unknown version, an index longer than the file, a header cut at 8 of its 12
        // bytes, and no header at all. Each must give false, not an exception.
        foreach (var broken in new[] { Pack(version: 3), Pack(indexLength: int.MaxValue), Pack()[..8], "nothing"u8.ToArray() })
        {
            File.WriteAllBytes(other, broken);
            Assert.False(pak.ReadAndValidatePak(other));
            Assert.NotNull(pak.GetMapData("rooms/crypt"));
        }
        File.Delete(other);
        Assert.False(pak.ReadAndValidatePak(other));
    }

    [Fact]
    public void A_map_that_claims_more_than_there_is_can_not_be_had()
    {
        File.WriteAllBytes(_path, Pack(size: uint.MaxValue));
        Assert.Null(new MapPak(_path).GetMapData("rooms/crypt"));
    }
}
