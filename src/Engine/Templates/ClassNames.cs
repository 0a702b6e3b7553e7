/*
 * Indexes classes under their short names, from the engine's assembly and those that reference it,
 * and finds the one that fits a written name and a wanted kind. Find tries the index as it stands
 * and reads assemblies only when nothing fits, while All reads them first. Read and ByName only
 * grow, and both entry points hold Gate while they use them.
 */
using System.Reflection;

namespace Engine;

/// Finds classes by the short names that authored files use.
internal static class ClassNames
{
    private const BindingFlags Anyone = BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic;

    private static readonly Lock Gate = new();
    private static readonly HashSet<Assembly> Read = [];
    private static readonly Dictionary<string, List<Type>> ByName = [];

    /// A class called `name` that is a `kind`; none with the reason in `fault`. Namespaces in front tell namesakes apart.
    public static Type? Find(string name, Type kind, out string fault)
    {
        lock (Gate)
        {
            var found = Fitting(name, kind);
            if (found.Count == 0)
            {
                ReadAssemblies();
                found = Fitting(name, kind);
            }
            fault = found.Count switch
            {
                0 =>
                    $"there is no {kind.Name} \"{name}\""
                        + Spelling.DidYouMean(Spelling.Nearest(name,
                            ByName.Values.SelectMany(types => types).Where(type => IsUsable(type, kind)).Select(type => type.Name))),
                1 => "",
                _ => $"\"{name}\" may be {string.Join(" or ", found.Select(type => type.FullName))}: write more of the name.",
            };
            return found.Count == 1 ? found[0] : null;
        }
    }

    /// One object of every class that derives from `T`.
    public static List<T> All<T>()
    {
        lock (Gate)
        {
            ReadAssemblies();
            return ByName.Values.SelectMany(types => types).Where(type => IsUsable(type, typeof(T)))
                .Select(type => (T)Activator.CreateInstance(type, nonPublic: true)!).ToList();
        }
    }

    /// <summary>
    /// The index is keyed by the last part of the name: for `Ui.Label` it looks up `Label`, and
    /// IsCalled checks the rest. Without a dot LastIndexOf gives -1, so the slice starts at 0 and
    /// is the whole name.
    /// </summary>
    private static List<Type> Fitting(string name, Type kind) =>
        ByName.GetValueOrDefault(name[(name.LastIndexOf('.') + 1)..])?.FindAll(type => IsUsable(type, kind) && IsCalled(type, name)) ?? [];

    private static bool IsUsable(Type type, Type kind) => !type.IsAbstract && kind.IsAssignableFrom(type) && type.GetConstructor(Anyone, []) is not null;

    /// <summary>
    /// Nested classes have a plus sign in FullName, which is matched as a dot. The dot put in front
    /// makes whole parts match: `Ui.Label` fits `Game.Ui.Label`, but not `Game.MyUi.Label`.
    /// </summary>
    private static bool IsCalled(Type type, string name) =>
        !name.Contains('.') || type.FullName!.Replace('+', '.') is var full && (full == name || full.EndsWith("." + name, StringComparison.Ordinal));

    /// All assemblies that build on this one, loaded or only referenced so far.
    private static void ReadAssemblies()
    {
        var engine = typeof(ClassNames).Assembly.GetName().Name;
        var left = new Queue<Assembly>(AppDomain.CurrentDomain.GetAssemblies().Where(assembly => !assembly.IsDynamic));
        while (left.TryDequeue(out var assembly))
        {
            var references = assembly.GetReferencedAssemblies();
            // Read.Add stands last, so only assemblies that pass the first test are marked, and
            // one that is queued again is not indexed twice.
            if (assembly != typeof(ClassNames).Assembly && !references.Any(reference => reference.Name == engine) || !Read.Add(assembly)) continue;
            // References are queued in turn, which reaches assemblies that are not loaded yet. One
            // whose file is missing is passed over.
            foreach (var reference in references)
                if (!IsPlatform(reference.Name!)) try { left.Enqueue(Assembly.Load(reference)); } catch (IOException) { }
            foreach (var type in assembly.GetTypes())
                if (type is { IsClass: true, ContainsGenericParameters: false } && !type.Name.Contains('<'))
                {
                    if (!ByName.TryGetValue(type.Name, out var namesakes)) ByName[type.Name] = namesakes = [];
                    namesakes.Add(type);
                }
        }
    }

    private static bool IsPlatform(string name) => name.StartsWith("System") || name.StartsWith("Microsoft") || name is "netstandard" or "mscorlib";
}
