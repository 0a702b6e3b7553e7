namespace Bench;

/// What players notice, beside the same figures before memory and frames were last cut (24 December, on a busy machine with 8 cores and no graphics card).
public static class Scores
{
    private static readonly Dictionary<string, double> Before = new()
    {
        ["a new player's start, s"] = 4.5,
        ["a returning player's start, s"] = 2.2,
        ["a new player's menu, MB"] = 611,
        ["a returning player's menu, MB"] = 611,
        ["after a battle, MB"] = 782,
        ["after 5 battles, MB"] = 822,
        ["a fight's frame, ms"] = 16.4,
        ["the menu's interface, ms"] = 27,
        ["the town's interface, ms"] = 38,
        ["a battle's interface, ms"] = 13,
    };

    private static readonly List<(string What, double Now)> Said = [];

    public static void Say(string what, double now) => Said.Add((what, now));

    public static void Print()
    {
        if (Said.Count == 0) return;
        Console.WriteLine($"\n{"",-34} {"now",8} {"before",8}");
        foreach (var (what, now) in Said)
            Console.WriteLine($"{what,-34} {now,8:0.##} {(Before.TryGetValue(what, out double before) ? before : double.NaN),8:0.##}");
    }
}
