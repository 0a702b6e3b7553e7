/*
 * Closes a tutorial message box by its unique index and turns a step's UiFlags into answers, of
 * which SpellsAndHeroAbilitiesDisabled is the negated one.
 */
using UiFlag = Game.Battle.TutorialState.UiFlag;

namespace Game.Battle;

public sealed partial class TutorialState
{
    public void CloseMsgBox(uint uniqueIndex) => Close(box => box.UniqueIndex == uniqueIndex, uniqueIndex);
}

public abstract partial class TutorialStep
{
    public bool MapClickAllowed => Allows(UiFlag.MapClick);
    public bool SpellsAndHeroAbilitiesDisabled => !Allows(UiFlag.SpellsAndHeroAbilities);
}
