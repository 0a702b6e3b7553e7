/*
 * Adjusts the tutorial's focus spot one value at a time, and finds components in scenes by path.
 */
namespace Game.Meta;

public sealed partial class FocusSpot
{
    public const float DefaultSquircleness = 1;

    /// <summary>
    /// Copies the current state with one value changed and hands it to Set, so the other values
    /// stay.
    /// </summary>
    public Vector2 Center { get => _current.Pos; set => Set(_current with { Pos = value }); }
    public float Squircleness { get => _current.Squircleness; set => Set(_current with { Squircleness = value }); }
    public float Penumbra { get => _current.Penumbra; set => Set(_current with { Penumbra = value }); }
}

public static partial class TutorialHelper
{
    /// <summary>
    /// The first root that yields a match wins; an unknown path gives null.
    /// </summary>
    public static T? FindSceneComponent<T>(string path) where T : class =>
        Host.Current.Scenes.All.FirstOrDefault(scene => scene.Path == path)?.Roots.Select(root => root.Get<T>()).FirstOrDefault(found => found is not null);
}
