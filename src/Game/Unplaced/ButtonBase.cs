/*
 * Lets each button have its own sound for being held.
 */
namespace Game.Ui;

public abstract partial class ButtonBase
{
    public void SetHoldSfx(Sfx sfx) => _holdSfx = sfx;
}
