using System.Buffers.Text;

namespace Game.Floor;

public static partial class VantorTools
{
    public static string ConstructFullyQualifiedEnumName(string enumTypeName, string enumValueName) =>
        $"{enumTypeName}.{enumValueName}".ToLowerInvariant();

    public static ulong Base64DecodeUrlSafe(string value)
    {
        if (value.Length > 12) throw new ArgumentException($"\"{value}\" is too long for an id.", nameof(value));
        Span<byte> bytes = stackalloc byte[9];
        int count = Base64Url.DecodeFromChars(value, bytes);
        ulong id = 0;
        for (int i = 0; i < count; i++) id |= (ulong)bytes[i] << 8 * (i % 8);
        return id;
    }

    public static string GetAssetDebugName(IAssetWrapper wrapper) => GetAssetDebugName(wrapper.Header);
    public static string GetAssetPrintableName(IAssetWrapper wrapper) => GetAssetPrintableName(wrapper.Header);
    public static string GetAssetAnalyticsName(IAssetWrapper wrapper) => GetAssetAnalyticsName(wrapper.Header);
}
