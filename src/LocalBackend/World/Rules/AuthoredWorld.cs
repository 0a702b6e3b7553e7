using System.Collections;
using Engine;
using Google.Protobuf;
using Google.Protobuf.Reflection;
using Proto.Config.Protoworld;

namespace LocalBackend;

/// The world's data as the rules about it see it: read once, and file by file as the game does.
internal sealed class AuthoredWorld
{
    private readonly Dictionary<ulong, string> _files = [];      // of records, by their numbers

    public AuthoredWorld(ContentIndex index)
    {
        Index = index;
        Names = new WorldNames(Path.Combine(index.Folder!, "world"));
        var faults = new List<string>();
        Records = GameRecords.Read(Names, WorldReader.Read(Names, faults), faults);
        Unreadable = faults.ConvertAll(Shorten);
        foreach (var (name, id) in Names.Known("")) _files.TryAdd(id, $"content/world/export/{name}.json");

        var files = new Dictionary<IMessage, string>(ReferenceEqualityComparer.Instance);
        foreach (var (path, message) in Names.Files)
            if (message is not null) files[message] = Shorten(path);
        Parts = [.. SectionsOf(World, files).SelectMany(static section => PartsOf(section.File, section.Message, section.Place))];
    }

    public ContentIndex Index { get; }
    public WorldNames Names { get; }
    public GameRecords Records { get; }
    public RawWorld World => Records.World;

    /// What is wrong with files that can't be read. Their records are missing in the rest.
    public IReadOnlyList<string> Unreadable { get; }

    /// All messages, and those within them, each with its file and entry.
    public IReadOnlyList<(string Place, IMessage Message)> Parts { get; }

    public IEnumerable<(string Place, T Part)> All<T>() where T : class, IMessage
    {
        foreach (var (place, message) in Parts)
            if (message is T part) yield return (place, part);
    }

    /// The file of a record, and what authors call it.
    public string FileOf(ulong id) => _files[id];
    public string NameOf(ulong id) => Path.GetFileNameWithoutExtension(_files[id]);

    /// Paths begin with content/, as authors know them.
    public string Shorten(string text) => text.Replace(Index.Folder + Path.DirectorySeparatorChar, "content/");

    private static IEnumerable<(string File, IMessage Message, string Place)> SectionsOf(RawWorld world, Dictionary<IMessage, string> files)
    {
        foreach (var field in RawWorld.Descriptor.Fields.InDeclarationOrder().Where(static field => field.FieldType == FieldType.Message))
        {
            object value = field.Accessor.GetValue(world);
            if (value is IMessage section) yield return (WorldReader.FileOf(field), section, "");
            else if (value is IEnumerable records)
                foreach (var (i, record) in (value is IDictionary named ? named.Values : records).Cast<IMessage>().Index())
                    yield return files.TryGetValue(record, out string? file) ? (file, record, "") : (WorldReader.FileOf(field), record, $"[{i}].");
        }
    }

    private static IEnumerable<(string Place, IMessage Part)> PartsOf(string file, IMessage message, string place)
    {
        yield return ($"{file}: {place}".TrimEnd(' ', '.'), message);
        foreach (var field in message.Descriptor.Fields.InDeclarationOrder())
        {
            if (field.FieldType != FieldType.Message || field.IsMap) continue;
            object? value = field.Accessor.GetValue(message);
            string name = place + WorldNames.NameOf(field);
            if (value is IMessage part)
                foreach (var found in PartsOf(file, part, name + ".")) yield return found;
            else if (value is IList list)
                for (int i = 0; i < list.Count; i++)
                    foreach (var found in PartsOf(file, (IMessage)list[i]!, $"{name}[{i}].")) yield return found;
        }
    }
}
