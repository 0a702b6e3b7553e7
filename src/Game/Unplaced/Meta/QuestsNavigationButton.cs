using Game.Ui;

namespace Game.Meta;

/// Leads to the quests, and counts what can be collected there.
public sealed class QuestsNavigationButton : Component
{
    [Authored] private TolvenarkBadge? _badge;
    [Authored] private ScalingButton? _button;

    public TolvenarkBadge? Badge => _badge;

    public void SetOnClickCallback(Action callback) => _button?.OnClick.AddListener(callback);
}
