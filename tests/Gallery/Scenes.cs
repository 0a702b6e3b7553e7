namespace Gallery;

/// All scenes of the gallery by name, found by their interface.
public static class Scenes
{
    public static IReadOnlyDictionary<string, Type> All { get; } = new SortedDictionary<string, Type>(
        typeof(Scenes).Assembly.GetTypes().Where(type => type is { IsAbstract: false } && type.IsAssignableTo(typeof(IGalleryScene)))
            .ToDictionary(type => type.Name, type => type), StringComparer.OrdinalIgnoreCase);

    public static IGalleryScene Make(string name) => (IGalleryScene)Activator.CreateInstance(All[name])!;
}
