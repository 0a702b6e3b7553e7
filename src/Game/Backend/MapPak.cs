using System.Security.Cryptography;
using Proto.Tiled;

namespace Game.Backend;

/// The one file that holds the maps of all rooms. The backend says which one the game should have.
public sealed partial class MapPak
{
    private const int HeaderLength = 12;

    private static MapPak? _instance;
    private static string? _folder;

    private MapPackIndex? _index;
    private long _mpakLevelDataOffset;
    private byte[]? _mpakDigest;
    private byte[]? _held;      // where the disk doesn't take it
    private string _mapPakUrl = "";
    private string _mpakPath;

    public MapPak(string path) => ReadAndValidatePak(_mpakPath = path);

    /// Follows the game's folder, so that tests can have one each.
    public static MapPak Instance
    {
        get
        {
            if (_instance is null || _folder != GameFiles.Folder) (_folder, _instance) = (GameFiles.Folder, new MapPak(GameFiles.PathOf("all.mpak")));
            return _instance;
        }
    }

    public bool HasPak => _index is not null && _mpakLevelDataOffset > 0 && _mpakDigest is { Length: > 0 };
    public MapPackIndex? Index => _index;
    public byte[]? Digest => _mpakDigest;

    /// Puts a sound file in force. Whatever is wrong with it leaves the old one there.
    public bool ReadAndValidatePak(string path) => ReadAndValidatePak(path, () => File.OpenRead(path));

    private bool ReadAndValidatePak(string path, Func<Stream> open)
    {
        try
        {
            using var file = open();
            var header = new byte[HeaderLength];
            file.ReadAtLeast(header, HeaderLength, throwOnEndOfStream: false);
            if (!header.AsSpan(0, 4).SequenceEqual("MPAK"u8)) throw new InvalidDataException("expected MPAK header");
            uint version = ReadUInt32(header, 4), length = ReadUInt32(header, 8);
            if (version != (uint)Proto.Tiled.Version.Current)
                throw new InvalidDataException($"expected version {(uint)Proto.Tiled.Version.Current} pak (got {version}");
            if (length > file.Length - HeaderLength) throw new EndOfStreamException($"an index of {length} bytes doesn't fit into a file of {file.Length}");

            var packed = new byte[length];
            file.ReadExactly(packed);
            var index = MapPackIndex.Parser.ParseFrom(CompressionTools.Inflate(packed));
            file.Position = 0;
            (_mpakDigest, _index, _mpakLevelDataOffset) = (SHA1.HashData(file), index, HeaderLength + length);
            return true;
        }
        catch (Exception error) when (error is FileNotFoundException or DirectoryNotFoundException) { EngineConsole.Warning($"{path}: {error.Message}"); }
        catch (Exception error) { EngineConsole.Error($"{path}: {error.Message}"); }
        return false;
    }

    /// The map as it is packed; none if there is no such map, or not all of it.
    public byte[]? GetMapData(string mapId)
    {
        mapId = mapId.ToLowerInvariant();
        if (_index?.Maps.FirstOrDefault(map => map.Id == mapId) is not { } entry)
        {
            Log.MapPak?.Log($"unknown map id {mapId}");
            return null;
        }
        long start = _mpakLevelDataOffset + entry.Offset, end = start + entry.Size;
        Log.MapPak?.Log($"reading {entry.Id} from {start}-{end}");
        using Stream file = _held is null ? File.OpenRead(_mpakPath) : new MemoryStream(_held);
        if (end > file.Length)
        {
            Log.MapPak?.Warning($"map {entry.Id} should end at {end}, but the pak has {file.Length} bytes");
            return null;
        }
        file.Position = start;
        var data = new byte[entry.Size];
        file.ReadExactly(data);
        return data;
    }

    /// The backend offers the pack again at the next login.
    public void DevClearPak() => (_index, _mpakLevelDataOffset, _mpakDigest) = (null, 0, []);

    /// Big-endian.
    public static uint ReadUInt32(byte[] bytes, int offset) => System.Buffers.Binary.BinaryPrimitives.ReadUInt32BigEndian(bytes.AsSpan(offset));
}
