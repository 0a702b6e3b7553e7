using Proto;

namespace LocalBackend;

/// Something that goes better for a while: during a themed week, called after its board, or on days such as "12-24" to "12-26", which come back every year.
public sealed record DatedModifier(string Week, string From, string Until, Modifier Modifier)
{
    public static List<DatedModifier> Read(WorldNames names, ICollection<string> faults) => names.ReadList("backend/modifiers.json", faults, static entry =>
    {
        var modifier = new DatedModifier(entry.Text("week"), entry.Text("from"), entry.Text("until"), entry.Read<Modifier>("modifier")!);
        return modifier.Modifier is null ? null : modifier;
    });
}
