/*
 * Brings a button back up and switches its hitbox on or off.
 */
using Engine.Ui;

namespace Game.Ui;

public partial class ScalingButton
{
    public void ResetState() => ComeUp();

    public void SetHitboxEnabled(bool isEnabled)
    {
        // Inactive children are searched too, and without a graphic nothing changes.
        if (Object.GetInChildren<Graphic>(inactiveToo: true) is { } graphic) graphic.Enabled = isEnabled;
    }
}
