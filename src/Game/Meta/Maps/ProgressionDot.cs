using Engine.Ui;

namespace Game.Meta;

/// One step of the way between two places of the map.
public sealed partial class ProgressionDot : Component
{
    [Authored] private UiRect _rectTransform = null!;
    [Authored] private Image _dotImage = null!, _dotImage1 = null!;      // the second one glows over the first
    [Authored] private Sprite? _lockedDotSprite, _unlockedDotSprite;

    protected override void OnCreated() => _dotImage1.Enabled = false;

    public void Setup(UiRect root, Vector2 position)
    {
        _rectTransform.SetParent(root, keepWorld: false);
        _rectTransform.AnchoredPosition = position - root.Area.Center;
    }

    public void SetUnlocked(bool unlocked) => _dotImage.Sprite = unlocked ? _unlockedDotSprite : _lockedDotSprite;
}
