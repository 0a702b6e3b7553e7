/*
 * Collects a report on the server and sends it to analytics from the client. SyncToClient sends
 * Data as a command; on the client, Unpack reads it and raises the server's flag, while
 * ClientReady raises the client's. Whichever comes second triggers the sending. Each side uses its
 * own _sent to do its part once.
 */
using Game.Floor;
using Google.Protobuf;

namespace Game.Battle;

/// A report of which the server knows one half and the client the other. It goes out once, when both are there.
public partial class ReplicatedAnalyticsEvent<T> where T : class, IMessage<T>, new()
{
    [Flags]
    private enum ReadyDataSources { None = 0, Client = 1, Server = 2, All = 3 }

    public T Data { get; private set; } = new();
    private bool _sent;
    private ReadyDataSources _readyDataSourcesOnClient;

    public void SyncToClient(NetworkBehaviour target, int commandId)
    {
        target.AssertIsServer();
        if (_sent) return;
        _sent = true;
        target.BuildCommand(commandId).WriteProtoObject(Data).Send();
    }

    public static TEvent CreateAndUnpack<TEvent>(TypedBinaryReader reader) where TEvent : ReplicatedAnalyticsEvent<T>, new()
    {
        var made = new TEvent();
        made.Unpack(reader);
        return made;
    }

    public void Unpack(TypedBinaryReader reader)
    {
        ReadFromStream(reader);
        SetServerReadyFlag();
    }

    /// <summary>
    /// Replaces the whole Data object but raises no flag; Unpack does that afterwards.
    /// </summary>
    public void ReadFromStream(TypedBinaryReader reader) => Data = reader.ReadProtoObject<T>();

    public void ClientReady() => SetReady(ReadyDataSources.Client);
    public void SetServerReadyFlag() => SetReady(ReadyDataSources.Server);

    private void SetReady(ReadyDataSources source)
    {
        _readyDataSourcesOnClient |= source;
        // Client 1 and Server 2 together make All, 3. Without an analytics service _sent stays
        // false, so a later call can try again.
        if (_sent || _readyDataSourcesOnClient != ReadyDataSources.All || Rozaru.Analytics.Get() is not { } analytics) return;
        analytics.SendGameEvent(Data);
        _sent = true;
    }
}
