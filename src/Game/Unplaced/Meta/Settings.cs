/*
 * Stacks the lines of the credits from top to bottom, and adds settings buttons that carry a badge
 * or a toggle.
 */
using Game.Ui;

namespace Game.Meta;

public sealed partial class CreditsModal
{
    private float _textY;

    public void AddHeadline(string text) => AddLine(text, 50, 100);

    public bool Animate => true;
    public void AddText(string text) => AddLine(text, 30, 35);
    public void Rebuild() { }

    /// <summary>
    /// Hangs each line at the running _textY and then lowers it by the line's height: a headline at
    /// 0 puts the next text at -100, and the one after at -135.
    /// </summary>
    private void AddLine(string text, float size, float height)
    {
        var line = GameKit.Text(_textRoot, size);
        (line.Rect.AnchorMin, line.Rect.AnchorMax, line.Rect.SizeDelta) = (new Vector2(0, 1), Vector2.One, Vector2.Zero);
        (line.Rect.AnchoredPosition, line.Anchor) = (new Vector2(0, _textY), TextAnchor.Top);
        line.SetNonLocalizedText(text);
        _textY -= height;
    }
}

public sealed partial class SettingsModal
{
    public ScalingButton AddButtonWithBadge(string title, Action onClick, TolvenarkBadgeCountGetter badgeNewGetter) =>
        WithBadge(AddButton(title, onClick), badgeNewGetter);

    /// <summary>
    /// The button's own action is empty, as WithToggle gets the callback.
    /// </summary>
    public ScalingButton AddButtonCheck(string title, bool current, Action<bool> onClick) => WithToggle(AddButton(title, () => { }), current, onClick);
}
