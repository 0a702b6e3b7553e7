using System.Buffers.Binary;
using System.Text;

namespace Engine.Desktop;

/// Where the pictures and samples of an AVI file lie: those of its first film and its first sound.
internal sealed class AviChunks
{
    private const int PlainSamples = 1, SeeFurtherOn = 0xFFFE;      // kinds of sound
    private const int DeepestList = 8;                              // in others; films have four
    private const int SlowestRate = 4000;                           // samples a second: slower ones would fill the memory

    private readonly List<(int At, int Length)> _samples = [];
    private string _kind = "";      // of the stream that is described
    private int _streams, _film = -1, _sound = -1, _soundKind, _rate, _bits;

    public AviChunks(byte[] file) => Walk(file, 0, file.Length, 0);

    public List<(int At, int Length)> Pictures { get; } = [];
    public float PictureTime { get; private set; }      // seconds
    public int Channels { get; private set; }
    public bool HasSound => _sound >= 0;

    private void Walk(byte[] file, int at, int end, int depth)
    {
        while (at + 8 <= end)
        {
            string name = Encoding.ASCII.GetString(file, at, 4);
            int begin = at + 8, length = (int)Math.Min(BinaryPrimitives.ReadUInt32LittleEndian(file.AsSpan(at + 4)), (uint)(end - begin));
            if (name is not ("RIFF" or "LIST")) Take(name, file.AsSpan(begin, length), begin);
            else if (depth < DeepestList) Walk(file, Math.Min(begin + 4, end), begin + length, depth + 1);
            at = begin + length + (length & 1);
        }
    }

    private void Take(string name, ReadOnlySpan<byte> chunk, int at)
    {
        if (name == "strh" && chunk.Length >= 28)
        {
            _kind = Encoding.ASCII.GetString(chunk[..4]);
            if (_kind == "vids" && _film < 0)
                (_film, PictureTime) = (_streams, Int(chunk, 20) / (float)Math.Max(1, Int(chunk, 24)));
            _streams++;
        }
        else if (name == "strf" && _kind == "auds" && _sound < 0 && chunk.Length >= 16)
        {
            (_sound, _soundKind, Channels, _rate, _bits) = (_streams - 1, Short(chunk, 0), Short(chunk, 2), Int(chunk, 4), Short(chunk, 14));
            if (_soundKind == SeeFurtherOn && chunk.Length >= 26) _soundKind = Short(chunk, 24);
        }
        else if (name[2..] is "dc" or "db" && IsOf(name, _film))
        {
            if (chunk.Length > 0) Pictures.Add((at, chunk.Length));
            else if (Pictures.Count > 0) Pictures.Add(Pictures[^1]);      // it stays
        }
        else if (name[2..] == "wb" && IsOf(name, _sound)) _samples.Add((at, chunk.Length));
    }

    private static bool IsOf(string name, int stream) => int.TryParse(name.AsSpan(0, 2), out int number) && number == stream;
    private static int Int(ReadOnlySpan<byte> bytes, int at) => BinaryPrimitives.ReadInt32LittleEndian(bytes[at..]);
    private static ushort Short(ReadOnlySpan<byte> bytes, int at) => BinaryPrimitives.ReadUInt16LittleEndian(bytes[at..]);

    /// At the game's own rate, for so many seconds at most; none where they are packed.
    public short[]? ReadSound(byte[] file, float seconds)
    {
        if (!HasSound || _soundKind != PlainSamples || _bits is not (8 or 16) || Channels is not (1 or 2) || _rate < SlowestRate) return null;
        using var all = new MemoryStream();
        foreach (var (at, length) in _samples) all.Write(file, at, length);
        var bytes = all.ToArray();
        int size = _bits / 8 * Channels, count = bytes.Length / size;
        var samples = new short[(int)(Math.Min(seconds, count / (double)_rate) * SoundClip.Rate) * Channels];
        for (int i = 0; i < samples.Length; i++)
        {
            double place = (double)(i / Channels) * _rate / SoundClip.Rate;
            int before = Math.Min((int)place, count - 1), one = At(before, i % Channels), other = At(Math.Min(before + 1, count - 1), i % Channels);
            samples[i] = (short)(one + (other - one) * (place - before));
        }
        return samples;

        int At(int sample, int channel)
        {
            int at = sample * size + channel * _bits / 8;
            return _bits == 8 ? (bytes[at] - 128) << 8 : BinaryPrimitives.ReadInt16LittleEndian(bytes.AsSpan(at));
        }
    }
}
