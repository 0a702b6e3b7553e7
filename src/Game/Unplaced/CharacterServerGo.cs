namespace Game.Battle;

public sealed partial class CharacterServerGo
{
    public void TriggerAttack() => ActivateBrain(BrainId.Fighting, true, "Player Ordered Attack");
}
