using System.Buffers.Binary;
using Core;
using Engine;
using Google.Protobuf;
using Proto.Tiled;

namespace LocalBackend.Maps;

/// Packs the rooms below content/maps into the one file that clients download.
public static class MapPacker
{
    public const string Folder = "maps/";

    public static byte[] Pack(ContentIndex content)
    {
        var index = new MapPackIndex();
        using var maps = new MemoryStream();
        foreach (var address in content.Files.Where(file => file.StartsWith(Folder) && file.EndsWith(".json")).Order(StringComparer.Ordinal))
        {
            var packed = PackMap(content.Find(address)!);
            index.Maps.Add(new MapPackIndex.Types.Entry
            {
                Id = address[Folder.Length..^".json".Length].ToLowerInvariant(), Offset = (uint)maps.Length, Size = (uint)packed.Length,
            });
            maps.Write(packed);
        }

        var packedIndex = CompressionTools.Deflate(index.ToByteArray());
        var header = new byte[12];
        "MPAK"u8.CopyTo(header);
        BinaryPrimitives.WriteUInt32BigEndian(header.AsSpan(4), (uint)Proto.Tiled.Version.Current);
        BinaryPrimitives.WriteUInt32BigEndian(header.AsSpan(8), (uint)packedIndex.Length);
        return [.. header, .. packedIndex, .. maps.ToArray()];
    }

    /// One room, as the pack holds it. Fails with the file and the entry that is wrong.
    public static byte[] PackMap(AssetFile file)
    {
        string name = "content/" + file.Address;
        var text = JsonTools.DeserializeWithErrorParsing<MapText>(file.ReadText(), name) ?? throw new InvalidDataException($"{name} is empty.");
        return CompressionTools.Deflate(new MapWriter(text, name).Write().ToByteArray());
    }
}
