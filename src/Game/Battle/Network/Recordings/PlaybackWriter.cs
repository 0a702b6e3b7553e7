/*
 * Writes a recording as one version byte, a deflate stream of records and, on Close, an
 * uncompressed end marker. The constructor writes the header as the first record, and the append
 * methods add messages after it. Records, flushes and the marker go through Try; after a disk
 * error GiveUp clears the streams, and later calls write nothing.
 */
using System.IO.Compression;
using Google.Protobuf;
using MatchServer.Playback;

namespace Game.Battle;

using Meta = MatchServer.Playback.Meta;

/// Records a battle into a file that can be watched while it grows. The battle goes on where the disk fails.
public sealed class PlaybackWriter
{
    public const byte PlaybackFormatVersion = 2;
    public const int LengthSize = 3;      // bytes before every record

    /// Ends a recording that was closed.
    public static ReadOnlySpan<byte> EOFMarker => [0x28, 0xE2, 0x8C, 0x90, 0xE2, 0x96, 0xA0, 0x5F, 0xE2, 0x96, 0xA0, 0x29];

    private readonly double _playbackStartTime = Clock.Time;
    private readonly string _fileName;
    private FileStream? _playbackStream;
    private DeflateStream? _deflateStream;
    private byte[] _record = new byte[4096];

    public PlaybackWriter(string fileName, Meta meta)
    {
        _fileName = fileName;
        try
        {
            _playbackStream = new FileStream(fileName, FileMode.Create, FileAccess.Write, FileShare.Read);
            _playbackStream.WriteByte(PlaybackFormatVersion);
            // The file must outlive the deflater, because Close writes the marker after disposing
            // of it.
            _deflateStream = new DeflateStream(_playbackStream, new ZLibCompressionOptions { CompressionLevel = 9 }, leaveOpen: true);
        }
        catch (Exception error) when (IsDiskError(error))
        {
            EngineConsole.Warning($"Failed to create file {fileName}: {error.Message}");
            GiveUp();
        }
        // Also runs when the file couldn't be created; Try then skips the write.
        AppendRawToPlaybackRecording(new Header { Meta = meta });
    }

    /// Stamped with the milliseconds of game time since the start.
    public void AppendToPlaybackRecording(Message message)
    {
        // Changes the caller's message: 1.5 seconds after the start it is stamped 1500.
        message.Timestamp = (uint)((Clock.Time - _playbackStartTime) * 1000);
        AppendRawToPlaybackRecording(message);
    }

    /// <summary>
    /// The length goes in front, highest byte first: 70000 becomes 1, 17, 112. PlaybackReaderBase
    /// refuses records above 4 &lt;&lt; 20 bytes, well below what three bytes can express.
    /// </summary>
    public void AppendRawToPlaybackRecording(IMessage message)
    {
        int size = message.CalculateSize();
        if (_record.Length < LengthSize + size) _record = new byte[(LengthSize + size) * 2];
        (_record[0], _record[1], _record[2]) = ((byte)(size >> 16), (byte)(size >> 8), (byte)size);
        message.WriteTo(_record.AsSpan(LengthSize, size));
        Try(() => _deflateStream!.Write(_record, 0, LengthSize + size));
    }

    /// Whoever reads the file now finds everything up to here.
    public void Flush() => Try(() =>
    {
        // The order matters: the deflater first hands what it holds to the file stream, which then
        // passes on its own buffer.
        _deflateStream!.Flush();
        _playbackStream!.Flush();
    });

    public void Close()
    {
        Try(() =>
        {
            // Disposing writes the end of the compressed data, so the marker has to follow it.
            // Being uncompressed, it can be found by PlaybackHttpReader in the raw bytes.
            _deflateStream!.Dispose();
            _playbackStream!.Write(EOFMarker);
            _playbackStream.Flush();
        });
        GiveUp();
    }

    private void Try(Action write)
    {
        if (_playbackStream is null) return;
        try { write(); }
        catch (Exception error) when (IsDiskError(error))
        {
            EngineConsole.Error($"Failed to write to file {_fileName}: {error.Message}");
            GiveUp();
        }
    }

    private void GiveUp()
    {
        try { _playbackStream?.Dispose(); }
        catch (IOException) { }      // told already
        (_playbackStream, _deflateStream) = (null, null);
    }

    private static bool IsDiskError(Exception error) => error is IOException or UnauthorizedAccessException;
}
