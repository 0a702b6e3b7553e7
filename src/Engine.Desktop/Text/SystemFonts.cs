using SkiaSharp;

namespace Engine.Desktop;

internal sealed record SystemFont(string Id, int Index, Func<byte[]> Read);

/// Finds the font of the system that has a character.
internal sealed class SystemFonts
{
    /// Looked into first, in this order: the system can't be asked on Linux.
    private static readonly string[] Preferred =
        ["NotoSansArabic-Bold", "NotoSansHebrew-Bold", "NotoSansThai-Bold", "NotoSansDevanagari-Bold", "NotoSansCJK-Bold", "NotoSansJP", "ipagp", "ipag",
            "NotoSans-Bold", "DejaVuSans-Bold.", "DroidSansFallback", "DejaVuSans."];

    private List<(string File, SKFont Font, bool IsColored)>? _files;

    public SystemFont? Find(int character, bool asPicture)
    {
        if (!OperatingSystem.IsLinux()) return Ask(character);
        _files ??= List();
        foreach (var (file, font, isColored) in _files)
            if (isColored == asPicture && font.ContainsGlyph(character)) return new SystemFont(file, 0, () => File.ReadAllBytes(file));
        return asPicture ? Find(character, asPicture: false) : _files.Where(f => f.IsColored && f.Font.ContainsGlyph(character))
            .Select(f => new SystemFont(f.File, 0, () => File.ReadAllBytes(f.File))).FirstOrDefault();
    }

    private static SystemFont? Ask(int character)
    {
        if (SKFontManager.Default.MatchCharacter(null, SKFontStyle.Bold, null, character) is not { } typeface) return null;
        using var stream = typeface.OpenStream(out int index);
        return new SystemFont($"{typeface.FamilyName} {typeface.FontStyle.Weight}", index, () =>
        {
            using var again = typeface.OpenStream(out _);
            var bytes = new byte[again.Length];
            again.Read(bytes, bytes.Length);
            return bytes;
        });
    }

    private static List<(string, SKFont, bool)> List()
    {
        var home = Environment.GetFolderPath(Environment.SpecialFolder.UserProfile);
        var data = Environment.GetEnvironmentVariable("XDG_DATA_DIRS")?.Split(':') ?? ["/usr/local/share", "/usr/share"];
        var options = new EnumerationOptions { RecurseSubdirectories = true, IgnoreInaccessible = true };
        return [.. data.Select(folder => Path.Combine(folder, "fonts")).Append(Path.Combine(home, ".local/share/fonts")).Append(Path.Combine(home, ".fonts"))
            .Where(Directory.Exists)
            .SelectMany(folder => Directory.EnumerateFiles(folder, "*", options))
            .Where(file => Path.GetExtension(file) is ".ttf" or ".otf" or ".ttc")
            .OrderBy(Rank).ThenBy(file => file, StringComparer.Ordinal)
            .Select(file => (File: file, Typeface: SKTypeface.FromFile(file)))
            .Where(font => font.Typeface is not null)
            .Select(font => (font.File, new SKFont(font.Typeface), font.File.Contains("Emoji", StringComparison.OrdinalIgnoreCase)))];

        static int Rank(string file)
        {
            int rank = Array.FindIndex(Preferred, name => Path.GetFileName(file).Contains(name, StringComparison.OrdinalIgnoreCase));
            return rank < 0 ? Preferred.Length : rank;
        }
    }
}
