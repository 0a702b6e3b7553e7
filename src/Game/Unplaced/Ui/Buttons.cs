/*
 * Adds small hooks to the button classes: a hold sound, read access to their state and area, and a
 * switch for a hitbox.
 */
using Engine.Ui;

namespace Game.Ui;

public abstract partial class ButtonBase
{
    public void SetHoldSfx(Sfx sfx) => _holdSfx = sfx;
}

public partial class InvisibleButton
{
    public bool IsInside => _isInside;
    public UiRect Rectangle => Rect;
}

public abstract partial class PressableButton
{
    public bool IsDimmed => _dimmed;
    public UiRect Rectangle => Rect;
}

public partial class ScalingButton
{
    public void ResetState() => ComeUp();

    public void SetHitboxEnabled(bool isEnabled)
    {
        // Inactive children are searched too, and only the one Graphic found is switched. Without
        // one nothing happens.
        if (Object.GetInChildren<Graphic>(inactiveToo: true) is { } graphic) graphic.Enabled = isEnabled;
    }
}
