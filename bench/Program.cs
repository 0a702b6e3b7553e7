/*
 * Runs the benchmarks that the arguments name, in any case of letters, or all of them without
 * arguments. Subclasses of `Benchmark` are found by reflection and go through `Timing`, while four
 * larger runs have flags of their own. `GameStart` goes first, before the shared window opens, and
 * `Scores` prints last, once the runs have reported.
 */
using Bench;
using Engine;
using Engine.Desktop;

// Times everything, or only what is named.

var all = typeof(Benchmark).Assembly.GetTypes().Where(type => type.IsSubclassOf(typeof(Benchmark)) && !type.IsAbstract).OrderBy(type => type.Name).ToArray();
bool start = IsWanted(nameof(GameStart)), fight = IsWanted(nameof(Fight)), town = IsWanted(nameof(TownInSight)), memory = IsWanted(nameof(Memory));
var chosen = args.Length == 0 ? all : all.Where(type => args.Contains(type.Name, StringComparer.OrdinalIgnoreCase)).ToArray();
// Fewer hits than arguments means an unknown name or one given twice: "Fight Foo" finds 1 of 2.
if (chosen.Length + (start ? 1 : 0) + (fight ? 1 : 0) + (town ? 1 : 0) + (memory ? 1 : 0) < Math.Max(1, args.Length))
{
    Console.Error.WriteLine($"There are: {string.Join(", ", all.Select(type => type.Name).Prepend(nameof(Memory)).Prepend(nameof(TownInSight)).Prepend(nameof(Fight)).Prepend(nameof(GameStart)))}");
    return 1;
}

if (start) GameStart.Run();
if (fight || town || memory || chosen.Length > 0)
{
    using var window = new Window("Bench", new Vector2Int(768, 1365));
    if (fight) Fight.Run(window);
    if (town) TownInSight.Run(window);
    if (memory) Memory.Run(window);
    foreach (var type in chosen) Timing.Run(window, (Benchmark)Activator.CreateInstance(type)!);
}
Scores.Print();
return 0;

bool IsWanted(string name) => args.Length == 0 || args.Contains(name, StringComparer.OrdinalIgnoreCase);
