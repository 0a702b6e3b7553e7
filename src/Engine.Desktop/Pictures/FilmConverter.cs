using System.ComponentModel;
using System.Diagnostics;

namespace Engine.Desktop;

/// Turns films of other kinds into one that plays here, where the player has the program ffmpeg.
internal static class FilmConverter
{
    private const int Patience = 30_000;      // milliseconds
    private const int MostBytes = 100 << 20;      // a minute or two: longer ones are for a browser
    private const string Size = "scale='min(640,iw)':'min(640,ih)':force_original_aspect_ratio=decrease";

    // Those that hold their film themselves: a playlist could name any file of the player's.
    private const string Kinds = "mov,matroska,ogg,avi,mpeg,mpegts,asf,flv";

    private static readonly Lazy<string?> _program = new(static () =>
        (Environment.GetEnvironmentVariable("PATH") ?? "").Split(Path.PathSeparator).Where(Path.IsPathFullyQualified)
            .Select(static folder => Path.Combine(folder, OperatingSystem.IsWindows() ? "ffmpeg.exe" : "ffmpeg")).FirstOrDefault(File.Exists));

    public static bool IsThere => _program.Value is not null;

    /// An AVI file of JPEG pictures and plain samples.
    public static byte[] Convert(byte[] film, string name)
    {
        if (_program.Value is not { } program) throw new AssetException($"{name} plays only where ffmpeg is installed.");
        try
        {
            string folder = Directory.CreateTempSubdirectory("film-").FullName;
            try { return Convert(program, film, Path.Combine(folder, "film"), Path.Combine(folder, "film.avi"), name); }
            finally { Directory.Delete(folder, recursive: true); }
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException or Win32Exception)
        {
            throw new AssetException($"{name} can't be made ready: {error.Message}");
        }
    }

    private static byte[] Convert(string program, byte[] film, string from, string to, string name)
    {
        File.WriteAllBytes(from, film);
        using var process = Process.Start(new ProcessStartInfo(program,
            ["-v", "error", "-nostdin", "-protocol_whitelist", "file", "-format_whitelist", Kinds, "-i", "file:" + from, "-vf", Size, "-fpsmax", "30",
                "-c:v", "mjpeg", "-q:v", "5", "-pix_fmt", "yuvj420p", "-c:a", "pcm_s16le", "-ac", "2", "-ar", "44100", "-fs", $"{MostBytes}", "file:" + to])
            { RedirectStandardError = true, CreateNoWindow = true })!;
        var trouble = process.StandardError.ReadToEndAsync();
        if (!process.WaitForExit(Patience))
        {
            process.Kill();
            process.WaitForExit();
            throw new AssetException($"{name} takes too long to be made ready.");
        }
        if (process.ExitCode != 0) throw new AssetException($"{name} is no film: {trouble.Result.Trim()}");
        byte[] made = File.ReadAllBytes(to);
        return made.Length < MostBytes ? made : throw new AssetException($"{name} is too long.");
    }
}
