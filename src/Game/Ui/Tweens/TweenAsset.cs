namespace Game.Ui;

/// An authored movement, built for whatever it is to move.
[Authored]
public abstract partial class TweenAsset
{
    [Authored] protected string _id = "";

    /// What was built last.
    protected Tween? tween;
    protected Component? _target;

    public string Id => _id;

    public abstract Tween? CreateTween(Component target);

    public virtual Sequence? CreateSequence(Transform? targetTransform) => null;
}
