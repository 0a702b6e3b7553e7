/*
 * Keeps one save game in memory and mirrors it to a protobuf file in the game's current folder.
 * Load must come first: it reads the file or starts a fresh message, fills in what is missing and
 * writes the result back at once. Later calls get the same held object, so changes made to it
 * reach the disk with the next Save or SaveAtTheEnd, which share Write and differ only in how a
 * failure is reported. The held object belongs to one folder and is dropped when Path notices
 * another.
 */
using Google.Protobuf;
using Proto;

namespace Game.App;

/// The held save game and its file.
public static class SaveGameWrapper
{
    public const int CurrentVersion = 1, CurrentLoginVersion = 1;
    private const string FileName = "save.bin";

    private static SaveGame? _saveData;
    private static string? _folder;
    private static string _path = "";

    public static long LastSaveLocalTime { get; private set; }

    /// Follows the game's folder, so that tests can have one each.
    public static string Path
    {
        get
        {
            // The folder starts as null, so the first read fills the path too. A folder change
            // also forgets unsaved changes and the last save time.
            if (_folder != GameFiles.Folder) (_folder, _path, _saveData, LastSaveLocalTime) = (GameFiles.Folder, GameFiles.PathOf(FileName), null, 0);
            return _path;
        }
    }

    public static SaveGame Load(long now)
    {
        // Must precede the check below, since reading Path is what drops a save game held for
        // another folder.
        string path = Path;
        if (_saveData is not null) return _saveData;
        var read = new SaveGame();
        try
        {
            // A missing file is no fault and leaves an empty message. Malformed content is caught
            // below as well, because protobuf's parsing exception derives from IOException.
            if (File.Exists(path)) read.MergeFrom(File.ReadAllBytes(path));
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            // What can't be read is kept for whoever can, and the game starts with a fresh one.
            Report($"Unable to load save game: {error.Message}");
            SetAside(path);
            // MergeFrom may have filled some fields before it failed, so the half-read message is
            // discarded.
            read = new SaveGame();
        }
        // Has to be held before Save, which writes the field and does nothing while it is null.
        _saveData = read;
        SetDefaults(read);
        Save(now);
        return read;
    }

    /// The save game is read before there are dialogs.
    private static void Report(string fault)
    {
        ErrorBroker.SilentClientError(ErrorBroker.ClientErrorCode.FileSystemError, fault);
        Shell.Instance?.AddDelayedAction(() => LoginDialogs.BringForward(ErrorBroker.ReportClientError(ErrorBroker.ClientErrorCode.FileSystemError, fault)));
    }

    private static void SetAside(string path)
    {
        try { File.Move(path, path + ".damaged", overwrite: true); }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            // A fresh one would overwrite it.
            throw ErrorBroker.FatalClientError(ErrorBroker.ClientErrorCode.FileSystemError, $"The damaged save game could not be set aside: {error.Message}");
        }
    }

    /// <summary>
    /// Runs on old and fresh save games alike, so most steps touch only what is absent or still
    /// zero; EnablePickUpHeroes is forced on at each load.
    /// </summary>
    private static void SetDefaults(SaveGame save)
    {
        var dev = save.Dev ??= new SaveGame.Types.DevOptions { DebugLoggerEnabled = true };
        dev.EnablePickUpHeroes = true;
        // The length check matters because Contains is true for an empty text and would clear
        // every host.
        if (Settings.DevelopmentServerDomain.Length > 0 && dev.ServerHost.Contains(Settings.DevelopmentServerDomain)) dev.ServerHost = "";
        if (dev.LoginInfoVersion == 0) (dev.ServerHost, dev.OrrishAppId, dev.LoginInfoVersion) = ("", "", CurrentLoginVersion);
        if (dev.ServerInCloudOverride == Dev.Types.ServerInCloudOverride.CloudOverrideInvalid) dev.ServerInCloudOverride = Dev.Types.ServerInCloudOverride.CloudOverrideDefault;
        dev.LevelBrowser ??= new();
        dev.Login ??= new();
        save.Options ??= new();
        save.Onboarding ??= new();
        save.Analytics ??= new();
        save.ShopUi ??= new();
        // Zero is protobuf's value for a field never set. Once the version is stored, a later
        // change to the transport option survives loading.
        if (save.Version == 0)
        {
            save.Version = CurrentVersion;
            save.Options.UseMultiPlayerTcpTransport = true;
        }
        save.PlayTime ??= new() { ResetAtTime = NextMidnight() };
        save.HomeBase ??= new();
    }

    /// Unix seconds.
    public static long NextMidnight() => new DateTimeOffset(DateTime.Today.AddHours(24)).ToUnixTimeSeconds();

    public static void Save(long now)
    {
        if (Write(now) is { } fault) throw ErrorBroker.FatalClientError(ErrorBroker.ClientErrorCode.FileSystemError, fault);
    }

    /// When the game ends or starts anew, nobody is there to be told: the held save game stays, and the next save tries again.
    public static void SaveAtTheEnd(long now)
    {
        if (Write(now) is { } fault) ErrorBroker.SilentClientError(ErrorBroker.ClientErrorCode.FileSystemError, fault);
    }

    /// Answers what went wrong.
    private static string? Write(long now)
    {
        if (_saveData is null) return null;
        _saveData.LastGameCfgBytes = ByteString.Empty;
        EngineConsole.Info("Started writing save game");
        try { GameFiles.Replace(Path, _saveData.ToByteArray()); }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException) { return $"Unable to write save game: {error.Message}"; }
        EngineConsole.Info("Finished writing save game");
        // A time of zero or less still writes the file but leaves the last save time alone.
        if (now > 0) LastSaveLocalTime = now;
        return null;
    }

    /// For developers: readable, beside the save game.
    public static void WriteToJson()
    {
        if (_saveData is null) return;
        string path = GameFiles.PathOf("savegame_dump.json");
        EngineConsole.Info($"Dumping save game to {path}");
        File.WriteAllText(path, JsonFormatter.Default.Format(_saveData));
    }
}
