/*
 * Starts an ability's own effect, hides or shows the character along with its bars, and lets
 * effects run out.
 */
using Game.Client;

namespace Game.Battle;

public abstract partial class AttackActBase
{
    /// The ability's own effect, on the character.
    protected RootVfx? StartAbilityEffect(Vector3 offset, Vector3 direction) => IsServer ? null :
        StartVfx(_ability.AbilityEffect, _character.SceneNode, offset, direction, _character.GetEffectParameter(_ability, IsSpecialAbility), true);

    protected void ShowCharacter(bool show)
    {
        if (_character.Renderer is { } look) look.Visible = show;
        _character.ShowHealthAndLevelBar(show);
    }

    /// <summary>
    /// Takes the handle by ref so that the caller's own field is emptied and no longer refers to
    /// the ending effect.
    /// </summary>
    protected static void RunToEnd(ref VfxHandle effect)
    {
        effect.RunToEnd();
        effect = default;
    }
}
