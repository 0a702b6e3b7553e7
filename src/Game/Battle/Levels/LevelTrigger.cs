/*
 * Watches a level's scripted conditions on the server and carries out the effects tied to them.
 * The constructor makes one record per condition and notes which characters carry each effect's
 * tag. Tick then drives _state: Active checks the conditions, ExecuteDelayedTriggers counts down
 * the effects that must wait, and Triggered does nothing more. The last countdown and an early
 * Retire both go through ClearOnCompletion, which takes the handlers off again.
 */
namespace Game.Battle;

/// A scripted area of a level: when all its conditions hold for the first time, it runs its effects, each after its own delay, and retires. Only on the server.
public sealed partial class LevelTrigger
{
    public enum State { Active, ExecuteDelayedTriggers, Triggered }

    /// What a condition has to remember.
    public sealed class ConditionData
    {
        public List<SyncedObjectId>? Targets;
        public bool ExternallyTriggered;
        /// <summary>
        /// Callbacks are kept because taking one off needs the same delegate that was put on. When
        /// this one is set, Targets must be set too, since ClearOnCompletion walks that list.
        /// </summary>
        public RuleTriggerComponent.EffectCallback? OnTakeDamageWhenCrossedThreshold;
        public GameplayEvents.CharacterHandler? OnCharacterSpawned, OnCharacterDied;
    }

    /// By tag, for all triggers of the process.
    private static readonly Dictionary<string, bool> _remotelyTriggeredConditions = [];

    private readonly LevelGo _levelGo;
    private readonly Trigger _triggerSetup;
    private readonly Dictionary<TriggerEffect, List<CharacterGo>> _targetsWithEffect = [];      // who had the effect's tag when the trigger was made
    private readonly Dictionary<TriggerEffect, float> _delayedEffects = [];                     // seconds left
    private readonly Dictionary<TriggerCondition, ConditionData> _conditionData = [];
    private readonly List<TriggerEffect> _due = [];
    private State _state;

    private GameplayEvents Events => _levelGo.LevelScene.GameplayEvents;
    private GameRegistry Registry => _levelGo.LevelScene.Registry;

    public LevelTrigger(LevelGo level, Trigger setup)
    {
        level.AssertIsServer();
        (_levelGo, _triggerSetup) = (level, setup);
        if (setup.conditions is not { } conditions || setup.effects is not { } effects) return;
        foreach (var condition in conditions) _conditionData[condition] = Prepare(condition);
        // An effect without a tag gets an empty list. The others keep the characters found now, so
        // one that arrives later isn't among them.
        foreach (var effect in effects) _targetsWithEffect[effect] = effect.TargetTag.Length > 0 ? [.. Registry.GetCharactersWithTag(effect.TargetTag)] : [];
    }

    /// Delays count simulated time.
    public void Tick()
    {
        switch (_state)
        {
            case State.Active:
                if (!AreConditionsMet()) break;
                LevelTriggerLogger.LogConditionsMet(_triggerSetup.conditions!, _triggerSetup.Name, _triggerSetup.Id, _triggerSetup.rectanglePosition);
                // Effects with no delay run within this tick, in list order. The countdown of the
                // others starts on the next tick, which also closes the trigger if nothing is
                // waiting.
                foreach (var effect in _triggerSetup.effects!)
                    if (effect.Delay > 0) _delayedEffects[effect] = effect.Delay;
                    else ExecuteEffect(effect);
                _state = State.ExecuteDelayedTriggers;
                break;
            case State.ExecuteDelayedTriggers: TickDelayedEffects(); break;
            case State.Triggered: break;
            default: throw new ArgumentOutOfRangeException(nameof(_state), _state, null);
        }
    }

    private void TickDelayedEffects()
    {
        // Works on a copy of the keys, since the loop changes and removes entries of
        // _delayedEffects.
        _due.Clear();
        _due.AddRange(_delayedEffects.Keys);
        foreach (var effect in _due)
        {
            // With a step of 0.1, a delay of 0.25 goes to 0.15, 0.05 and -0.05, so the effect runs
            // on the third countdown tick. Exactly 0 also counts as due.
            if ((_delayedEffects[effect] -= Dt.Fixed) > 0) continue;
            _delayedEffects.Remove(effect);
            ExecuteEffect(effect);
        }
        if (_delayedEffects.Count > 0) return;
        _state = State.Triggered;
        ClearOnCompletion();
    }

    /// It goes without having done anything, or half of it.
    public void Retire()
    {
        // A finished trigger has already detached its handlers. Countdowns still open are dropped,
        // because Tick does nothing in Triggered.
        if (_state != State.Triggered) ClearOnCompletion();
        _state = State.Triggered;
    }

    public void ClearOnCompletion()
    {
        _targetsWithEffect.Clear();
        foreach (var data in _conditionData.Values)
        {
            // A target may have left the level by now, so a failed lookup is passed over.
            if (data.OnTakeDamageWhenCrossedThreshold is { } callback)
                foreach (var id in data.Targets!) _levelGo.FindSyncedObjectWithId<CharacterGo>(id)?.RuleTrigger.RemoveRule(callback);
            if (data.OnCharacterSpawned is { } spawned) Events.RemoveOnCharacterSpawned(spawned);
            if (data.OnCharacterDied is { } died) Events.RemoveOnCharacterDiedAndGone(died);
        }
    }

    /// For developers: its area, yellow while it waits.
    public void DebugDraw()
    {
        var (size, toWorld) = (_triggerSetup.size, _triggerSetup.matrix);
        Vector2 Corner(float x, float y) => toWorld.MultiplyPoint(new Vector3(x, y, 0));
        DebugTools.DrawPolygon(_state == State.Active ? Color.Yellow : new Color(0.7f, 0.7f, 0.7f), Corner(0, 0), Corner(size.X, 0), Corner(size.X, size.Y),
            Corner(0, size.Y));
    }
}
