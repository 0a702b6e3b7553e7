/*
 * Starts a player's ordered attack by activating the fighting brain, and holds a debug material.
 */
namespace Game.Battle;

public sealed partial class CharacterServerGo
{
    [Authored("DebugMaterial")] internal Material? _serverDebugMaterial;

    public void TriggerAttack() => ActivateBrain(BrainId.Fighting, true, "Player Ordered Attack");
}
