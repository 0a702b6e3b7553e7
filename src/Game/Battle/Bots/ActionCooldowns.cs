/*
 * Slows a bot down through gates instead of blocking it directly. The constructor settles four
 * times from personality, calibration and skill; Cycle then watches the player's sources and
 * lowers the gate of one that has just become ready, while OnActionUsed lowers the gate over all
 * of them. Both pass this module as the identifier, so a new rest replaces the running one instead
 * of adding to it.
 */
using Proto.Config;

namespace Game.Battle;

/// Lets a bot rest after each action, and notice only after a while that something is ready. The more skilled, the faster.
public sealed class ActionCooldowns : ActionPickerModuleBase
{
    private readonly float _minPostActionCooldown, _maxPostActionCooldown, _minActionReadyWarmup, _maxActionReadyWarmup;       // seconds
    private readonly PlayerGo _player;
    private readonly Dictionary<ActionSource, bool> _sourceStates = [];

    public ActionCooldowns(string id, PlayerGo player, BotGameplayPersonality personality, BotCalibration calibration) : base(id)
    {
        _player = player;
        float skill = Maths.Clamp01(personality.SkillLevel);
        // A time of 0 or more in the personality wins; a negative one means "take it from skill".
        // With 2 at lowest skill, 1 at highest and skill 0.25, the result is 2 + (1 - 2) * 0.25 =
        // 1.75.
        float Time(float chosen, float atMin, float atMax) => chosen >= 0 ? chosen : atMin + (atMax - atMin) * skill;
        _minPostActionCooldown = Time(personality.MinPostActionCooldown, calibration.MinPostActionCooldownAtMinSkill,
            calibration.MinPostActionCooldownAtMaxSkill);
        _maxPostActionCooldown = Time(personality.MaxPostActionCooldown, calibration.MaxPostActionCooldownAtMinSkill,
            calibration.MaxPostActionCooldownAtMaxSkill);
        _minActionReadyWarmup = Time(personality.MinActionReadyWarmup, calibration.MinActionReadyWarmupAtMinSkill, calibration.MinActionReadyWarmupAtMaxSkill);
        _maxActionReadyWarmup = Time(personality.MaxActionReadyWarmup, calibration.MaxActionReadyWarmupAtMinSkill, calibration.MaxActionReadyWarmupAtMaxSkill);
    }

    public override void Cycle()
    {
        foreach (var source in _player.BotActionPicker!.GetActionSources())
        {
            bool isReady = source.IsReadyToUse(_player);
            // Only a change from not ready to ready starts a warmup. A source seen for the first
            // time has no earlier state, so it can be used without delay.
            if (isReady && _sourceStates.TryGetValue(source, out bool wasReady) && !wasReady)
                source.ActionGate.SetValue(ActionGate.WeakNegative, this, Dice.Range(_minActionReadyWarmup, _maxActionReadyWarmup));
            _sourceStates[source] = isReady;
        }
    }

    public void OnActionUsed() =>
        _player.BotActionPicker!.OverallGate.SetValue(ActionGate.StrongNegative, this, Dice.Range(_minPostActionCooldown, _maxPostActionCooldown));
}
