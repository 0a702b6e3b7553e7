using System.Runtime.CompilerServices;

namespace Game.Tests.App;

public class DirectionTests
{
    private static readonly string Folder = Path.GetDirectoryName(Here())!;

    /// Rooms of src/Game name only those on their own floor and below: Floor, Ui, Backend, Battle with Client, Meta, DevTools, App. None of them, nor
    /// src/Core, names what waits in a folder Unplaced. upward-uses.txt holds the exceptions, and may only get shorter.
    [Fact]
    public void Nobody_new_names_a_higher_floor()
    {
        var known = File.ReadAllLines(Path.Combine(Folder, "upward-uses.txt")).Where(line => line.Contains(" > "))
            .ToDictionary(line => line[..line.LastIndexOf(' ')], line => int.Parse(line[(line.LastIndexOf(' ') + 1)..]));
        var found = UpwardUses.Find();

        var more = found.Where(use => use.Value > known.GetValueOrDefault(use.Key))
            .Select(use => $"{use.Key}: {use.Value} uses, {known.GetValueOrDefault(use.Key)} allowed");
        Assert.True(!more.Any(), $"""
            These name something on a higher floor; move the one or the other, or let the lower one ask for what it needs. What waits in Unplaced moves to its new user:
            {string.Join('\n', more)}
            """);

        var fewer = known.Where(use => found.GetValueOrDefault(use.Key) < use.Value)
            .Select(use => found.TryGetValue(use.Key, out int left) ? $"{use.Key} {use.Value}: now {left}" : $"{use.Key} {use.Value}: remove it");
        Assert.True(!fewer.Any(), $"Better than upward-uses.txt says; shorten its lines:\n{string.Join('\n', fewer)}");
    }

    /// Who reads a room reads what the game does.
    [Fact]
    public void What_nobody_uses_yet_lies_in_Unplaced()
    {
        string[] used =
        [
            "CmdSpecialTargetAbility", "CmdSpecialAbilityCone", "CmdDragHero",      // numbers that are taken
            "_squad", "DefaultEffectPool", "FromAnimDef", "UnderlyingAssetGuid",      // who makes them says it
            "CurrentResult", "SyncedObjects", "Connections", "ModalHeightRange", "Peak",      // tests look at them
        ];
        var unused = UnusedNames.Find(Path.GetFullPath(Path.Combine(Folder, "../../.."))).Where(name => !used.Contains(name.Split(' ')[1]));
        Assert.True(!unused.Any(), $"Nothing that lives says these names; delete them, or move them into the folder Unplaced of their project:\n{string.Join('\n', unused)}");
    }

    [Fact]
    public void What_nobody_calls_yet_lies_in_Unplaced()
    {
        string[] called =
        [
            "AppendFormatted",      // the compiler asks for it
            "EnableInternalLogger",      // in debug builds
            "CanTeleport",      // a side effect names it
            "EnumAssetLinkAttribute",
        ];
        var uncalled = UncalledCode.Find(Path.GetFullPath(Path.Combine(Folder, "../../.."))).Where(found => !called.Contains(found.Split('.')[^1]));
        Assert.True(!uncalled.Any(), $"Nothing that lives calls these; delete them, or move them into the folder Unplaced of their project:\n{string.Join('\n', uncalled)}");
    }

    private static string Here([CallerFilePath] string path = "") => path;
}
