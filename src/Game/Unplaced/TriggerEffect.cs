/*
 * Holds a trigger effect's flags and its target's shape, size and offset.
 */
namespace Game.Battle;

public sealed partial class TriggerEffect
{
    public bool HoldPosSetExternally, DisableSquadOrderTimeout;
    public string TargetShape = "";
    public float TargetSize = 100, TargetOffsetX, TargetOffsetY;
}
