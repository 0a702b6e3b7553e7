/*
 * Lets a character's attacks set off extra powers with a chance that builds up. The events of the
 * stat bonus component add and remove triggers as bonuses come and go. OnAttack asks each trigger
 * in turn; a trigger checks the target and the power tags, then its own bucket. The powers that
 * fire are resolved together by the scene's Combat, marked with the RandomPowerTrigger tag. The
 * filling of a bucket lives in its trigger, so it is lost when the trigger is removed and starts
 * over when it is added again.
 */
using static Game.Battle.Combat;

namespace Game.Battle;

/// Further powers that a character's attacks set off now and then, as its stat bonuses say.
public sealed class RandomPowerTriggerComponent : CharacterComponentBase
{
    private readonly List<RandomPowerTrigger> _triggers = [];
    /// <summary>
    /// Scratch list for OnAttack, which fills and empties it within one call.
    /// </summary>
    private readonly List<AimedPowerDef> _powersToTrigger = [];

    public RandomPowerTriggerComponent(CharacterGo character) : base(character)
    {
        character.StatBonusComponent.StatBonusAddedEvent += AddTrigger;
        character.StatBonusComponent.StatBonusRemovedEvent += RemoveTrigger;
    }

    public void AddTrigger(StatBonusDef def, StatBonusConditions? conditions)
    {
        foreach (var trigger in def.RandomPowerTriggers)
        {
            // The trigger works on a def of its own, so that the tags required by the conditions
            // are not added to the one in the stat bonus.
            var own = new RandomPowerTriggerDef(trigger);
            if (conditions is not null) own.MustHavePowerTags |= conditions.RequiredPowerTags;
            _triggers.Add(new RandomPowerTrigger(new TriggerSource(def, conditions), own));
        }
    }

    /// One at a time.
    public void RemoveTrigger(StatBonusDef def, StatBonusConditions? conditions)
    {
        if (_triggers.FindIndex(trigger => trigger.Source.Matches(def, conditions)) is >= 0 and var index) _triggers.RemoveAt(index);
    }

    /// Boosts are put into force anew for every room.
    public void RemoveTriggersOfBoosts() => _triggers.RemoveAll(trigger => trigger.Source.IsBoost);

    public void OnAttack(CharacterGo? target, PowerTags powerTags, uint powerClusterTicket)
    {
        foreach (var trigger in _triggers)
            if (trigger.Fires(target, powerTags)) _powersToTrigger.Add(trigger.AimedPowerDef);
        if (_powersToTrigger.Count == 0) return;

        // Copied and cleared before the powers are resolved: resolving can lead back into
        // OnAttack, which would otherwise find these powers still in the list and set them off
        // again.
        AimedPowerDef[] powers = [.. _powersToTrigger];         // they are attacks too
        _powersToTrigger.Clear();
        ((ServerLevelScene)_character.LevelScene).Combat.ResolveAimedPowers(_character, target, powers, powerTags | PowerTags.RandomPowerTrigger,
            powerClusterTicket);
    }

    /// The bonus that brought a trigger.
    private sealed class TriggerSource(StatBonusDef def, StatBonusConditions? conditions)
    {
        /// <summary>
        /// Compares the instance, not its content: other conditions without tags, or null, don't
        /// count as a boost.
        /// </summary>
        public bool IsBoost => ReferenceEquals(conditions, StatBonusComponent.NoConditions);

        /// <summary>
        /// Null conditions count as requiring no tags, so they match conditions whose
        /// RequiredPowerTags is None.
        /// </summary>
        public bool Matches(StatBonusDef otherDef, StatBonusConditions? otherConditions) =>
            def == otherDef && (conditions?.RequiredPowerTags ?? PowerTags.None) == (otherConditions?.RequiredPowerTags ?? PowerTags.None);
    }

    private sealed class RandomPowerTrigger(TriggerSource source, RandomPowerTriggerDef def)
    {
        private readonly RandomBucket _randomBucket = new(def.RandomBucketDef ?? new());

        public TriggerSource Source { get; } = source;
        public AimedPowerDef AimedPowerDef { get; } = def.AimedPowerDef!;

        /// <summary>
        /// The bucket comes last on purpose, since asking it also fills it: an attack without the
        /// needed target or tags leaves the chance as it was. The required tags must all be
        /// present, while a single forbidden one is enough to refuse.
        /// </summary>
        public bool Fires(CharacterGo? target, PowerTags powerTags) =>
            (target is not null || !def.MustHaveTarget) && (powerTags & def.MustHavePowerTags) == def.MustHavePowerTags
            && (powerTags & def.CannotHavePowerTags) == 0
            && _randomBucket.LogAndCheck();
    }
}

/// A chance that fills up with every try. What is left over counts for the next time.
public sealed class RandomBucket(RandomBucketDef def)
{
    private float _chance = def.StartChance;

    /// <summary>
    /// With a start of 0, a chance of 0.3, a variance of 1 and a bucket full at 1, the tries reach
    /// 0.3, 0.6, 0.9 and 1.2. The fourth one fires and leaves 0.2. One try fires once at most,
    /// however far it overshoots.
    /// </summary>
    public bool LogAndCheck()
    {
        _chance += def.Chance * Dice.Range(def.VarianceMin, def.VarianceMax);
        if (_chance < def.BucketFullAt) return false;
        _chance -= def.BucketFullAt;
        return true;
    }
}
