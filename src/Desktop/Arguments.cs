/// What the game was started with. An unknown word stops it: whoever misspells --data would play with the wrong files.
internal sealed class Arguments
{
    private static readonly string[] Switches = ["--tools", "--tutorials", "--fight", "--hand"];
    private static readonly string[] WithValue =
        ["--data", "--date", "--battle", "--room", "--end", "--watch", "--shot", "--frames", "--size", "--press", "--finger", "-record-playback"];

    private readonly Dictionary<string, string> _given = [];

    /// Why the game can't start with them.
    public string? Fault { get; }

    public Arguments(string[] args)
    {
        for (int i = 0; i < args.Length; i++)
        {
            string name = args[i];
            if (Switches.Contains(name)) _given[name] = "";
            else if (!WithValue.Contains(name)) Fault ??= $"\"{name}\" isn't understood here. --help tells what is.";
            else if (++i == args.Length) Fault ??= $"Something must follow {name}. --help tells what.";
            else _given[name] = args[i];
        }
    }

    public bool Has(params ReadOnlySpan<string> names)
    {
        foreach (string name in names)
            if (_given.ContainsKey(name)) return true;
        return false;
    }

    public string? this[string name] => _given.GetValueOrDefault(name);
}
