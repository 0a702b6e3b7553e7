/*
 * Calls back on the server when damage takes a character's health across a threshold. InstallRule
 * pairs a condition with a callback, and RemoveRule finds the pair again by that callback.
 * OnTakeDamage compares the health fractions before and after a hit with each rule, and a rule
 * stays silent once it has fired MaxTriggerCount times.
 */
using static Game.Battle.Combat;

namespace Game.Battle;

/// Tells others when a character's health falls below what they wait for.
public sealed class RuleTriggerComponent : CharacterComponentBase
{
    public delegate void EffectCallback();
    public enum TriggerType { TakeDamageWhenCrossedThreshold }

    public sealed class Condition
    {
        public int MaxTriggerCount = 1;
        public TriggerType Trigger;
        public float Threshold;             // fraction of the health; 0: death
    }

    private sealed class Rule(Condition condition, EffectCallback callback)
    {
        public readonly Condition Condition = condition;
        public readonly EffectCallback Callback = callback;
        public int TriggerCount;
    }

    private Rule[] _rules = [];             // replaced on every change: callbacks change it

    public RuleTriggerComponent(CharacterGo character) : base(character) => character.AssertIsServer();

    public void InstallRule(Condition condition, EffectCallback cb)
    {
        _character.AssertIsServer();
        _rules = [.. _rules, new Rule(condition, cb)];
    }

    /// <summary>
    /// Drops each rule with an equal callback. Delegates are equal when target and method are, so a
    /// lambda has to be kept by the caller to be removed later.
    /// </summary>
    public void RemoveRule(EffectCallback cb)
    {
        _character.AssertIsServer();
        _rules = Array.FindAll(_rules, rule => rule.Callback != cb);
    }

    public void OnTakeDamage(in DamageParcel parcel, CharacterGo target, float healthPctBefore, float healthPctAfter, bool killed)
    {
        // The loop keeps the array it started with: a rule installed by a callback waits for the
        // next hit, and one removed by a callback is still checked for this one.
        foreach (var rule in _rules)
        {
            float threshold = rule.Condition.Threshold;
            // With a threshold of 0.5, going from 0.6 to 0.4 or from 0.5 to 0.4 crosses it, but
            // 0.6 to 0.5 does not. Death needs its own test, because health of exactly 0 is not
            // below a threshold of 0.
            bool isCrossed = threshold <= 0 ? healthPctBefore > 0 && healthPctAfter <= 0 : healthPctBefore >= threshold && healthPctAfter < threshold;
            if (!isCrossed || rule.TriggerCount >= rule.Condition.MaxTriggerCount) continue;
            rule.Callback();
            rule.TriggerCount++;
        }
    }
}
