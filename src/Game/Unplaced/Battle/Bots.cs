/*
 * Gives a bot's action picking a readable log and chooses the best action among several sources.
 * Logging runs down the tree of modules: the base Log opens a sub-entry for each submodule and
 * calls its Log, and the overrides then add their own lines to the entry they were given.
 * ActionResolver scores each source, keeps the useful results and lets ChooseBestBotAction decide.
 * BotActionRunner words a single action for the log.
 */
using System.Globalization;
using static Game.Battle.BotAction;

namespace Game.Battle;

public sealed partial class ActionCustomRules
{
    public override void Log(ActionPickerLog.LogEntry entry)
    {
        base.Log(entry);
        // The rules write into this module's own entry, not into sub-entries as submodules do.
        foreach (var rule in _customRules) rule.Log(entry);
    }
}

public sealed partial class ActionGate
{
    public const int StrongPositive = 2;

    public override void Log(ActionPickerLog.LogEntry entry)
    {
        base.Log(entry);
        foreach (var known in _entries)
        {
            // Permanent entries show no time, as it would mean nothing for them. The invariant
            // culture keeps 1.5 as "1.5" on systems that write a decimal comma.
            string id = ActionPickerLog.GetIdentifierString(known.identifier);
            entry.AddLog(known.permanent ? $"Permanent entry '{id}' setting value to {known.value}"
                : string.Create(CultureInfo.InvariantCulture, $"Timed entry '{id}' setting value to {known.value} for {known.timer}s"));
        }
        entry.AddLog($"Gate value={_value}");
    }
}

public sealed partial class ActionHistoricalScoring
{
    public override void Log(ActionPickerLog.LogEntry entry)
    {
        base.Log(entry);
        foreach (var (key, scores) in _historicalScores)
            entry.AddLog(string.Create(CultureInfo.InvariantCulture,
                $"Action: ({key.Source}, {key.Level}), MaxScore: {scores.highestTotalScore}, DecayingScore: {scores.decayingHighestTotalScore}"));
    }
}

public sealed partial class ActionPickerLog
{
    public void AddEntry(LogEntry entry) => _entries.Add(entry);

    public sealed partial class LogEntry
    {
        public LogEntry CreateSubEntry(object identifier)
        {
            // Linked to its parent before it is returned, so whatever the caller adds later
            // appears in the tree.
            var entry = new LogEntry(identifier);
            _subEntries.Add(entry);
            return entry;
        }
    }
}

public abstract partial class ActionPickerModuleBase
{
    public virtual void Log(ActionPickerLog.LogEntry entry)
    {
        // Recurses through the submodules, so they must form a tree: a module that reached itself
        // would never finish. An override that leaves out base.Log drops its submodules from the
        // log.
        foreach (var module in GetSubModules()) module.Log(entry.CreateSubEntry(module));
    }
}

public sealed partial class ActionResolver
{
    /// The best of several.
    public BotAction ResolveToBotAction(IEnumerable<ActionSource> sources, PlayerGo player, ActionTargetHierarchy targetHierarchy, Rect visibleRect,
        ActionCustomRules customRules, ActionScoreResults scores)
    {
        // The caller's score object is reused, so results of an earlier round must go first or
        // they would compete again.
        scores.Reset();
        // A source counts only if it resolves to a real action and scores above 0; one with
        // exactly 0 is dropped.
        foreach (var source in sources)
            if (Resolve(new Context(source, targetHierarchy, visibleRect, player, customRules), out var score) is { IsNone: false } action
                && score.TotalScore > 0)
                scores.Add(source, score, action);
        // Called even when no source was kept, with `scores` then empty.
        return ChooseBestBotAction(scores, player);
    }
}

public sealed partial class ActionSaver
{
    public override void Log(ActionPickerLog.LogEntry entry)
    {
        base.Log(entry);
        // Silent while no spell is being saved.
        if (_savedSpell is not null) entry.AddLog(string.Create(CultureInfo.InvariantCulture, $"Saving spell {_savedSpell} for {_timer}s"));
    }
}

public sealed partial class ActionTiming
{
    public override void Log(ActionPickerLog.LogEntry entry)
    {
        base.Log(entry);
        entry.AddLog(
            $"{_numActionsReady} action(s) ready, thresholds {_actionsReadyToStartSaving}/{_actionsReadyToStopSaving}, gate value {_currentGateValue}");
    }
}

public sealed partial class BotActionPicker
{
    /// <summary>
    /// Overwrites the chosen action without any check or scoring.
    /// </summary>
    public void SetBotAction(BotAction action) => _chosenBotAction = action;

    public void StartNewLog() { }

    public void EndLog() { }
}

public sealed partial class BotActionRunner
{
    public string GetLogString(BotAction action)
    {
        // Only hero abilities and spells add a detail. A spell index without a choice leaves the
        // text after "Spell=" empty instead of throwing.
        string what = action.Action switch
        {
            ActionType.HeroSpecialAbility => $", Hero SID={(uint)action.Hero}",
            ActionType.CastSpell => $", Spell={_player.GetSpellChoice(action.SpellIndex)?.Def.Id}",
            _ => "",
        };
        // A target character takes precedence; the position is printed only without one.
        string target = action.TargetCharacter is { } character
            ? $"{character.TypeId} (SID {(uint)character.SyncedObjectId})" : action.TargetPosition.ToString();
        return $"Player SID={(uint)_player.SyncedObjectId}, type={action.Action}{what}, Target={target}";
    }
}

public abstract partial class CustomRuleBase
{
    public virtual void Log(ActionPickerLog.LogEntry entry) => entry.AddLog($"Custom Rule: '{Id}' [ Enabled={_isEnabled}, UsedThisCycle={_isUsedThisCycle} ]");
}

public sealed partial class RaceModeSummonSpellAiming
{
    public static bool TryGetBackOfEnemySquad(PlayerGo player, out Vector2 position)
    {
        position = Vector2.Zero;
        return false;
    }
}
