/*
 * Adds a selector to an object from code and gives it its objects and default.
 */
namespace Game.Ui;

public sealed partial class SceneObjectSelector
{
    /// <summary>
    /// A negative selected means no default; otherwise it must be an index into objects. The array
    /// is copied, so later changes to it have no effect.
    /// </summary>
    public static SceneObjectSelector Create(SceneObject on, int selected, params SceneObject[] objects) =>
        on.Add<SceneObjectSelector>(made => (made._objects, made._defaultObject) = ([.. objects], selected < 0 ? null : objects[selected]));
}
