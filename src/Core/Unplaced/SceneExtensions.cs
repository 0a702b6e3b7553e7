using Engine;

namespace Core;

public static partial class SceneExtensions
{
    /// Every scene goes by the same name.
    public static string GetName(this Scene scene) => "Scene";
}
