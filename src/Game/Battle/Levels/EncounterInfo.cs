namespace Game.Battle;

/// A fight that waits along a level.
[Authored]
public sealed class EncounterInfo
{
    public string icon = "", tagName = "";
    public Vector2 position;
    public List<TriggerEffect> triggerEffects = [];
}
