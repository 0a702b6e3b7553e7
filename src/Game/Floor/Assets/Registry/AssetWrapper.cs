/*
 * Pairs one protobuf record with the header and id found in it, so that code can treat records of
 * different kinds through one untyped interface. A wrapper is made empty by its parameterless
 * constructor and is usable only after Init. Init fills the fields and then calls OnInit, where
 * derived wrappers read Data to build their look-ups.
 */
using Google.Protobuf;
using Proto.Vantor;

namespace Game.Floor;

/// A game-data record whatever its kind.
public partial interface IAssetWrapper
{
    AssetHeader Header { get; }
    string Guid { get; }
    RawAssetId RawId { get; }
    IMessage RawData { get; }
    string PrintableName { get; }
    string AnalyticsName { get; }
}

/// Holds one record of a set. Derived wrappers build their look-ups in `OnInit`.
public abstract partial class AssetWrapper<T> : IAssetWrapper where T : class, IMessage
{
    private T _data = null!;
    protected StdChannel? _assetLogger;
    private AssetHeader _header = null!;
    private RawAssetId _rawAssetId;

    protected AssetWrapper() { }

    public virtual AssetHeader Header => _header;
    public virtual string Guid => _header.Guid;
    public virtual RawAssetId RawId => _rawAssetId;
    public virtual IMessage RawData => _data;
    public virtual string DebugName => VantorTools.GetAssetDebugName(_header);
    public virtual string PrintableName => VantorTools.GetAssetPrintableName(_header);
    public virtual string AnalyticsName => VantorTools.GetAssetAnalyticsName(_header);

    public T Data => _data;

    public void Init(T data, int generation, StdChannel? assetLogger)
    {
        _data = data;
        // A record without a header ends in an exception here, before OnInit has run.
        _header = VantorTools.FindAssetHeader(data) ??
            throw new InvalidDataException($"A {data.Descriptor.FullName} has no header in its field {VantorTools.VantorHeaderFieldNumber}: {data}");
        _rawAssetId = _header.Id;
        _assetLogger = assetLogger;
        // Comes last, so that overrides find the data, header, id and logger already in place.
        OnInit();
    }

    protected virtual void OnInit() { }
}

public sealed class GenericAssetWrapper<TRaw> : AssetWrapper<TRaw> where TRaw : class, IMessage;
