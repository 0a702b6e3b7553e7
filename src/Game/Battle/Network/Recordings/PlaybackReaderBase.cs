using System.IO.Compression;
using Google.Protobuf;
using MatchServer.Playback;

namespace Game.Battle;

using Meta = MatchServer.Playback.Meta;

/// Reads a recording, as far as it has arrived, and releases its messages at the pace of the game's clock.
public abstract class PlaybackReaderBase(ClientId clientToWatch)
{
    private const int LargestRecord = 4 << 20;      // bytes; a whole room takes some thousands

    private readonly ByteQueue _decompressedQueue = new();
    private double _startTime = Clock.Time;
    private readonly byte[] _inflated = new byte[4096];
    private ByteQueue? _compressedQueue = new();      // none once the input is finished or refused
    private bool _decompressedQueueClosed;
    private Source? _source;
    private DeflateStream? _inflateStream;
    private byte[] _record = new byte[4096];
    private Header? _header;
    private Message? _nextMessage;      // read, but not yet due

    public ClientId ClientToWatch => clientToWatch < 0 ? 0 : clientToWatch;

    /// What the battle was started with. None until that much has arrived.
    public Meta? GetMeta() => _header?.Meta;

    public void AddIncomingBytes(ReadOnlySpan<byte> data) => _compressedQueue?.Enqueue(data);

    /// No more will be added.
    public void CloseIncoming() => _decompressedQueueClosed = true;

    public virtual void Update()
    {
        if (_inflateStream is null) CheckVersion();
        if (_header is null && HasNextMessage()) _header = ReadNextMessage<Header>();
    }

    public virtual bool Eof() => _compressedQueue is null && _nextMessage is null && !HoldsRecord();

    public bool HasNextMessage()
    {
        while (!HoldsRecord())
        {
            if (_compressedQueue is null || _inflateStream is null) return false;
            if (_decompressedQueue.Length >= PlaybackWriter.LengthSize && NextLength() is > LargestRecord and var length)
            {
                _compressedQueue = null;
                _decompressedQueue.Clear();
                throw new IOException($"a record of {length} bytes");
            }
            if (Inflate()) continue;
            if (_source!.RanDry && !_decompressedQueueClosed) return false;
            _compressedQueue = null;      // what stands after the end is no record
        }
        if (NextLength() > 0) return true;
        _compressedQueue = null;      // nobody writes an empty record, and a damaged file may be full of them
        _decompressedQueue.Clear();
        return false;
    }

    public M ReadNextMessage<M>() where M : IMessage<M>, new()
    {
        if (!HoldsRecord()) throw new EndOfStreamException("not enough data");
        int size = NextLength();
        if (_record.Length < size) _record = new byte[size * 3 / 2];
        _decompressedQueue.Clear(PlaybackWriter.LengthSize);
        _decompressedQueue.Dequeue(_record.AsSpan(0, size));
        var message = new M();
        message.MergeFrom(_record.AsSpan(0, size));
        return message;
    }

    /// Seconds since its beginning.
    public float Position => (float)(Clock.Time - _startTime);

    /// Seconds; 0 where nobody knows yet.
    public virtual float Duration => 0;

    /// Goes on so many seconds earlier than it would; less than 0 holds it back.
    public void Skip(float seconds) => _startTime -= seconds;

    /// The next message once it is due.
    public Message? GetNextMessage()
    {
        if (_nextMessage is null && HasNextMessage()) _nextMessage = ReadNextMessage<Message>();
        if (_nextMessage is null || (Clock.Time - _startTime) * 1000 <= _nextMessage.Timestamp) return null;
        var due = _nextMessage;
        _nextMessage = null;
        return due;
    }

    private void CheckVersion()
    {
        Span<byte> version = stackalloc byte[1];
        if (_compressedQueue is null) return;
        if (_compressedQueue.Dequeue(version) == 0)
        {
            if (_decompressedQueueClosed) _compressedQueue = null;      // nothing has ever come
            return;
        }
        if (version[0] == PlaybackWriter.PlaybackFormatVersion)
        {
            _source = new Source(_compressedQueue);
            _inflateStream = new DeflateStream(_source, CompressionMode.Decompress);
            return;
        }
        EngineConsole.Error($"PlaybackReaderBase: stream had unexpected version: {version[0]}");
        _compressedQueue = null;
    }

    private bool HoldsRecord() =>
        _decompressedQueue.Length >= PlaybackWriter.LengthSize && _decompressedQueue.Length >= PlaybackWriter.LengthSize + NextLength();

    private int NextLength() => _decompressedQueue.PeekOne(0) << 16 | _decompressedQueue.PeekOne(1) << 8 | _decompressedQueue.PeekOne(2);

    private bool Inflate()
    {
        _source!.RanDry = false;
        try
        {
            int count = _inflateStream!.Read(_inflated);
            _decompressedQueue.Enqueue(_inflated.AsSpan(0, count));
            return count > 0;
        }
        catch (InvalidDataException error)
        {
            _compressedQueue = null;
            throw new IOException($"decompression error: {error.Message}");
        }
    }

    /// Hands the inflater what is there. One that has seen the end of its data asks for no more.
    private sealed class Source(ByteQueue queue) : Stream
    {
        public bool RanDry;

        public override int Read(byte[] buffer, int offset, int count) => Read(buffer.AsSpan(offset, count));

        public override int Read(Span<byte> buffer)
        {
            int count = queue.Dequeue(buffer);
            RanDry |= count == 0;
            return count;
        }

        public override bool CanRead => true;
        public override bool CanSeek => false;
        public override bool CanWrite => false;
        public override long Length => throw new NotSupportedException();
        public override long Position { get => throw new NotSupportedException(); set => throw new NotSupportedException(); }
        public override void Flush() { }
        public override long Seek(long offset, SeekOrigin origin) => throw new NotSupportedException();
        public override void SetLength(long value) => throw new NotSupportedException();
        public override void Write(byte[] buffer, int offset, int count) => throw new NotSupportedException();
    }
}
