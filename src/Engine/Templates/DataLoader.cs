/*
 * Loads a data object in two steps: Read binds the file's lines to members of T and throws all
 * faults together, then Finish creates the object and sets each member.
 */
namespace Engine;

/// Loads objects of an `[Authored]` class from files that hold its fields, written as in templates.
public sealed class DataLoader<T>(string extension) : AssetLoader<T>(extension) where T : class, new()
{
    protected override object Read(AssetFile file)
    {
        var faults = new List<string>();
        var fields = new AuthoredFields(new Spot(file.Address, 1), null, []);
        AuthoredReader.AddFields(fields, AuthoredLine.ReadAll(file.Address, file.ReadText(), faults), faults);
        var bound = new ValueBinder(file, faults).Bind(typeof(T), fields);
        return faults.Count == 0 ? bound : throw new AssetException(string.Join(Environment.NewLine, faults));
    }

    protected override T Finish(AssetFile file, object read)
    {
        var builder = new TreeBuilder(file);
        var made = new T();
        // Makers get no owner here, so a reference to a tree object becomes a fault, which End
        // throws.
        foreach (var (_, member, maker) in (List<FieldText>)read) member.Set(made, maker(builder, null));
        builder.End();
        return made;
    }
}
