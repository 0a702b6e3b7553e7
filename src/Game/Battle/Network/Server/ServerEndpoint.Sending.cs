/*
 * Sends packed messages to clients and copies those for the observer into the recording.
 * `BroadcastData` pushes the bytes into the queue of each uncompressed client and leaves the
 * compressed ones to `QueueCompressed`; `Drain` later empties the queues into the transports.
 * `SendPastQueue` goes to the transport at once, so its message can overtake queued ones. A send
 * that fails for good drops the client, so callers must look at `Transport` again afterwards.
 */
using MatchServer.Playback;
using SendError = Game.Battle.IServerTransport.SendError;

namespace Game.Battle;

using Meta = MatchServer.Playback.Meta;

/// The way out: through each client's queue, or past it for the few messages that must not wait.
public sealed partial class ServerEndpoint
{
    private const int LongestMessage = Game.Battle.Quorvel.Common.MaxMessageSize
        - 100;      // bytes that every transport carries; what can't be compressed grows a little

    /// Sends one message to every client in the mask; the observer's bit adds it to the recording.
    public void BroadcastData(ArraySegment<byte> bytes, uint targetClientsIdMask, bool skipQueue = false)
    {
        if (bytes.Count > LongestMessage)
        {
            Log.NetServer?.Error($"Broadcast: a message of {bytes.Count} bytes is lost; {LongestMessage} is the most");
            return;
        }
        foreach (var client in _clients)
        {
            if ((client.ClientId.Mask() & targetClientsIdMask) == 0) continue;
            if (skipQueue) SendPastQueue(client, bytes);
            else if (client is { Transport: not null, IsCompressed: false }) client.Stream.PushMsg(bytes);      // who comes back hears everything anew
        }
        // The loop passed over the compressed clients; they are served here, one packing for each
        // audience.
        if (!skipQueue) QueueCompressed(bytes, targetClientsIdMask);
        // The recording gets the bytes as they were packed, before any compression, whether or not
        // the queue was skipped.
        if (_playbackWriter is not null && (ClientId.Observer.Mask() & targetClientsIdMask) != 0) Record(bytes);
    }

    private void SendPastQueue<T>(ServerClient client, T cmd) where T : struct, ICmd
    {
        // Overwrites `_sharedWriter`, so whatever was packed there must have been sent or copied
        // before.
        _sharedWriter.Reset();
        _sharedWriter.PackCmd(cmd);
        SendPastQueue(client, _sharedWriter.ArraySegment);
    }

    private void SendPastQueue(ServerClient client, ArraySegment<byte> bytes)
    {
        if (client.Transport is null)
        {
            Log.NetServer?.Warning($"Broadcast: failed to send to disconnected client {client.ConnectionId}/{client.ClientId}");
            return;
        }

        if (client.IsCompressed)
        {
            // Needs a writer of its own: `bytes` often lies in `_sharedWriter`, and resetting that
            // one would spoil the source. The prefix tells the client that this message, unlike
            // its queue, is not compressed.
            _pastQueueWriter.Reset();
            _pastQueueWriter.WriteUntaggedByte(ProjConnectionConfig.NotCompressedPrefix);
            _pastQueueWriter.WriteUntaggedBytes(bytes);
            bytes = _pastQueueWriter.ArraySegment;
        }
        switch (client.Transport.Send(client.ConnectionId!, bytes))
        {
            // Nothing is kept for another try here, unlike in `Drain`: the message is gone.
            case SendError.NoResources:
                Log.NetServer?.Warning($"Broadcast: NoResources sending to client {client.ConnectionId}/{client.ClientId}");
                break;
            case SendError.Error:
                Log.NetServer?.Warning($"Broadcast: failed to send to client {client.ConnectionId}/{client.ClientId}");
                Drop(client);
                break;
        }
    }

    private void Drain(ServerClient client)
    {
        // A message is popped only once the transport has taken it, so one that found no room
        // stays at the head and the order holds. Callers must make sure that there is a transport.
        while (client.Stream.PeekNextMessage(out var message))
            switch (client.Transport!.Send(client.ConnectionId!, message))
            {
                case SendError.Ok:
                    client.Stream.PopMessage();
                    break;
                case SendError.NoResources:      // another try next frame
                    Log.NetServer?.Log($"{client.ClientId} send {message.Count} bytes failed with NoResources");
                    return;
                default:
                    Log.NetServer?.Log($"{client.ClientId} failed to send data");
                    Drop(client);
                    return;
            }
    }

    /// Writes everything that an observer would see into a file.
    public void RecordPlayback(string filename, Meta meta)
    {
        CloseRecordedPlayback();
        // The cookies are emptied in a copy, because the caller's `meta` must keep them.
        var shown = meta.Clone();
        foreach (var player in shown.StartArgs?.Players ?? [])
            player.AuthCookie = Google.Protobuf.ByteString.Empty;      // whoever watches could log in with them
        _playbackWriter = new PlaybackWriter(filename, shown);
    }

    public void CloseRecordedPlayback()
    {
        _playbackWriter?.Close();
        // Null is what stops the recording: `BroadcastData` and `SeenBy` test for it. A second
        // call therefore does nothing.
        _playbackWriter = null;
    }

    /// <summary>
    /// Called only while a recording is open. The bytes are copied because the writer they lie in
    /// is reused for the next message.
    /// </summary>
    private void Record(ArraySegment<byte> bytes) => _playbackWriter!.AppendToPlaybackRecording(
        new Message { Broadcast = new Broadcast { Payload = Google.Protobuf.ByteString.CopyFrom(bytes) } });
}
