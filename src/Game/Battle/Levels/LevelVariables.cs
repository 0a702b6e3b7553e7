namespace Game.Battle;

/// Flags by which level scripts, the game mode and staged fights signal each other.
public sealed class LevelVariables
{
    private const string OfTheGame = "code:";

    private readonly Dictionary<string, bool> _flags = [];

    public void RaiseFlag(string? flag) => Set(flag, true);
    public void LowerFlag(string? flag) => Set(flag, false);
    public bool GetFlag(string? flag) => !string.IsNullOrEmpty(flag) && _flags.GetValueOrDefault(flag);

    /// What the game itself has raised stays.
    public void LowerFlagsOfScripts()
    {
        foreach (string flag in _flags.Keys.ToArray())
            if (!flag.StartsWith(OfTheGame, StringComparison.Ordinal)) _flags[flag] = false;
    }

    private void Set(string? flag, bool value)
    {
        if (!string.IsNullOrEmpty(flag)) _flags[flag] = value;
    }
}
