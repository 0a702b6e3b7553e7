/*
 * Searches for a tween by id, first in itself and then through its elements in order, however
 * deeply they are nested.
 */
namespace Game.Ui;

public sealed partial class ComposedTweenAsset
{
    public override TweenAsset? FirstTweenById(string id)
    {
        if (base.FirstTweenById(id) is { } own) return own;
        foreach (var element in _elements)
            if (element.TweenAsset?.FirstTweenById(id) is { } found) return found;
        return null;
    }
}
