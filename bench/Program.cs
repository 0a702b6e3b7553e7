using Bench;
using Engine;
using Engine.Desktop;

// Times everything, or only what is named.

var all = typeof(Benchmark).Assembly.GetTypes().Where(type => type.IsSubclassOf(typeof(Benchmark)) && !type.IsAbstract).OrderBy(type => type.Name).ToArray();
var chosen = args.Length == 0 ? all : all.Where(type => args.Contains(type.Name, StringComparer.OrdinalIgnoreCase)).ToArray();
if (chosen.Length < Math.Max(1, args.Length))
{
    Console.Error.WriteLine($"There are: {string.Join(", ", all.Select(type => type.Name))}");
    return 1;
}

using var window = new Window("Bench", new Vector2Int(768, 1365));
foreach (var type in chosen) Timing.Run(window, (Benchmark)Activator.CreateInstance(type)!);
return 0;
