/*
 * Offers a validity check with an empty body, so calling it changes nothing.
 */
namespace Game.Battle;

public sealed partial class LevelTrigger
{
    public void CheckTriggerValidity(TriggerEffect effect) { }
}
