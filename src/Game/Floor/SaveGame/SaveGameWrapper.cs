/*
 * Holds the one save game in memory and moves it between there and its file in the game's folder.
 * Load has to come first: it reads the file, or the copy of the previous one, or starts anew, then
 * fills in what is missing and writes the result back at once. Until then Save and WriteToJson do
 * nothing. Path notices when the folder has changed and forgets the held state, so that the next
 * Load reads from the new place. Failures of reading and writing are reported and not thrown,
 * while SaveGameService supplies the time as Unix seconds, or 0 when it has no clock.
 */
using Game.Backend;
using Google.Protobuf;
using Proto;

namespace Game.Floor;

/// The held save game and its file. A disk that takes nothing keeps nobody from playing: the next save tries again.
public static class SaveGameWrapper
{
    /// <summary>
    /// Stamped into a save game whose number is still 0, the protobuf default for a field that was
    /// never set. The code compares with 0 alone, so raising a constant changes nothing for files
    /// that already carry a number.
    /// </summary>
    public const int CurrentVersion = 1, CurrentLoginVersion = 1;
    /// <summary>
    /// The second name is a suffix to the whole path, which makes the copy of the previous file
    /// "save.bin.last".
    /// </summary>
    private const string FileName = "save.bin", Last = ".last";

    /// <summary>
    /// Null until Load has run and again after the folder has changed. Load hands out this very
    /// object, so what callers change in it is what the next Save writes.
    /// </summary>
    private static SaveGame? _saveData;
    /// <summary>
    /// The folder that the path, the save game and the time of the last save belong to. It starts
    /// as null, so that the first read of Path sees a difference and works the path out.
    /// </summary>
    private static string? _folder;
    /// <summary>
    /// Filled in by the getter of Path; read it through there, since the field may still be empty
    /// or belong to the former folder.
    /// </summary>
    private static string _path = "";

    /// <summary>
    /// Unix seconds of the last write that succeeded, including the one that Load makes. It is 0
    /// before that and after a change of folder, and it isn't stored in the file.
    /// </summary>
    public static long LastSaveLocalTime { get; private set; }

    /// Follows the game's folder, so that tests can have one each.
    public static string Path
    {
        // Reading this property can clear the held save game, so code that uses both has to read
        // the path first, as Load does.
        get
        {
            // The four values change together, because a save game kept from the former folder
            // would otherwise be taken for the new folder's and written there.
            if (_folder != GameFiles.Folder) (_folder, _path, _saveData, LastSaveLocalTime) = (GameFiles.Folder, GameFiles.PathOf(FileName), null, 0);
            return _path;
        }
    }

    /// <summary>
    /// Gives the held save game, reading the disk only the first time for a folder. Later calls
    /// return the same object and ignore the time. It doesn't answer null: if neither file can be
    /// used, the game starts with an empty message and its defaults.
    /// </summary>
    public static SaveGame Load(long now)
    {
        // Has to come before the test for a held save game, since the getter drops the one of
        // another folder.
        string path = Path;
        if (_saveData is not null) return _saveData;
        // Each step is tried only if the one before gave null. With a damaged save.bin and a good
        // save.bin.last, the first Read reports and answers null, the second gives the previous
        // state, and no new game is begun.
        _saveData = Read(path) ?? Read(path + Last) ?? new SaveGame();
        SetDefaults(_saveData, now);
        // Writes back at once, so that the defaults, or a state recovered from the copy, are in
        // save.bin even if the game ends before its next save. A failure here is only reported,
        // and the save game is still returned.
        Save(now);
        return _saveData;
    }

