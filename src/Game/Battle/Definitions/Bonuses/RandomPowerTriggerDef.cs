/*
 * Holds one power that attacks may set off at random, with its conditions on target and power
 * tags.
 */
using static Game.Battle.Combat;

namespace Game.Battle;

/// A power that an attack sets off by chance.
public sealed class RandomPowerTriggerDef
{
    public string? LocalizedName;
    public RandomBucketDef? RandomBucketDef;
    public AimedPowerDef? AimedPowerDef;
    public bool MustHaveTarget = true;
    public PowerTags MustHavePowerTags;
    public PowerTags CannotHavePowerTags = PowerTags.RandomPowerTrigger;        // it doesn't set off itself

    public RandomPowerTriggerDef() { }

    /// <summary>
    /// A shallow copy: the bucket and the aimed power are shared with the other trigger. A new
    /// field has to be added here too.
    /// </summary>
    public RandomPowerTriggerDef(RandomPowerTriggerDef other)
    {
        LocalizedName = other.LocalizedName;
        RandomBucketDef = other.RandomBucketDef;
        AimedPowerDef = other.AimedPowerDef;
        MustHaveTarget = other.MustHaveTarget;
        MustHavePowerTags = other.MustHavePowerTags;
        CannotHavePowerTags = other.CannotHavePowerTags;
    }
}
