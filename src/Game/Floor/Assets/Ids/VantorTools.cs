using System.Buffers.Text;
using Google.Protobuf;
using Google.Protobuf.Reflection;
using Proto.Vantor;

namespace Game.Floor;

/// Ids in text form, and the names of records.
public static partial class VantorTools
{
    public const ulong InvalidRawAssetId = 0;
    public const ulong InvalidEnumValueId = 0;
    public const int AssetSuffixLength = 6;
    public const int VantorHeaderFieldNumber = 1;

    /// Eleven characters that may stand in an address.
    public static string Base64EncodeUrlSafe(ulong id)
    {
        Span<byte> bytes = stackalloc byte[8];
        System.Buffers.Binary.BinaryPrimitives.WriteUInt64LittleEndian(bytes, id);
        return Base64Url.EncodeToString(bytes);
    }

    public static string NormalizeEnumName(string name) => name.ToLowerInvariant();

    /// The file name of the record's source without its ending; a name too short to have one stays whole.
    public static string GetAssetDebugName(AssetHeader header)
    {
        string name = header.Source[(header.Source.LastIndexOf('/') + 1)..];
        return name.Length >= AssetSuffixLength ? name[..^AssetSuffixLength] : name;
    }

    /// As its author wrote it: `WoodPile.asset` is wood_pile.
    public static string GetAuthoredName(AssetHeader header, char between = '_') =>
        string.Concat(Path.GetFileNameWithoutExtension(header.Source)
            .Select((letter, i) => char.IsUpper(letter) ? (i > 0 ? $"{between}" : "") + char.ToLowerInvariant(letter) : $"{letter}"));

    public static string GetAssetPrintableName(AssetHeader header) => $"{GetAssetDebugName(header)} [{header.Guid}]";
    public static string GetAssetAnalyticsName(AssetHeader header) => GetAssetDebugName(header);

    /// None where field 1 holds something else or is not set.
    public static AssetHeader? FindAssetHeader(IMessage message)
    {
        var field = message.Descriptor.FindFieldByNumber(VantorHeaderFieldNumber);
        if (field is not { FieldType: FieldType.Message })
            throw new ArgumentException($"{message.Descriptor.FullName} has no header: its field {VantorHeaderFieldNumber} is no message.", nameof(message));
        return field.Accessor.GetValue(message) as AssetHeader;
    }
}
