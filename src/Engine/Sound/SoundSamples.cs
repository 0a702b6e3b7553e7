using System.Collections.Concurrent;
using System.Runtime.InteropServices;

namespace Engine;

/// What a recipe became. With two channels, left and right take turns.
internal class SoundSamples(short[] values, int channels, int length)
{
    public static readonly SoundSamples None = new([], 1);

    public SoundSamples(short[] values, int channels) : this(values, channels, values.Length / channels) { }

    /// All of them, where they are in memory.
    public short[] Values => values;
    public int Channels => channels;

    /// Of one channel.
    public int Length => length;

    /// Those around a place; none as long as they are being read.
    public virtual SoundPiece? Around(int place) => new(values, 0, length);
}

/// `Count` samples of a sound from its `First` on. One more may follow, for what sounds between the last one and the next piece.
internal readonly record struct SoundPiece(short[] Values, int First, int Count);

/// A song's, read from its kept file while it plays: whole it would fill a dozen megabytes.
internal sealed class SongSamples : SoundSamples
{
    private const int Size = 1 << 16;      // of a piece: a second and a half
    private const int MostPieces = 4;      // one is heard and the next is read, and a second listener may be elsewhere

    // A thread of its own: the pool's are busy while the game loads, and the song would falter.
    private static readonly BlockingCollection<(SongSamples Song, int Piece)> ToRead = [];

    private readonly KeptFile _file;
    private readonly List<(int Piece, short[]? Values)> _pieces = [];      // what was heard last comes last; no values as long as they are read

    static SongSamples() => new Thread(static () =>
    {
        foreach (var (song, piece) in ToRead.GetConsumingEnumerable()) song.Read(piece);
    }) { IsBackground = true, Name = "Songs" }.Start();

    private SongSamples(KeptFile file, int channels) : base([], channels, (int)(file.Length / sizeof(short) / channels))
    {
        _file = file;
        _pieces.Add((0, null));
        Read(0);
    }

    /// None where it is short enough to lie in memory, or wasn't kept.
    public static SongSamples? Open(Kept kept, int channels) =>
        kept.Open(from: 2L * Size * channels * sizeof(short)) is { } file ? new SongSamples(file, channels) : null;

    public override SoundPiece? Around(int place)
    {
        int piece = place / Size;
        lock (_pieces)
        {
            Want((piece + 1) % ((Length + Size - 1) / Size));
            return Want(piece) is { } values ? new(values, piece * Size, values.Length / Channels - 1) : null;
        }
    }

    private short[]? Want(int piece)
    {
        int at = _pieces.FindIndex(known => known.Piece == piece);
        var found = at < 0 ? (piece, null) : _pieces[at];
        if (at >= 0) _pieces.RemoveAt(at);
        else
        {
            if (_pieces.Count == MostPieces) _pieces.RemoveAt(0);
            ToRead.Add((this, piece));
        }
        _pieces.Add(found);
        return found.Values;
    }

    /// With the sample that follows, for those between the two; behind the last one the song begins again.
    private void Read(int piece)
    {
        int first = piece * Size, count = Math.Min(Size, Length - first);
        var values = new short[(count + 1) * Channels];
        bool isLast = first + count == Length;
        try
        {
            _file.Read((long)first * Channels * sizeof(short), MemoryMarshal.AsBytes(values.AsSpan(0, (isLast ? count : count + 1) * Channels)));
            if (isLast) _file.Read(0, MemoryMarshal.AsBytes(values.AsSpan(count * Channels)));
        }
        catch (IOException error) { EngineConsole.Warning($"A song is silent for a while: {error.Message}"); }
        lock (_pieces)
            if (_pieces.FindIndex(known => known.Piece == piece) is >= 0 and var at) _pieces[at] = (piece, values);
    }
}
