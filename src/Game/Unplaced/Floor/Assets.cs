/*
 * Supplies small members of many asset classes: address checks, validity flags, lookups of enum
 * values and records, a comparison of boosts, and the names and ids that are printed or parsed.
 * Many are a single step to another overload or field. AssetSetBase sets the contract for sets of
 * any record type, so that code can work with a set without knowing its wrapper. VantorTools turns
 * URL-safe text into a 64-bit number.
 */
using System.Buffers.Text;
using System.Diagnostics.CodeAnalysis;
using System.Globalization;
using System.Text;
using Proto;
using Proto.Vantor;
using EnumType = Proto.GameData.GameDataEnums.Types.EnumType;

namespace Game.Floor;

public static partial class AssetAddressTools
{
    public static bool DoesAddressExistBlocking(string addr) => Engine.Assets.Has(addr);

    /// <summary>
    /// Answers at once with a finished task, so awaiting it doesn't delay the caller.
    /// </summary>
    public static Task<bool> DoesAddressExistAsync(string addr) => Task.FromResult(Engine.Assets.Has(addr));
}

public partial class AssetId<TWrapper, TRaw>
{
    public bool IsValid => RawAssetId.IsValid;
    public bool IsInvalid => RawAssetId.IsInvalid;
}

public abstract partial class AssetSetBase
{
    protected static readonly List<RawAssetId> EmptyIntList = [];
    protected static readonly List<string> EmptyStringList = [];

    public abstract bool TickChangedAssets(List<RawAssetId> changedGuids);
    public abstract void EnableDiskWatcher(string path);
    public abstract bool GetHeader(RawAssetId id, out AssetHeader? header);
    public abstract bool GetWrapperUntyped(RawAssetId id, out IAssetWrapper? result);
}

public abstract partial class AssetTools
{
    public bool DependsOn(AssetSetBase assetSet) => _dependencies.Contains(assetSet);
}

public abstract partial class AssetWrapper<T>
{
    public string FullDebugPath => _header.Source;
}

public sealed partial class BoostTools
{
    /// <summary>
    /// Two boosts are equal if they are of the same case and BoostIds gives equal results for both.
    /// The ids are compared once the cases agree.
    /// </summary>
    public bool BoostInstancesAreMemberwiseEqual(BoostInstance a, BoostInstance b) => a.BoostCase == b.BoostCase && BoostIds(a) == BoostIds(b);
}

public partial class CustomSystemLocaleSelector
{
    public virtual CultureInfo GetSystemCulture() => CultureInfo.CurrentUICulture;
}

public partial class EnumAssetSet<TEnumTypeId>
{
    public bool GetEnumValueName(TEnumTypeId enumTypeId, EnumRef reference, out string name) => GetEnumValueName(enumTypeId, reference.CurrentValue, out name);

    /// <summary>
    /// Chains three lookups: the enum type's definition, the id behind the value's name, and the
    /// asset mapped to that id. The first that fails ends the chain with false.
    /// </summary>
    public bool GetEnumAssetMapping(TEnumTypeId enumTypeId, string enumValueName, out RawAssetId rawAssetId)
    {
        // Set beforehand, because the chain may stop before the last lookup assigns it.
        rawAssetId = VantorTools.InvalidRawAssetId;
        return GetEnumDefinitionWrapper(enumTypeId, out var definition) && definition.GetEnumValueId(enumValueName, out var id)
            && definition.GetEnumAssetMapping(id, out rawAssetId);
    }
}

public partial struct EnumId
{
    public bool IsInvalid => !IsValid;
}

public static partial class GameDataHelpers
{
    public const int NumFoldersToGameDataBasePath = 2;
}

public sealed partial class GameDataService
{
    /// <summary>
    /// A record that exists but has another wrapper type counts as not found.
    /// </summary>
    public bool GetAssetWrapper<M>(EnumType kind, ulong valueId, [NotNullWhen(true)] out M? result) where M : class, IAssetWrapper
    {
        result = Find(kind, valueId) as M;
        return result is not null;
    }
}

public partial interface IAssetWrapper
{
    string DebugName { get; }
}

public partial class InitTemplateWrapper
{
    public bool Instantiated => _instantiated;
}

public sealed partial class LocalizedKey
{
    // A key stays as it was made, also when the language changes.
    public void ForceUpdate() { }

    public void Reset() { }
}

public partial class LocalizedTextLabel
{
    /// <summary>
    /// Avoids building a string when the whole text lies in one chunk of the builder, which helps
    /// labels that change often.
    /// </summary>
    public void SetNonLocalizedText(StringBuilder value)
    {
        _useAsNonLocalizedText = true;
        // A chunk as long as the builder holds the whole text. If the text is spread over several
        // chunks, none matches and the loop falls through to ToString.
        foreach (var chunk in value.GetChunks())
            if (chunk.Length == value.Length)
            {
                Show(chunk.Span);
                return;
            }
        Text = value.ToString();
    }
}

public sealed partial class MirethalTableMetadata
{
    /// Its entries get fields in `LocalizationEntries`.
    [ReadElsewhere] public bool IsGeneratingConstants;
}

public sealed partial class QuestGroupWrapper
{
    /// 0 for a quest that was given none.
    public int GetTotalizerPoints(ulong questId) => _questPointsById.GetValueOrDefault(questId);
}

public partial struct RawAssetId
{
    public bool IsInvalid => !IsValid;
}

public static partial class VantorTools
{
    /// <summary>
    /// For example, "HeroTrait" and "Brave" give "herotrait.brave". The invariant lowering keeps
    /// the result the same whatever the device's language is.
    /// </summary>
    public static string ConstructFullyQualifiedEnumName(string enumTypeName, string enumValueName) =>
        $"{enumTypeName}.{enumValueName}".ToLowerInvariant();

    /// <summary>
    /// Reads the decoded bytes with the lowest first: "AQI" decodes to the bytes 1 and 2, which
    /// give 1 + 2 * 256 = 513. Characters outside the URL-safe alphabet make the decoder throw a
    /// FormatException.
    /// </summary>
    public static ulong Base64DecodeUrlSafe(string value)
    {
        // Four characters carry three bytes, so 12 characters make at most the 9 bytes that the
        // buffer below holds.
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

public sealed partial class InitTemplateSpawner
{
    /// The next call makes them again.
    public static void Init() => _spawnedWrappers = null;
}
