/*
 * Finds components in scenes by scene path.
 */
namespace Game.Meta;

public static partial class TutorialHelper
{
    /// <summary>
    /// Null when no scene has that path or no root yields a T.
    /// </summary>
    public static T? FindSceneComponent<T>(string path) where T : class =>
        Host.Current.Scenes.All.FirstOrDefault(scene => scene.Path == path)?.Roots.Select(root => root.Get<T>()).FirstOrDefault(found => found is not null);
}
