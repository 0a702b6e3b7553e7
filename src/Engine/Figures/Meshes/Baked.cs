namespace Engine.Figures;

using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;

/// Keeps meshes in the game's own folder until their texts or the program change: shading them anew takes a while.
internal sealed class Baked
{
    private readonly string _name;
    private readonly ulong _key;

    /// `texts` are all that the meshes are made from.
    public Baked(string name, params ReadOnlySpan<AssetFile> texts)
    {
        _name = string.Concat(name.Select(c => char.IsLetterOrDigit(c) ? c : '-'));
        _key = Hash(14695981039346656037, typeof(Baked).Module.ModuleVersionId.ToByteArray());
        foreach (var text in texts) _key = Hash(_key, text.ReadBytes());
    }

    /// What was kept, or else what `make` makes. Files that can't be read or written only cost time.
    public T Get<T>(Func<BakedReader, T> read, Func<T> make, Action<BakedWriter, T> write)
    {
        string? file = null;
        try
        {
            file = Path.Combine(Directory.CreateDirectory(GameFiles.Kept).FullName, _name);
            var reader = new BakedReader(File.ReadAllBytes(file));
            if (reader.Value<ulong>() == _key && reader.IsWhole) return read(reader);
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException or ArgumentException) { }

        var made = make();
        if (file is null) return made;
        try
        {
            var writer = new BakedWriter();
            writer.Value(_key);
            write(writer, made);
            GameFiles.Replace(file, writer.Finish());
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException) { }
        return made;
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

/// Values as they lie in memory, with a sum of all at the end.
internal sealed class BakedWriter
{
    private readonly MemoryStream _bytes = new();

    public void Value<T>(T value) where T : unmanaged => _bytes.Write(MemoryMarshal.AsBytes(new ReadOnlySpan<T>(in value)));

    public void Values<T>(ReadOnlySpan<T> values) where T : unmanaged
    {
        Value(values.Length);
        _bytes.Write(MemoryMarshal.AsBytes(values));
    }

    public void Mesh(SolidMesh mesh)
    {
        Values<SolidVertex>(mesh.Vertices);
        Values<int>(mesh.Corners);
    }

    public ReadOnlySpan<byte> Finish()
    {
        Value(Baked.Hash(0, _bytes.GetBuffer().AsSpan(0, (int)_bytes.Length)));
        return _bytes.GetBuffer().AsSpan(0, (int)_bytes.Length);
    }
}

internal sealed class BakedReader(byte[] bytes)
{
    private int _at;

    public bool IsWhole => bytes.Length > sizeof(ulong) && MemoryMarshal.Read<ulong>(bytes.AsSpan(^sizeof(ulong)..)) == Baked.Hash(0, bytes.AsSpan(..^sizeof(ulong)));

    public T Value<T>() where T : unmanaged
    {
        var value = MemoryMarshal.Read<T>(bytes.AsSpan(_at));
        _at += Unsafe.SizeOf<T>();
        return value;
    }

    public T[] Values<T>() where T : unmanaged
    {
        int length = Value<int>(), start = _at;
        _at += length * Unsafe.SizeOf<T>();
        return MemoryMarshal.Cast<byte, T>(bytes.AsSpan(start.._at)).ToArray();
    }

    public SolidMesh Mesh() => new(Values<SolidVertex>(), Values<int>());
}
