using System.Buffers.Binary;
using System.Collections.Concurrent;
using System.Net.Sockets;

namespace Game.Battle.Quorvel;

/// One TCP connection: a thread that reads frames, a thread that writes all that waits in one go.
/// A frame is its length in two bytes, high byte first, and the message; two lengths that no message can have are ping and pong.
internal sealed partial class Connection(int id, Socket socket, ConcurrentQueue<Message> receiveQueue)
{
    private const int HeaderSize = 2;
    private const int Front = 2 * HeaderSize;      // kept free in a batch for a ping and a pong
    private const int LastWords = 1000;      // milliseconds for the other side to hang up after our end
    private const int QueueWarningInterval = 10000;      // milliseconds

    public readonly PingTimer PingTimer = new();

    private readonly Lock _lock = new();
    private readonly ManualResetEventSlim _sendPending = new(), _receivingEnded = new();
    private byte[] _waiting = new byte[4096], _leaving = new byte[4096];
    private int _waitingEnd = Front;
    private long _nextWarningAt = Environment.TickCount64 + QueueWarningInterval;
    private volatile bool _isFinishing, _isClosed;

    public bool IsConnected => !_isClosed && !_isFinishing;

    public void Send(ReadOnlySpan<byte> message, bool flush)
    {
        lock (_lock)
        {
            int end = _waitingEnd + HeaderSize + message.Length;
            if (end > _waiting.Length) Array.Resize(ref _waiting, Math.Max(end, _waiting.Length * 2));
            BinaryPrimitives.WriteUInt16BigEndian(_waiting.AsSpan(_waitingEnd), (ushort)message.Length);
            message.CopyTo(_waiting.AsSpan(_waitingEnd + HeaderSize));
            _waitingEnd = end;
        }
        if (flush) Flush();
    }

    public void Flush() => _sendPending.Set();

    /// Hangs up once everything that waits is written. What still arrives is ignored.
    public void Finish()
    {
        _isFinishing = true;
        _sendPending.Set();
    }

    /// Ends the threads at once: their blocked calls fail.
    public void Close()
    {
        _isClosed = true;
        socket.Dispose();
        _sendPending.Set();
    }

    public void ReceiveLoop()
    {
        receiveQueue.Enqueue(new Message(id, EventType.Connected));
        try
        {
            using var stream = new BufferedStream(new NetworkStream(socket), Common.MaxMessageSize);
            while (ReadFrame(stream)) WaitWhileFull();
        }
        catch (Exception error) { Logger.Log($"ReceiveLoop: finished receive function for connectionId={id} reason: {error.Message}"); }
        finally
        {
            _receivingEnded.Set();
            Close();
            receiveQueue.Enqueue(new Message(id, EventType.Disconnected));
        }
    }

    private bool ReadFrame(BufferedStream stream)
    {
        Span<byte> header = stackalloc byte[HeaderSize];
        if (!ReadSafely(stream, header)) return false;
        int size = BinaryPrimitives.ReadUInt16BigEndian(header);
        switch (size)
        {
            case Common.PongMsg:
                PingTimer.OnPongReceived();
                return true;
            case Common.PingMsg:
                PingTimer.QueuePong();
                Flush();
                return true;
            case > Common.MaxMessageSize:
                Logger.LogWarning($"ReadMessageBlocking: possible allocation attack with a header of: {size} bytes.");
                return false;
        }
        var data = size == 0 ? [] : new byte[size];
        if (!ReadSafely(stream, data)) return false;
        if (!_isFinishing) receiveQueue.Enqueue(new Message(id, EventType.Data, data));
        return true;
    }

    /// False once the connection is closed or has failed.
    private static bool ReadSafely(BufferedStream stream, Span<byte> into)
    {
        try { return stream.ReadAtLeast(into, into.Length, throwOnEndOfStream: false) == into.Length; }
        catch (Exception error) when ((error.InnerException ?? error) is SocketException or ObjectDisposedException)
        {
            Logger.Log("ReadSafely Thread stopped. That's okay. ");
        }
        catch (IOException error) { Logger.LogWarning($"ReadSafely failed: {error.Message}"); }
        return false;
    }

    /// Who sends faster than the game asks has to wait, and in the end can't send any more.
    private void WaitWhileFull()
    {
        while (receiveQueue.Count > Common.MessageQueueSizeWarning && !_isClosed)
        {
            if (Environment.TickCount64 >= _nextWarningAt)
            {
                Logger.LogWarning($"ReceiveLoop: messageQueue is getting big({receiveQueue.Count}), try calling GetNextMessage more often. You can call it more than once per frame!");
                _nextWarningAt = Environment.TickCount64 + QueueWarningInterval;
            }
            Thread.Sleep(10);
        }
    }

    public void SendLoop()
    {
        try
        {
            while (true)
            {
                _sendPending.Reset();
                bool isLast = _isFinishing;
                if (_isClosed) return;
                WriteBatch();
                if (isLast) break;
                _sendPending.Wait();
            }
            socket.Shutdown(SocketShutdown.Send);
            _receivingEnded.Wait(LastWords);
        }
        catch (Exception error) when (error is SocketException or ObjectDisposedException) { Logger.Log($"Send: stream.Write exception: {error.Message}"); }
        catch (Exception error) { Logger.Log($"SendLoop Exception: connectionId={id} reason: {error.Message}"); }
        finally { Close(); }
    }

    private void WriteBatch()
    {
        bool sendPing = PingTimer.ShouldSendPing(), sendPong = PingTimer.ShouldSendPong();
        int end;
        lock (_lock)
        {
            end = _waitingEnd;
            (_waiting, _leaving, _waitingEnd) = (_leaving, _waiting, Front);
        }
        int start = Front;
        if (sendPong) BinaryPrimitives.WriteUInt16BigEndian(_leaving.AsSpan(start -= HeaderSize), Common.PongMsg);
        if (sendPing) BinaryPrimitives.WriteUInt16BigEndian(_leaving.AsSpan(start -= HeaderSize), Common.PingMsg);
        while (start < end) start += socket.Send(_leaving, start, end - start, SocketFlags.None);
    }
}
