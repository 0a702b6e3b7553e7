using Proto;

namespace Game.Ui;

/// Names a part of the interface for tutorials, which point at it.
public sealed class TutorialUiElement : Component
{
    [Authored] private UIElementId _id;
    [Authored] private bool _alwaysAllow;

    public UIElementId Id => _id;

    /// Touches on it and on what it holds pass, whatever a tutorial blocks.
    public bool AlwaysAllow { get => _alwaysAllow; set => _alwaysAllow = value; }

    public static TutorialUiElement Mark(SceneObject element, UIElementId id) => element.Add<TutorialUiElement>(made => made._id = id);
}
