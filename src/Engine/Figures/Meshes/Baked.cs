/*
 * Gives back a value from its kept bytes if there are any, and otherwise makes it, writes it out
 * and keeps the result. The bytes don't say what they hold, so `read` must ask for the same types
 * in the same order as `write` put them down.
 */
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;

namespace Engine.Figures;

/// Keeps meshes: shading them anew takes a while. `texts` are all that they are made from.
internal sealed class Baked(string name, params AssetFile[] texts)
{
    private readonly Kept _kept = new(name, Kept.KeyOf(typeof(Baked), texts.Select(text => text.ReadBytes())));

    /// What was kept, or else what `make` makes.
    public T Get<T>(Func<BakedReader, T> read, Func<T> make, Action<BakedWriter, T> write)
    {
        if (_kept.Read() is { } bytes) return read(new BakedReader(bytes));
        var made = make();
        var writer = new BakedWriter();
        write(writer, made);
        _kept.Write(writer.Finish());
        return made;
    }
}

/// Values as they lie in memory.
internal sealed class BakedWriter
{
    private readonly MemoryStream _bytes = new();

    public void Value<T>(T value) where T : unmanaged => _bytes.Write(MemoryMarshal.AsBytes(new ReadOnlySpan<T>(in value)));

    public void Values<T>(ReadOnlySpan<T> values) where T : unmanaged
    {
        // Counts elements, not bytes: three ints take 4 + 12 bytes.
        Value(values.Length);
        _bytes.Write(MemoryMarshal.AsBytes(values));
    }

    public void Mesh(SolidMesh mesh)
    {
        Values<SolidVertex>(mesh.Vertices);
        Values<int>(mesh.Corners);
    }

    /// <summary>
    /// The stream's buffer can be longer than what was written, hence the cut. The span looks into
    /// that buffer, so write nothing more while it is in use.
    /// </summary>
    public ReadOnlySpan<byte> Finish() => _bytes.GetBuffer().AsSpan(0, (int)_bytes.Length);
}

internal sealed class BakedReader(byte[] bytes)
{
    private int _at;

    public T Value<T>() where T : unmanaged
    {
        var value = MemoryMarshal.Read<T>(bytes.AsSpan(_at));
        _at += Unsafe.SizeOf<T>();
        return value;
    }

    public T[] Values<T>() where T : unmanaged
    {
        // `start` must come after the length, since reading that moves `_at` on by 4.
        int length = Value<int>(), start = _at;
        _at += length * Unsafe.SizeOf<T>();
        return MemoryMarshal.Cast<byte, T>(bytes.AsSpan(start.._at)).ToArray();
    }

    public SolidMesh Mesh() => new(Values<SolidVertex>(), Values<int>());
}
