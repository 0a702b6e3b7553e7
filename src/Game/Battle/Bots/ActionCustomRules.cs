/*
 * Holds a fixed set of special rules and decides which of them take part in a cycle. Initialize
 * settles once, from the personality, whether a rule is enabled; Cycle then draws by its
 * probability whether it is used. The scorer and the resolver ask for the rules in use and let
 * each one change a target's score or a finished action. Between two calls of Cycle the choice
 * stands, so all actions weighed in that time meet the same rules.
 */
using Proto.Config;

namespace Game.Battle;

/// Special cases that personalities switch on and off. Which of them count is drawn anew for every cycle.
public sealed partial class ActionCustomRules : ActionPickerModuleBase
{
    private readonly CustomRuleBase[] _customRules =
    [
        new RaceModeBlastSpellScoring(), new RaceModeSummonSpellAiming(), new CastleConquestAntiHealScoring(), new RaceModeSpeedScoring(),
        new RaceModeSideEffectScoring(),
    ];

    public ActionCustomRules(string id, BotGameplayPersonality personality) : base(id)
    {
        foreach (var rule in _customRules) rule.Initialize(personality);
    }

    public override void Cycle()
    {
        foreach (var rule in _customRules) rule.Cycle();
    }

    /// <summary>
    /// The filter runs when the result is enumerated, in the order of the array, so a rule later in
    /// the array sees what the earlier ones have changed.
    /// </summary>
    public IEnumerable<CustomRuleBase> GetRulesUsedThisCycle() => _customRules.Where(static rule => rule.IsUsedThisCycle);
}

public abstract partial class CustomRuleBase
{
    protected bool _isEnabled;
    private bool _isUsedThisCycle;

    public bool IsUsedThisCycle => _isUsedThisCycle;
    public abstract string Id { get; }
    public abstract float MinSkillLevel { get; }
    public abstract float MaxSkillLevel { get; }        // 0 and below: no limit
    public abstract float UseProbability { get; }

    /// <summary>
    /// Inclusion by name beats both exclusion and skill; exclusion beats skill. With a minimum of
    /// 0.5 and a skill of 0.3, a rule is enabled only if the personality includes it.
    /// </summary>
    public virtual void Initialize(BotGameplayPersonality personality) =>
        _isEnabled = personality.IncludedCustomRules.Contains(Id)
            || !personality.ExcludedCustomRules.Contains(Id) && ActionPickerExtensionModuleBase.IsSkilled(personality.SkillLevel, MinSkillLevel, MaxSkillLevel);

    /// <summary>
    /// A disabled rule is out before the dice are rolled. Until the first Cycle no rule counts as
    /// used.
    /// </summary>
    public virtual void Cycle() => _isUsedThisCycle = _isEnabled && Dice.Value <= UseProbability;
    /// <summary>
    /// Called for each predicted target of a spell that has a power, before the targets are summed
    /// and divided by mana.
    /// </summary>
    public virtual void ModifyActionScoreForTarget(ActionSource source, PlayerGo player, CharacterGo target, ref ActionScore score) { }
    /// <summary>
    /// Called once an action has been aimed and scored; both may be replaced through the
    /// references.
    /// </summary>
    public virtual void ModifyActionResolution(ActionSource source, PlayerGo player, Rect visibleRect, ref BotAction action, ref ActionScore score) { }
}

/// A rule that knows how often it counts, unless the personality knows better.
public abstract class HardCodedCustomRuleBase : CustomRuleBase
{
    private float _useProbability;

    /// <summary>
    /// Stays 0 until Initialize has run, so Initialize must come before the first Cycle.
    /// </summary>
    public override float UseProbability => _useProbability;
    public override float MaxSkillLevel => 1;
    public virtual float HardCodedUseProbability => 1;

    public override void Initialize(BotGameplayPersonality personality)
    {
        base.Initialize(personality);
        _useProbability = HardCodedUseProbability;
        // Overrides are read in order and the last match wins. A negative override is passed over,
        // while 0 counts and makes the rule as rare as the dice allow.
        foreach (var change in personality.CustomRuleOverrides)
            if (change.CustomRuleId == Id && change.UseProbabilityOverride >= 0) _useProbability = change.UseProbabilityOverride;
    }
}

// These keep their places in personalities; none changes a score or an aim yet.

public sealed class RaceModeBlastSpellScoring : HardCodedCustomRuleBase
{
    public override string Id => "race_mode_blast_spell_scoring";
    public override float MinSkillLevel => 0.25f;
}

public sealed partial class RaceModeSummonSpellAiming : HardCodedCustomRuleBase
{
    public override string Id => "race_mode_summon_spell_aiming";
    public override float MinSkillLevel => 0.5f;
    public override float HardCodedUseProbability => 0.8f;
}

public sealed class CastleConquestAntiHealScoring : HardCodedCustomRuleBase
{
    public override string Id => "castle_conquest_anti_heal_scoring";
    public override float MinSkillLevel => 0.25f;
}

public sealed class RaceModeSpeedScoring : HardCodedCustomRuleBase
{
    public override string Id => "race_mode_speed_scoring";
    public override float MinSkillLevel => 0;
}

public sealed class RaceModeSideEffectScoring : HardCodedCustomRuleBase
{
    public override string Id => "race_mode_side_effect_scoring";
    public override float MinSkillLevel => 0;
}
