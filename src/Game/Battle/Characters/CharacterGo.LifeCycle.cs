using Game.Battle.Definitions;

namespace Game.Battle;

/// A character enters the battle, moves on to the next room, and leaves.
public abstract partial class CharacterGo
{
    public void EnableCollision(bool enable) => throw new NotImplementedException();
    public void CacheInitialStats() => throw new NotImplementedException();
    public void OnServerReady() => throw new NotImplementedException();
    public void ActivateForEncounterActivation() => Blackboard.IsActiveForEncounter = true;
    public void ActivateDeactivatedTileActiveBooleanFlag() => Blackboard.IsActiveInTiled = true;
    public void Activate(string debugReason) => throw new NotImplementedException();
    public void TriggerAppearAffect() => throw new NotImplementedException();
    public string GetAppearEffectPath() => throw new NotImplementedException();
    public void SetVisualVariantSkin(string skin) => _visualVariantSkin = skin;
    public void ResetForNewRoom() => throw new NotImplementedException();
    public override void CleanBeforeDestroy(bool willDestroy) => throw new NotImplementedException();
}
