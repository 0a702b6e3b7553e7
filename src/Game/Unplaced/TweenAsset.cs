/*
 * Finds a tween by id; this base version can only match itself.
 */
namespace Game.Ui;

public abstract partial class TweenAsset
{
    public virtual TweenAsset? FirstTweenById(string id) => _id == id ? this : null;
}
