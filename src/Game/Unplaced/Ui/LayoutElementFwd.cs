using Engine.Ui;

namespace Game.Ui;

/// Wants as much room as another object, and a little more.
public class LayoutElementFwd : Component, ILayoutElement
{
    [Authored] private SceneObject? _target;
    [Authored] private float _extraWidth, _extraHeight;

    private ILayoutElement? _realTarget;

    public static LayoutElementFwd Create(SceneObject on, SceneObject target, Vector2 extra) => on.Add<LayoutElementFwd>(made => made.Follow(target, extra));

    private protected void Follow(SceneObject target, Vector2 extra) => (_target, _extraWidth, _extraHeight) = (target, extra.X, extra.Y);

    protected override void OnCreated() => _realTarget = _target?.Get<ILayoutElement>();

    private Vector2 Extra => new(_extraWidth, _extraHeight);

    public Vector2 Minimum => (_realTarget?.Minimum ?? default) + Extra;
    public Vector2 Preferred => (_realTarget?.Preferred ?? default) + Extra;
    public Vector2 Flexible => _realTarget?.Flexible ?? default;
}

/// The same for objects that place children of their own: the other object goes on placing those by itself.
public sealed class LayoutControllerFwd : LayoutElementFwd
{
    public static new LayoutControllerFwd Create(SceneObject on, SceneObject target, Vector2 extra) =>
        on.Add<LayoutControllerFwd>(made => made.Follow(target, extra));
}