    /// What can't be read is kept for whoever can.
    private static SaveGame? Read(string path)
    {
        // No file is the normal case at a first start, so it gives null without a report.
        if (!File.Exists(path)) return null;
        // An empty file is treated as a fault on purpose: zero bytes are a valid protobuf message
        // with nothing set, which would pass for a new game and keep Load from trying the copy.
        // Bytes that don't parse raise InvalidProtocolBufferException, which is an IOException and
        // so meets the filter below.
        try { return File.ReadAllBytes(path) is { Length: > 0 } bytes ? SaveGame.Parser.ParseFrom(bytes) : throw new IOException("There is nothing in it."); }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Report($"Unable to load save game: {error.Message}");
            // Comes before the return because Load goes on to write a save game to the main path,
            // the place where the unreadable file lies.
            GameFiles.TrySetAside(path);
            return null;
        }
    }

    /// The save game is read before there are dialogs.
    private static void Report(string fault)
    {
        // Reported right away without a dialog, so that the fault is recorded even if there is no
        // shell to show one.
        ErrorBroker.SilentClientError(ErrorBroker.ClientErrorCode.FileSystemError, fault);
        // The delayed action runs with the shell's next RunDelayedActions. Without a living shell
        // nothing is queued and the silent report is all there is. If both the file and its copy
        // are unreadable, this happens once for each.
        Shell.Instance?.AddDelayedAction(() => LoginDialogs.BringForward(ErrorBroker.ReportClientError(ErrorBroker.ClientErrorCode.FileSystemError, fault)));
    }

    /// <summary>
    /// Brings any save game, new or old, to a state that other code can use without asking for
    /// null: message fields that were never written are null in protobuf. Most lines only fill
    /// gaps, so that stored choices survive; the exceptions are marked by their conditions.
    /// </summary>
    private static void SetDefaults(SaveGame save, long now)
    {
        // The debug logger is switched on only where there were no developer options at all; a
        // stored choice stays as it is.
        var dev = save.Dev ??= new SaveGame.Types.DevOptions { DebugLoggerEnabled = true };
        // Set at each load from disk, whatever the file says.
        dev.EnablePickUpHeroes = true;
        // The test of the length is needed because every string contains the empty one: with no
        // domain set, any stored server would be forgotten.
        if (Settings.DevelopmentServerDomain.Length > 0 && dev.ServerHost.Contains(Settings.DevelopmentServerDomain)) dev.ServerHost = "";
        // Runs once for a save game. The stored server and app id are cleared while the number is
        // 0, and the stamp keeps later loads from clearing what was chosen since.
        if (dev.LoginInfoVersion == 0) (dev.ServerHost, dev.OrrishAppId, dev.LoginInfoVersion) = ("", "", CurrentLoginVersion);
        // Replaces the value named invalid by the default, so that readers needn't handle it.
        if (dev.ServerInCloudOverride == Dev.Types.ServerInCloudOverride.CloudOverrideInvalid)
            dev.ServerInCloudOverride = Dev.Types.ServerInCloudOverride.CloudOverrideDefault;
        dev.LevelBrowser ??= new();
        dev.Login ??= new();
        // Has to come before the test of the version, which writes into the options.
        save.Options ??= new();
        save.Onboarding ??= new();
        save.Analytics ??= new();
        save.ShopUi ??= new();
        // True for a new save game and for one that never got a number. What stands inside is set
        // once, so a player who changes it later keeps the change.
        if (save.Version == 0)
        {
            save.Version = CurrentVersion;
            save.Options.UseMultiPlayerTcpTransport = true;
        }
        // The time is only used where no play time is stored; a stored one keeps its own moment of
        // reset, even if that has passed.
        save.PlayTime ??= new() { ResetAtTime = NextMidnight(now) };
        save.HomeBase ??= new();
    }

    /// Where the player is. Unix seconds.
    public static long NextMidnight(long now) => NextMidnight(now, TimeZoneInfo.Local);

    /// <summary>
    /// Gives the next local midnight after a moment, with the zone as a parameter so that the
    /// result needn't depend on the machine. For 80000 in a zone two hours ahead, local time is
    /// 00:13:20 on the second day, and the following midnight is 172800 - 7200 = 165600. In UTC the
    /// same moment gives 86400. Exactly at midnight the answer is the midnight a day later.
    /// </summary>
    internal static long NextMidnight(long now, TimeZoneInfo zone)
    {
        // Converts before it cuts off the time, because the local date can differ from the date in
        // UTC. Adding a day to the date, and not 86400 seconds to the moment, keeps it right when
        // a day has 23 or 25 hours.
        var tomorrow = TimeZoneInfo.ConvertTime(DateTimeOffset.FromUnixTimeSeconds(now), zone).Date.AddDays(1);
        // Asks for the offset that holds at that midnight and not now, since the clocks may change
        // in between. The date has no kind of its own, so the constructor accepts the offset of
        // any zone.
        return new DateTimeOffset(tomorrow, zone.GetUtcOffset(tomorrow)).ToUnixTimeSeconds();
    }

    /// <summary>
    /// Writes the held save game to its file and keeps the former file as the copy that Load falls
    /// back on. A failure on disk is reported without a dialog and leaves the state in memory, so
    /// that a later call can write it.
    /// </summary>
    public static void Save(long now)
    {
        // Nothing was loaded, so there is nothing to write; going on would put an empty game in
        // place of a file that nobody has read yet.
        if (_saveData is null) return;
#pragma warning disable CS0612      // older files still have it
        // Emptied before each write, so that bytes which came in with an older file aren't carried
        // on into the new one.
        _saveData.LastGameCfgBytes = ByteString.Empty;
#pragma warning restore CS0612
        EngineConsole.Info("Started writing save game");
        // The message is turned into bytes before Replace is called, so an error in that step
        // comes before the file is touched. The name given as keepLast has to be the one that Load
        // tries second.
        try { GameFiles.Replace(Path, _saveData.ToByteArray(), keepLast: Path + Last); }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            ErrorBroker.SilentClientError(ErrorBroker.ClientErrorCode.FileSystemError, $"Unable to write save game: {error.Message}");
            // Leaves before the time is noted: LastSaveLocalTime goes on telling of the last write
            // that worked.
            return;
        }
        EngineConsole.Info("Finished writing save game");
        // A time of 0 means that the caller had no clock. The file is written all the same, but
        // the last known time isn't overwritten with 0.
        if (now > 0) LastSaveLocalTime = now;
    }

    /// <summary>
    /// Lies in the same folder as the save game and follows it when the folder changes. Load
    /// doesn't read this file.
    /// </summary>
    public static string DumpPath => GameFiles.PathOf("savegame_dump.json");

    /// For developers: readable, beside the save game.
    public static void WriteToJson()
    {
        // Only what Load has brought into memory can be dumped; before that the call does nothing.
        if (_saveData is null) return;
        EngineConsole.Info($"Dumping save game to {DumpPath}");
        // Replaces an earlier dump. There is no catch as in Save, so a failed write reaches the
        // caller.
        File.WriteAllText(DumpPath, JsonFormatter.Default.Format(_saveData));
    }
}
