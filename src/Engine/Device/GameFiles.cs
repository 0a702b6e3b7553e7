namespace Engine;

/// The game's own folder on this device.
public static class GameFiles
{
    private static string? _folder, _kept;

    /// Where the folder should be, but may not: what the game saves now is gone later, and the player has to hear of it.
    public static string? Missed { get; private set; }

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

    /// The same from whoever published the program.
    public static string Shipped => Path.Combine(AppContext.BaseDirectory, "baked");

    private static string Find()
    {
        string home = Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData, Environment.SpecialFolderOption.DoNotVerify);
        string folder = Path.Combine(home, "Tolvenark");
        try
        {
            if (home.Length > 0) return Directory.CreateDirectory(folder).FullName;
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException) { EngineConsole.Error(error, "The game's folder"); }
        Missed = folder;
        EngineConsole.Warning("This player has no folder to keep files in: what the game saves now is gone later.");
        return Directory.CreateTempSubdirectory("Tolvenark-").FullName;
    }

    public static string PathOf(string name) => Path.Combine(Folder, name);

    /// Replaces a file as a whole: whoever reads it, even after a crash or a full disk, finds the old content or the new.
    /// `isPrivate` keeps other users of the machine out; `keepLast` names where the old content stays; what can be made again needn't wait for the disk.
    /// `end` comes behind the content.
    public static void Replace(string path, ReadOnlySpan<byte> content, bool isPrivate = false, string? keepLast = null, bool waitsForDisk = true,
        ReadOnlySpan<byte> end = default)
    {
        string next = path + ".tmp";
        var options = new FileStreamOptions { Mode = FileMode.Create, Access = FileAccess.Write, Options = FileOptions.None };
        if (isPrivate && !OperatingSystem.IsWindows()) options.UnixCreateMode = UnixFileMode.UserRead | UnixFileMode.UserWrite;
        foreach (string? place in new[] { next, path, keepLast })
            if (Directory.Exists(place)) SetAside(place);
        try
        {
            if (isPrivate) File.Delete(next);      // an older one might be open to all
            using (var file = new FileStream(next, options))
            {
                file.Write(content);
                file.Write(end);
                file.Flush(waitsForDisk);
            }
            Insist(() =>
            {
                if (keepLast is not null && File.Exists(path)) File.Replace(next, path, keepLast);
                else File.Move(next, path, overwrite: true);
            });
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            // On a full disk it would take the room that others need.
            try { File.Delete(next); }
            catch (Exception again) when (again is IOException or UnauthorizedAccessException) { }
            throw;
        }
    }

    /// Windows refuses while somebody looks into a file: a virus scanner, or a backup, for a moment.
    public static void Insist(Action act)
    {
        const int most = 20, pause = 20;      // milliseconds
        for (int tries = 1;; tries++)
            try
            {
                act();
                return;
            }
            catch (Exception error) when (OperatingSystem.IsWindows() && tries < most && error is IOException or UnauthorizedAccessException)
            {
                Thread.Sleep(pause);
            }
    }

    /// What can't be read stays for whoever can, under another name: a file, or a folder in the place of one.
    public static void SetAside(string path)
    {
        string aside = $"{path}.damaged-{DateTime.UtcNow:yyyyMMddHHmmss}";
        for (int i = 2; Path.Exists(aside); i++) aside = $"{path}.damaged-{DateTime.UtcNow:yyyyMMddHHmmss}-{i}";
        if (Directory.Exists(path)) Directory.Move(path, aside);
        else if (File.Exists(path)) File.Move(path, aside);
    }

    /// For whoever goes on all the same: what can't be moved is told, and stays.
    public static void TrySetAside(string path)
    {
        try { SetAside(path); }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException) { EngineConsole.Error(error, path); }
    }

    // Numbers of Windows, Linux and macOS.
    private const int WindowsShared = unchecked((int)0x80070020), WindowsFull = unchecked((int)0x80070070), TryAgain = 11, MacTryAgain = 35, NoSpace = 28,
        OverQuota = 122, MacOverQuota = 69;

    /// Another program has locked it.
    public static bool IsHeld(Exception error) =>
        error is IOException
            && (OperatingSystem.IsWindows() ? error.HResult == WindowsShared : error.HResult == (OperatingSystem.IsMacOS() ? MacTryAgain : TryAgain));

    public static bool IsDiskFull(Exception error) =>
        error is IOException
            && (OperatingSystem.IsWindows()
                ? error.HResult == WindowsFull : error.HResult == NoSpace || error.HResult == (OperatingSystem.IsMacOS() ? MacOverQuota : OverQuota));
}
