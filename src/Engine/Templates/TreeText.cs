/*
 * Turns the indented lines of a template file into a tree of `ObjectText`, with fields already
 * bound to members. `TreeReader.Read` takes the outermost lines, and `ReadObject` calls itself for
 * objects below and hands field lines to a `ValueBinder`. Reader and binder add to one list of
 * faults and carry on after each, so an author sees them together in a single exception. A result
 * is returned only if that list stayed empty.
 */
namespace Engine;

/// An object as a file describes it, with its classes and fields found and checked.
internal sealed class ObjectText(Spot spot, string[] path)
{
    public Spot Spot { get; } = spot;

    /// The names down to the object; in most lines just its own.
    public string[] Path { get; } = path;
    public string Name => Path[^1];

    /// Marked with "+": new below an object that came from another template.
    public bool IsAdded;
    public AssetHandle<Template>? Base;
    public List<FieldText> Fields = [];
    public readonly List<ComponentText> Components = [];
    public readonly List<ObjectText> Children = [];
}

internal sealed record ComponentText(Spot Spot, Type Type, List<FieldText> Fields);

/// Reads objects from authored lines:
///     /Reward from ui/Dialog
///         Layer = 5
///         UiRect SizeDelta = 400 200
///         /Header/Title
///             Label Text = "Well done!"
///         + /Badge
internal sealed class TreeReader(AssetFile file)
{
    /// <summary>
    /// Never cleared, so a reader is good for one `Read`.
    /// </summary>
    private readonly List<string> _faults = [];

    public List<ObjectText> Read()
    {
        var binder = new ValueBinder(file, _faults);
        var roots = new List<ObjectText>();
        foreach (var line in AuthoredLine.ReadAll(file.Address, file.ReadText(), _faults))
            if (IsObject(line)) roots.Add(ReadObject(line, binder));
            else _faults.Add($"{line.Spot}: expected an object such as \"/Name\", not \"{line.Text}\".");
        if (_faults.Count > 0) throw new AssetException(string.Join(Environment.NewLine, _faults));
        return roots;
    }

    /// <summary>
    /// Looks at the first character, so a line must not be empty.
    /// </summary>
    private static bool IsObject(AuthoredLine line) => line.Text[0] is '/' or '+';

    private ObjectText ReadObject(AuthoredLine line, ValueBinder binder)
    {
        var words = line.Text.TrimStart('+', ' ');
        string? from = null;
        // Six is the length of " from ". "/Reward from ui/Dialog" has it at 7, which leaves
        // "/Reward" and "ui/Dialog".
        if (words.IndexOf(" from ", StringComparison.Ordinal) is > 0 and var at) (words, from) = (words[..at], words[(at + 6)..].Trim());

        // The piece before the first slash is dropped: "/Header/Title" gives Header and Title.
        // Without a slash nothing is left, and "/" leaves one empty name; the next line faults
        // both.
        var path = words.Split('/', StringSplitOptions.TrimEntries)[1..];
        if (path.Length == 0 || path.Contains("")) _faults.Add($"{line.Spot}: \"{line.Text}\" has no name after a slash.");
        // Made even after a fault, so that the lines below are checked too. `Name` would fail on
        // an empty path, but `Read` throws before such an object gets out.
        var read = new ObjectText(line.Spot, path) { IsAdded = line.Text[0] == '+', Base = from is null ? null : file.Need<Template>(from) };

        foreach (var below in line.Below)
        {
            if (IsObject(below))
            {
                read.Children.Add(ReadObject(below, binder));
                continue;
            }
            var fields = AuthoredReader.ReadFields(below, _faults);
            // A line without a class sets fields of the object itself, as `Layer = 5`; several
            // such lines add up. A class that is not found drops its component here, with the
            // fault noted.
            if (fields.Type is null)
                read.Fields.AddRange(binder.Bind(typeof(SceneObject), fields));
            else if (FindClass(fields.Type, below.Spot) is { } type) read.Components.Add(new ComponentText(below.Spot, type, binder.Bind(type, fields)));
        }
        return read;
    }

    private Type? FindClass(string name, Spot spot)
    {
        // These two names are answered before the search among components.
        if (name == nameof(UiRect)) return typeof(UiRect);
        if (name == nameof(Transform)) return typeof(Transform);
        var type = ClassNames.Find(name, typeof(Component), out var fault);
        if (type is null) _faults.Add($"{spot}: {fault}");
        return type;
    }
}
