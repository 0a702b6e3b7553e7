namespace Bench;

/// What players notice, beside the same figures of 23 December, taken on a machine with 8 cores and no graphics card.
public static class Scores
{
    private static readonly Dictionary<string, double> Before = new()
    {
        ["a new player's start, s"] = 5.7,
        ["a returning player's start, s"] = 3.05,
        ["memory in the menu, MB"] = 970,
        ["after a battle, MB"] = 1550,
        ["the town's interface, ms"] = 60,
        ["a battle's interface, ms"] = 18,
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
