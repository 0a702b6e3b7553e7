using PowerTags = Game.Battle.Combat.PowerTags;

namespace Game.Battle;

public abstract partial class AttackActBase
{
    public void OverrideTagsToPassAlong(PowerTags newTags) => _tagsToPassAlong = newTags;
}
