namespace Game.Battle;

/// What players, squads and the level order a character to do.
public sealed partial class CharacterServerGo
{
    public void TriggerPause(string debugReason) => throw new NotImplementedException();
    public void TriggerAttack() => throw new NotImplementedException();
    public void TriggerSpecialAbility(AimResult aimResult, bool chargePaid, bool allowRestart) => throw new NotImplementedException();
    public void TriggerPassiveAbility(AimResult aimResult, string? genericActionId, bool allowRestart) => throw new NotImplementedException();
    public bool TriggerSlingshot(SlingshotFireParams fireParams) => throw new NotImplementedException();
}
