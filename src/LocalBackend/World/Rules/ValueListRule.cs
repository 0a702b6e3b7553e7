/*
 * Finds ids used twice within a list of values, and records that the list for their folder leaves
 * out.
 */
using Proto.Vantor;

namespace LocalBackend;

/// The game goes by the lists of values in export/enums: what isn't in its own, nobody can build, wear or own.
internal sealed class ValueListRule : WorldRule
{
    protected override IEnumerable<string> FindFaults(AuthoredWorld world) =>
        from list in world.All<EnumDefinition>()
        from same in list.Part.Entries.GroupBy(static value => value.Id)
        where same.Count() > 1
        select $"{list.Place} {same.Last().Name}.id {same.Key} is that of {same.First().Name} too.";

    protected override IEnumerable<string> FindLost(AuthoredWorld world)
    {
        var records = world.Names.Known("");
        foreach (var list in world.World.Enums)
        {
            var named = list.Entries.Select(static value => value.AssetId).ToHashSet();
            // No list says which folder it covers; that follows from its entries. If it names
            // hats/red, then hats/blue must be named as well, or it is reported. A list whose
            // entries match no record covers no folder.
            var folders = records.Where(record => named.Contains(record.Value)).Select(static record => Path.GetDirectoryName(record.Key)).ToHashSet();
            foreach (var (name, id) in records)
                if (folders.Contains(Path.GetDirectoryName(name)) && !named.Contains(id))
                    yield return $"content/world/export/{name}.json: no entry of {world.FileOf(list.Header.Id)} names it: nobody ever gets it.";
        }
    }
}
