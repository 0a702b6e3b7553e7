/*
 * Holds an encounter's tag, position and trigger effects; the list starts empty, not null.
 */
namespace Game.Battle;

public sealed partial class EncounterInfo
{
    public string tagName = "";
    public Vector2 position;
    public List<TriggerEffect> triggerEffects = [];
}
