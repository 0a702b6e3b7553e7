using System.Runtime.CompilerServices;

namespace Game.Tests.App;

public class DirectionTests
{
    /// Rooms of src/Game name only those on their own floor and below: Floor, Ui, Backend, Battle with Client, Meta, DevTools, App.
    /// upward-uses.txt holds the exceptions, and may only get shorter.
    [Fact]
    public void Nobody_new_names_a_higher_floor()
    {
        string list = Path.Combine(Path.GetDirectoryName(Here())!, "upward-uses.txt");
        var known = File.ReadAllLines(list).Where(line => line.Contains(" > "))
            .ToDictionary(line => line[..line.LastIndexOf(' ')], line => int.Parse(line[(line.LastIndexOf(' ') + 1)..]));
        var found = UpwardUses.Find();

        var more = found.Where(use => use.Value > known.GetValueOrDefault(use.Key))
            .Select(use => $"{use.Key}: {use.Value} uses, {known.GetValueOrDefault(use.Key)} allowed");
        Assert.True(!more.Any(), $"These name something on a higher floor; move the one or the other, or let the lower one ask for what it needs:\n{string.Join('\n', more)}");

        // It gets shorter by itself.
        if (known.Any(use => found.GetValueOrDefault(use.Key) < use.Value))
            File.WriteAllLines(list, [.. File.ReadLines(list).Take(2), .. found.Select(static use => $"{use.Key} {use.Value}")]);
    }

    private static string Here([CallerFilePath] string path = "") => path;
}
