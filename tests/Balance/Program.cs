/*
 * Picks a mode by the first argument and hands it its options, with plain dungeon names as the
 * fallback. The modes save, town, days, hunt and duels return at once; what remains plays
 * dungeons, measured by Seen after the word seen and by Table otherwise. With several players or
 * dungeons, SideBySide starts this program again with one of them each, and the child takes the
 * direct path. Number reads the options for all modes.
 */
using System.Diagnostics;
using System.Globalization;
using Balance;
using Battles;

const string Help = """
    Plays dungeons by seed with teams of the level that players have there, and prints how each room went. Foes stay as strong as at a player's first try:

        dotnet run -c Release --project tests/Balance -- grotto_1 harbour_1 --runs 50

    --runs N      runs of each dungeon (30)
    --from N      the first run's seed (0)
    --cores N     dungeons played at the same time (1)
    --heroes N    heroes in the team (3); one alone finds fights that don't end
    --level N     the team's level in place of the expected one; from 38 on, all heroes are full-grown
    --foes N      levels added to the foes
    --spells N    casts fireball, lightning and heal of level N (none)
    --no-flings   the same teams without the slingshot

    Weeks of somebody who plays 20 minutes a day, and of somebody who plays an hour. Their dungeons are really fought:

        dotnet run -c Release --project tests/Balance -- days 20 60 --days 60 --from 0
        dotnet run -c Release --project tests/Balance -- days 20 --days 30 --save FOLDER      to play on by hand

    Battles of anybody against anybody, to find what throws, stalls or breaks:

        dotnet run -c Release --project tests/Balance -- hunt --battles 1000 --from 0

    One player's heroes against another's, or with --strangers against the teams of bot/bot.json:

        dotnet run -c Release --project tests/Balance -- duels --battles 300 --from 0 --foes 0 --spells 1

    What a player would see: seconds in which somebody stands in another, in the air or in a wall:

        dotnet run -c Release --project tests/Balance -- seen --runs 2 --cores 4

    The files of a player who has everything, for the game's --data:

        dotnet run -c Release --project tests/Balance -- save FOLDER --level 40 --dungeons 12 --town 3

    Weeks in the town: what a player spends, earns and waits for there:

        dotnet run -c Release --project tests/Balance -- town --days 60 --visits 4
    """;

if (args.Contains("--help"))
{
    Console.WriteLine(Help);
    return 0;
}

Engine.EngineConsole.Output = null;
// Reports get a decimal point whatever the machine's language.
CultureInfo.CurrentCulture = CultureInfo.InvariantCulture;
// Falls back to the default when the option is missing or is the last argument; a value that isn't
// a number throws.
float Number(string option, float otherwise) =>
    Array.IndexOf(args, option) is >= 0 and var at && at + 1 < args.Length ? float.Parse(args[at + 1], CultureInfo.InvariantCulture) : otherwise;
if (args is ["save", var folder, ..]) return SavedGame.Write(folder, (int)Number("--level", 40), (int)Number("--dungeons", 12), (int)Number("--town", 0));
if (args is ["town", ..]) return new TownLife((int)Number("--visits", 4), Number("--share", 0.2f)).Run((int)Number("--days", 60));
if (args is ["days", ..])
{
    // Players are the words before the first option, or 20 minutes if there are none.
    string[] players = [.. args.Skip(1).TakeWhile(argument => !argument.StartsWith("--", StringComparison.Ordinal)).DefaultIfEmpty("20")];
    // "days 20 60 --days 30" becomes "days 20 --days 30" and "days 60 --days 30". Each child sees
    // one player, so it runs Days itself and starts no more processes.
    if (players.Length > 1) SideBySide(players, player => ["days", player, .. args.Skip(1 + players.Length)], players.Length);
    else Days.Run(int.Parse(players[0], CultureInfo.InvariantCulture), (int)Number("--days", 60), (int)Number("--from", 0),
        args.SkipWhile(argument => argument != "--save").ElementAtOrDefault(1));
    return 0;
}
if (args is ["hunt", ..]) return new Hunt().Run((int)Number("--from", 0), (int)Number("--battles", 100));
if (args is ["duels", ..])
    return new Duels(!args.Contains("--no-flings"), (int)Number("--foes", 0), (int)Number("--spells", 0), args.Contains("--strangers"))
        .Run((int)Number("--from", 0), (int)Number("--battles", 100));

bool looks = args is ["seen", ..];
// Number and the names below read the shortened arguments, in which the dungeons come first.
if (looks) args = args[1..];
// Names count only up to the first option.
var names = args.TakeWhile(argument => !argument.StartsWith("--", StringComparison.Ordinal)).ToArray();
int runs = (int)Number("--runs", 30);
var dungeons = names.Length > 0 ? names : Floors.All;
// A child gets exactly one name and prints no heading, so the one printed here, before any child
// starts, stands alone above their lines.
if (looks && names.Length != 1) Seen.PrintHead();
// Children inherit --cores, but with a single dungeon they fail the second condition and go on to
// the loop below.
if (Number("--cores", 1) is > 1 and var cores && dungeons.Length > 1)
{
    // The word seen was cut off above and has to be put back for the child.
    SideBySide(dungeons, dungeon => [.. looks ? ["seen"] : Array.Empty<string>(), dungeon, .. args.Skip(names.Length)], (int)cores);
    return 0;
}
foreach (string dungeon in dungeons)
{
    if (looks)
    {
        var seen = new Seen(dungeon);
        for (int seed = 0; seed < runs; seed++) seen.Play(seed);
        seen.Print();
        continue;
    }
    var table = new Table(dungeon, Number("--level", Floors.ExpectedLevel(dungeon)), Number("--foes", 0), (int)Number("--heroes", 3),
        (int)Number("--spells", 0));
    int from = (int)Number("--from", 0);
    // The same seeds are played with and without flings, so two such reports can be compared.
    for (int seed = from; seed < from + runs; seed++) table.Play(seed, !args.Contains("--no-flings"));
    table.Print();
}
return 0;

// Battles share what is static: each gets a process.
static void SideBySide(string[] all, Func<string, string[]> argumentsFor, int cores) =>
    Parallel.ForEach(all, new ParallelOptions { MaxDegreeOfParallelism = cores }, one =>
    {
        // Only standard output is caught; what a child writes to the error stream appears at once.
        using var process = Process.Start(new ProcessStartInfo("dotnet", [typeof(Table).Assembly.Location, .. argumentsFor(one)]) { RedirectStandardOutput = true })!;
        // Reads until the child closes its output, so this also waits for it to finish.
        string table = process.StandardOutput.ReadToEnd();
        // Each output is written in one piece under the lock, so tables don't mix; they appear in
        // the order in which the children finish.
        lock (all) Console.Write(table);
    });
