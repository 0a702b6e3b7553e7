/*
 * Adds buttons to the settings by wrapping the result of AddButton with a badge or a toggle.
 */
using Game.Ui;

namespace Game.Meta;

public sealed partial class SettingsModal
{
    public ScalingButton AddButtonWithBadge(string title, Action onClick, TolvenarkBadgeCountGetter badgeNewGetter) =>
        WithBadge(AddButton(title, onClick), badgeNewGetter);

    /// <summary>
    /// The button's own click does nothing; the callback goes to the toggle along with the current
    /// value.
    /// </summary>
    public ScalingButton AddButtonCheck(string title, bool current, Action<bool> onClick) => WithToggle(AddButton(title, () => { }), current, onClick);
}
