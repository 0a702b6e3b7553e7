/*
 * Answers from UI flags what the player may use.
 */
using UiFlag = Game.Battle.TutorialState.UiFlag;

namespace Game.Battle;

public abstract partial class TutorialStep
{
    public bool MapClickAllowed => Allows(UiFlag.MapClick);
    /// <summary>
    /// Inverted: true when the flag is not allowed.
    /// </summary>
    public bool SpellsAndHeroAbilitiesDisabled => !Allows(UiFlag.SpellsAndHeroAbilities);
}
