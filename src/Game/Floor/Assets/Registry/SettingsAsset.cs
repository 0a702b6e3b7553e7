/*
 * Keeps hold of a single record across changes of the wrappers around it. The id is taken from the
 * record given at construction and stays fixed, while Reresolve looks for the wrapper that carries
 * it now. Until that has succeeded, there is no data.
 */
using Google.Protobuf;

namespace Game.Floor;

/// The one record of a kind that exists once in a configuration.
public class SettingsAsset<TWrapper, TRaw>
    where TWrapper : AssetWrapper<TRaw>, new()
    where TRaw : class, IMessage, new()
{
    private TWrapper? _currentAsset;
    private readonly AssetId<TWrapper, TRaw> _assetId;

    internal SettingsAsset(TRaw asset) => _assetId = new AssetId<TWrapper, TRaw>(VantorTools.FindAssetHeader(asset)!.Id);

    /// <summary>
    /// Throws while no wrapper is resolved; Wrapper gives null in that case.
    /// </summary>
    public TRaw Data => _currentAsset!.Data;
    public TWrapper? Wrapper => _currentAsset;

    public static implicit operator TRaw(SettingsAsset<TWrapper, TRaw> settings) => settings.Data;

    internal void Reresolve(List<TWrapper> wrappers)
    {
        foreach (var wrapper in wrappers)
        {
            if (VantorTools.FindAssetHeader(wrapper.Data)!.Id != _assetId.RawAssetId) continue;
            _currentAsset = wrapper;
            return;
        }
        // Logged before the field is cleared, because the type name comes from the wrapper held so
        // far.
        EngineConsole.Error($"Settings asset of type {_currentAsset?.Data.Descriptor.FullName} disappeared, looking for asset ID {_assetId}");
        _currentAsset = null;
    }
}

public sealed class GenericSettingsAsset<TRaw> : SettingsAsset<GenericAssetWrapper<TRaw>, TRaw> where TRaw : class, IMessage, new()
{
    internal GenericSettingsAsset(TRaw asset) : base(asset) { }
}
