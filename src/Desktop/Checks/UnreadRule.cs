using System.Reflection;
using Engine;

/// Finds authored values that change nothing, as no code asks for them.
internal sealed class UnreadRule : ContentRule
{
    protected override bool IsLast => true;

    public override IEnumerable<string> FindFaults(Host host)
    {
        if (WrittenMembers.Listener is not { } written) return [];
        var read = new ReadMembers(PartsOf(typeof(UnreadRule).Assembly), written.All.Select(static entry => entry.Member).OfType<MethodInfo>());
        string content = host.Part<AssetStore>().Index.Folder + Path.DirectorySeparatorChar;
        return from entry in written.All
               group entry.Place.Replace(content, "content/") by entry.Member into places
               where places.Key is not MethodInfo && !read.Has(places.Key)
               let member = $"{places.Key.DeclaringType!.Name}.{places.Key.Name}"
               from place in places
               select $"{place} changes nothing: no code reads {member}.";
    }

    /// This program and what lies beside it; tests are no part of it.
    private static HashSet<Assembly> PartsOf(Assembly program)
    {
        var found = new HashSet<Assembly>();
        var left = new Stack<Assembly>([program]);
        while (left.TryPop(out var next))
            if (Path.GetDirectoryName(next.Location) == Path.GetDirectoryName(program.Location) && found.Add(next))
                foreach (var name in next.GetReferencedAssemblies()) left.Push(Assembly.Load(name));
        return found;
    }
}
