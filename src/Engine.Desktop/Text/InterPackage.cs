using System.Reflection;

namespace Engine.Desktop;

/// The package holds plain font files one after another, behind an index of their names, places and lengths.
internal static class InterPackage
{
    public static IEnumerable<byte[]> Read(params string[] wanted)
    {
        using var package = new MemoryStream();
        typeof(InterPackage).Assembly.GetManifestResourceStream("Inter.dll")!.CopyTo(package);
        using var reader = new BinaryReader(Assembly.Load(package.ToArray()).GetManifestResourceStream("!AvaloniaResources")!);
        long data = 4 + reader.ReadInt32();
        reader.ReadInt32();      // version
        var entries = new (string Name, int Offset, int Length)[reader.ReadInt32()];
        for (int i = 0; i < entries.Length; i++) entries[i] = (reader.ReadString(), reader.ReadInt32(), reader.ReadInt32());
        foreach (var name in wanted)
        {
            if (!entries.Any(e => e.Name.EndsWith(name)))
                throw new FileNotFoundException($"The package has no {name}, only {string.Join(", ", entries.Select(e => e.Name))}.");
            var entry = entries.First(e => e.Name.EndsWith(name));
            reader.BaseStream.Position = data + entry.Offset;
            yield return reader.ReadBytes(entry.Length);
        }
    }
}
