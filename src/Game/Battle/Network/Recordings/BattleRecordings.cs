namespace Game.Battle;

/// The files of the player's matches, to watch them again. Only the latest stay.
public static class BattleRecordings
{
    private const string Folder = "recordings";
    private const int Kept = 20;

    /// Where a match is recorded; none for names that aren't plain, or without room on the disk.
    public static string? Begin(string match)
    {
        if (!IsPlain(match)) return null;
        try
        {
            var folder = Directory.CreateDirectory(GameFiles.PathOf(Folder));
            foreach (var old in folder.GetFiles().OrderByDescending(file => file.LastWriteTimeUtc).Skip(Kept - 1)) old.Delete();
            return Path.Combine(folder.FullName, match);
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            EngineConsole.Warning($"The match isn't recorded: {error.Message}");
            return null;
        }
    }

    /// What the backend, too, calls the recording of a match. Empty for names that aren't plain.
    public static string NameOf(string match) => IsPlain(match) ? $"{Folder}/{match}" : "";

    /// Those of matches lie in the game's own folder; others are files as they are named.
    public static string Find(string name) => name.Length > 0 && name == NameOf(Path.GetFileName(name)) ? GameFiles.PathOf(name) : name;

    private static bool IsPlain(string match) => match.Length > 0 && match.All(char.IsAsciiLetterOrDigit);
}
