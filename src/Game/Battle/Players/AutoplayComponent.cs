using Proto;

namespace Game.Battle;

/// Lets the battle play itself, on the client that asks for it.
public sealed partial class AutoplayComponent(PlayerGo player) : PlayerComponentBase(player)
{
    public const float BOOST_SELECTION_CONTINUE_TIME = 1, START_BATTLE_CONTINUE_TIME = 1;       // seconds

    public bool Active => false;
    public bool CanAffordCost() => false;
    public bool TrySetNewState(bool active) => false;
    public void SkipBoostSelection(List<BoostInstance> boosts, int count, bool showVisuals) { }
    public void SkipPlacementContinue() { }
    public void OnAutoplayActivate() { }
    public void OnChangeRoom() { }
    public bool DidActivateForCurrentRoom() => false;
    public void Update() { }
}
