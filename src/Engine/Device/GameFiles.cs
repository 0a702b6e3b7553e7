namespace Engine;

/// The game's own folder on this device.
public static class GameFiles
{
    private static string? _folder, _kept;

    /// Tests and second players set another one.
    public static string Folder
    {
        get => _folder ??= Find();
        set => _folder = Directory.CreateDirectory(value).FullName;
    }

    /// For what can be made anew from the content, but not at once. Tests share one, so that each doesn't make it again.
    public static string Kept
    {
        get => _kept ?? PathOf("baked");
        set => _kept = value;
    }

    private static string Find()
    {
        string home = Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData, Environment.SpecialFolderOption.DoNotVerify);
        try
        {
            if (home.Length > 0) return Directory.CreateDirectory(Path.Combine(home, "Tolvenark")).FullName;
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException) { EngineConsole.Error(error, "The game's folder"); }
        EngineConsole.Warning("This player has no folder to keep files in: what the game saves now is gone later.");
        return Directory.CreateTempSubdirectory("Tolvenark-").FullName;
    }

    public static string PathOf(string name) => Path.Combine(Folder, name);

    /// Replaces a file as a whole: whoever reads it, even after a crash or a full disk, finds the old content or the new.
    /// `isPrivate` keeps other users of the machine out; `keepLast` names where the old content stays.
    public static void Replace(string path, ReadOnlySpan<byte> content, bool isPrivate = false, string? keepLast = null)
    {
        string next = path + ".tmp";
        var options = new FileStreamOptions { Mode = FileMode.Create, Access = FileAccess.Write, Options = FileOptions.None };
        if (isPrivate && !OperatingSystem.IsWindows()) options.UnixCreateMode = UnixFileMode.UserRead | UnixFileMode.UserWrite;
        if (isPrivate) File.Delete(next);      // an older one might be open to all
        using (var file = new FileStream(next, options))
        {
            file.Write(content);
            file.Flush(flushToDisk: true);
        }
        if (keepLast is not null && File.Exists(path)) File.Replace(next, path, keepLast);
        else File.Move(next, path, overwrite: true);
    }
}
