namespace Game.Battle;

/// Dying, staying dead, and coming back.
public abstract partial class CharacterGo
{
    public void DieOnServer(CharacterGo? source, CombatMaths.TeamId sourceTeam, string debugReason, bool allowEvolveOnDeathAndDeathPowersAndAbilities) => throw new NotImplementedException();
    public void TransitionFromDyingToDead() => throw new NotImplementedException();
    public void DieOnClient() => throw new NotImplementedException();
    public void Revive(Vector2 position, float angle, bool keepPowerCharge) => throw new NotImplementedException();
    public void TriggerDeathFlash() => throw new NotImplementedException();
    public void RemoveEffectInstances() => throw new NotImplementedException();

    public void ClearImpactsAndRemoteControl()
    {
        Impacts.Clear();
        RemoteControl.Clear();
    }
}
