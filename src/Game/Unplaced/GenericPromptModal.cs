using Engine.Ui;

namespace Game.Ui;

public partial class GenericPromptModal
{
    /// Something of the caller's own, on an empty place.
    public M AddSceneObjectWithComponent<M>(ElementLayout elementLayout) where M : Component, new()
    {
        var place = ParentOf(elementLayout).AddRect(typeof(M).FullName!);
        Add(place, elementLayout);
        return place.Object.Add<M>();
    }

    /// A copy of something that the caller has made.
    public M AddTemplate<M>(M templateObject, ElementLayout elementLayout) where M : Component
    {
        var copy = templateObject.Object.Copy(ParentOf(elementLayout));
        Add((UiRect)copy.Transform, elementLayout);
        copy.ActiveSelf = true;
        return copy.Get<M>()!;
    }
}
