namespace Game.Battle;

/// Lets a character grow and shrink in battle.
public sealed class DynamicScaleDef
{
    public bool useDynamicScaling;
    public float minDynamicScale = 1, maxDynamicScale = 1, dynamicScalingSpeed = 1;
    public float flatGrowthRate;            // scale a second; 0 for none
}
