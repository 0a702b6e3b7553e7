using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;

namespace Engine;

/// Keeps what was made from the content, until the content or the program change: making it anew takes a while.
/// Nobody needs to care for it: what is missing, old or damaged is made again, and what can't be written only costs time.
public sealed class Kept(string name, ulong key)
{
    private const ulong Start = 14695981039346656037;

    private readonly string _name = string.Concat(name.Select(c => char.IsLetterOrDigit(c) ? c : '-'));

    /// The key of something that `maker`'s program makes from these texts.
    public static ulong KeyOf(Type maker, IEnumerable<byte[]> texts) =>
        texts.Aggregate(Hash(Start, maker.Module.ModuleVersionId.ToByteArray()), (key, text) => Hash(key, text));

    public byte[]? Read() => Read<byte>();

    public T[]? Read<T>() where T : unmanaged => Read<T>(GameFiles.Kept) ?? Read<T>(GameFiles.Shipped);

    private T[]? Read<T>(string folder) where T : unmanaged
    {
        string path = Path.Combine(folder, _name);
        if (!File.Exists(path)) return null;
        try
        {
            using var file = File.OpenRead(path);
            long length = file.Length - sizeof(ulong);
            if (length < 0) return null;
            var values = new T[length / Unsafe.SizeOf<T>()];
            var made = MemoryMarshal.AsBytes(values.AsSpan());
            file.ReadExactly(made);
            ulong seal = 0;
            file.ReadExactly(MemoryMarshal.AsBytes(new Span<ulong>(ref seal)));
            return seal == Hash(key, made) ? values : null;
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException) { return null; }
    }

    /// For what is read piece by piece. None where it is smaller than `from` bytes, too.
    public KeptFile? Open(long from) => Open(GameFiles.Kept, from) ?? Open(GameFiles.Shipped, from);

    private KeptFile? Open(string folder, long from)
    {
        string path = Path.Combine(folder, _name);
        if (!File.Exists(path)) return null;
        try
        {
            var file = new KeptFile(File.OpenHandle(path, share: FileShare.ReadWrite | FileShare.Delete));
            if (file.Length >= from && file.IsSealedWith(key)) return file;
            file.Dispose();
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException) { }
        return null;
    }

    public void Write(ReadOnlySpan<byte> made)
    {
        ulong seal = Hash(key, made);
        try
        {
            GameFiles.Replace(Path.Combine(Directory.CreateDirectory(GameFiles.Kept).FullName, _name), made, waitsForDisk: false,
                end: MemoryMarshal.AsBytes(new ReadOnlySpan<ulong>(in seal)));
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException) { }
    }

    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    internal static ulong Hash(ulong hash, ReadOnlySpan<byte> bytes)
    {
        var words = MemoryMarshal.Cast<byte, ulong>(bytes);
        foreach (ulong word in words) hash = (hash ^ word ^ word >> 29) * 1099511628211;
        foreach (byte rest in bytes[(words.Length * sizeof(ulong))..]) hash = (hash ^ rest) * 1099511628211;
        return hash;
    }
}
