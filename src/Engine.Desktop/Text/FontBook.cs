using System.Reflection;
using HarfBuzzSharp;
using SkiaSharp;

namespace Engine.Desktop;

/// A font file opened for shaping and for drawing.
internal sealed class FontFile
{
    public readonly SKTypeface Typeface;
    public readonly Font Shaper;
    private readonly SKFont _glyphs;

    public FontFile(byte[] bytes, int index = 0)
    {
        using var data = SKData.CreateCopy(bytes);
        Typeface = SKTypeface.FromData(data, index) ?? throw new InvalidDataException("This is no font.");
        _glyphs = new SKFont(Typeface);
        var pinned = System.Runtime.InteropServices.GCHandle.Alloc(bytes, System.Runtime.InteropServices.GCHandleType.Pinned);
        var blob = new Blob(pinned.AddrOfPinnedObject(), bytes.Length, MemoryMode.ReadOnly, pinned.Free);
        Shaper = new Font(new Face(blob, index));
        Shaper.SetScale(1000, 1000);
        Shaper.SetFunctionsOpenType();
    }

    public bool Has(int character) => _glyphs.ContainsGlyph(character);
}

/// Inter out of its package, so that text measures the same everywhere, and the system's fonts for what it lacks.
internal sealed class FontBook
{
    /// Looked for first, where the system can't be asked.
    private static readonly string[] Preferred = ["NotoSansArabic", "NotoSansHebrew", "NotoSansJP", "ipag", "NotoSansCJK", "NotoColorEmoji", "NotoSans-", "DejaVuSans."];

    private readonly List<FontFile> _fonts = [];
    private readonly Dictionary<int, int> _fallbacks = [];       // character -> font
    private List<string>? _systemFiles;

    public FontBook()
    {
        var inter = ReadInter();
        Add(inter, "Bold");
        Add(inter, "Regular");

        void Add(Dictionary<string, byte[]> files, string weight)
        {
            var name = files.Keys.FirstOrDefault(file => file.Contains($"Inter-{weight}.")) ?? files.Keys.FirstOrDefault(file => file.Contains(weight));
            if (name is not null) _fonts.Add(new FontFile(files[name]));
            else EngineConsole.Warning($"The font Inter {weight} is missing; its neighbour stands in.");
        }
        if (_fonts.Count == 0) throw new FileNotFoundException("The game's font is missing from its package.");
    }

    public FontFile this[int font] => _fonts[font];

    public int Main(FontStyle style) => style.HasFlag(FontStyle.Bold) ? 0 : _fonts.Count > 1 ? 1 : 0;

    /// The font to draw a character with; the main one where none has it.
    public int For(int character, int main)
    {
        if (character < 0x250 || _fonts[main].Has(character)) return main;
        if (_fallbacks.TryGetValue(character, out int known)) return known;
        int found = Search(character) ?? main;
        return _fallbacks[character] = found;
    }

    private int? Search(int character)
    {
        for (int i = 2; i < _fonts.Count; i++)
            if (_fonts[i].Has(character)) return i;

        if (!OperatingSystem.IsLinux() && SKFontManager.Default.MatchCharacter(character) is { } typeface)
        {
            using var stream = typeface.OpenStream(out int index);
            var bytes = new byte[stream.Length];
            stream.Read(bytes, bytes.Length);
            return Open(bytes, index);
        }

        foreach (var file in _systemFiles ??= ListSystemFonts())
        {
            using var there = SKTypeface.FromFile(file);
            using var font = there is null ? null : new SKFont(there);
            if (font?.ContainsGlyph(character) == true) return Open(File.ReadAllBytes(file), 0);
        }
        return null;
    }

    private int? Open(byte[] bytes, int index)
    {
        try { _fonts.Add(new FontFile(bytes, index)); }
        catch (Exception error)
        {
            EngineConsole.Exception(error, "A system font");
            return null;
        }
        return _fonts.Count - 1;
    }

    private static List<string> ListSystemFonts()
    {
        var home = Environment.GetFolderPath(Environment.SpecialFolder.UserProfile);
        var data = Environment.GetEnvironmentVariable("XDG_DATA_DIRS")?.Split(':') ?? ["/usr/local/share", "/usr/share"];
        return [.. data.Select(folder => Path.Combine(folder, "fonts")).Append(Path.Combine(home, ".local/share/fonts")).Append(Path.Combine(home, ".fonts"))
            .Where(Directory.Exists)
            .SelectMany(folder => Directory.EnumerateFiles(folder, "*", new EnumerationOptions { RecurseSubdirectories = true, IgnoreInaccessible = true }))
            .Where(file => Path.GetExtension(file) is ".ttf" or ".otf" or ".ttc")
            .OrderBy(Rank).ThenBy(file => file, StringComparer.Ordinal)];

        static int Rank(string file)
        {
            int rank = Array.FindIndex(Preferred, name => Path.GetFileName(file).Contains(name, StringComparison.OrdinalIgnoreCase));
            return rank < 0 ? Preferred.Length : rank;
        }
    }

    /// The package holds plain font files one after another, behind an index of their names, places and lengths.
    private static Dictionary<string, byte[]> ReadInter()
    {
        using var package = new MemoryStream();
        typeof(FontBook).Assembly.GetManifestResourceStream("Inter.dll")!.CopyTo(package);
        using var reader = new BinaryReader(Assembly.Load(package.ToArray()).GetManifestResourceStream("!AvaloniaResources")!);
        int indexLength = reader.ReadInt32();
        long data = 4 + indexLength;
        reader.ReadInt32();      // version
        var entries = new (string Name, int Offset, int Length)[reader.ReadInt32()];
        for (int i = 0; i < entries.Length; i++) entries[i] = (reader.ReadString(), reader.ReadInt32(), reader.ReadInt32());
        var files = new Dictionary<string, byte[]>();
        foreach (var (name, offset, length) in entries)
        {
            if (!name.EndsWith(".ttf") || !(name.Contains("Bold") || name.Contains("Regular")) || name.Contains("Semi") || name.Contains("Extra")) continue;
            reader.BaseStream.Position = data + offset;
            files[name] = reader.ReadBytes(length);
        }
        return files;
    }
}
