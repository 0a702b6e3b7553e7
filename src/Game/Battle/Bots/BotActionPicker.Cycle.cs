/*
 * Runs the bot's decision cycle and the aiming that prepares it. Tick calls the modules, then
 * either runs a full cycle or, shortly before the next one, resolves a source into the buffer. A
 * cycle gathers ready special abilities and at most one spell, picks one of them at random and
 * keeps it until GetBotAction takes it. Modules get their Cycle call after the choice, so gates
 * they change there count from the next cycle on.
 */
namespace Game.Battle;

public sealed partial class BotActionPicker
{
    /// <summary>
    /// The timer starts at 0, so the first tick runs a cycle. After that, with a step of 0.05
    /// seconds, a cycle sets it to 0.5 and leaves 0.45.
    /// </summary>
    public void Tick()
    {
        foreach (var module in GetAllNestedModules()) module.Tick();
        if (_timeUntilNextCycle <= 0)
        {
            _timeUntilNextCycle = BotCycleTime;
            RunBotCycle();
        }
        else RunOffCycle();
        _timeUntilNextCycle -= Dt.Fixed;
    }

    /// <summary>
    /// The two gates add up, so the overall gate can hold back a source that is open by itself: 1
    /// and 0 pass, 1 and -1 do not.
    /// </summary>
    private bool IsOpen(ActionSource source) => source.GateValue + _overallGate.Value >= 1;
    /// <summary>
    /// A player without a runner is not held back, since null differs from true.
    /// </summary>
    private bool MaySpellsBeCast => _spellsAllowed && _player.BotActionRunner?.IsRunningActionOfType(BotAction.ActionType.CastSpell) != true;

    private BotAction Resolve(ActionSource source, out ActionScore score) =>
        _actionResolver.ResolveToBotAction(source, _targetHierarchy, _visibleRect, _player, _customRules, out score);

    private void RunBotCycle()
    {
        // A choice that nobody has fetched yet blocks the whole cycle, including the modules'
        // Cycle calls and the clearing of the buffer.
        if (!_chosenBotAction.IsNone) return;
        FindNewHeroes();
        _actionsToRun.Clear();
        if (IsLogging) _currentLogEntry.AddLog($"Actions to Run (Specials={_specialsAllowed}, Spells={_spellsAllowed}):");
        if (_specialsAllowed) GatherSpecials();
        if (MaySpellsBeCast)
        {
            if (_actionSaver.SavedSpell is { } saved) GatherSavedSpell(saved);
            else GatherBestSpell();
        }
        if (_actionsToRun.Count > 0)
        {
            _chosenBotAction = Dice.Pick(_actionsToRun);
            if (IsLogging) _currentLogEntry.AddLog("Ran action: " + _chosenBotAction.LogString(_player));
        }
        foreach (var module in GetAllNestedModules()) module.Cycle();
        // Buffered aims serve one cycle, so the next one does not act on old positions.
        _actionBuffer.Clear();
    }

    private void GatherSpecials()
    {
        foreach (var source in _heroActionSources)
        {
            if (!source.IsReadyToUse(_player) || !IsOpen(source)) continue;
            if (_actionBuffer.TryGetAction(source, out var action, out _))
            {
                // The aim was made on an earlier tick, so its target may have died since. It is
                // then dropped, not aimed again in this cycle.
                if (action.IsValid) _actionsToRun.Add(action);
                continue;
            }
            action = Resolve(source, out _);
            if (!action.IsNone) AddToRun(action);
        }
    }

    private void AddToRun(in BotAction action)
    {
        _actionsToRun.Add(action);
        if (IsLogging) _currentLogEntry.AddLog(action.LogString(_player));
    }

    /// <summary>
    /// A saved spell skips the gates, the buffer and the comparison with other spells, and is aimed
    /// afresh. Until it is ready and finds a target, no other spell is gathered.
    /// </summary>
    private void GatherSavedSpell(ActionSource saved)
    {
        if (!saved.IsReadyToUse(_player) || Resolve(saved, out var score) is not { IsNone: false } action) return;
        _actionsToRun.Add(action);
        _actionSaver.OnSavedSpellUsed();
        if (IsLogging) _currentLogEntry.AddLog($"Saved spell: {action.LogString(_player)} with score {score}");
    }

    private void GatherBestSpell()
    {
        _spellsToCompare.Clear();
        // Readiness is not asked here, so a spell the player cannot afford yet is still scored and
        // can be offered to the saver.
        for (int slot = 0; slot < _player.SpellChoices; slot++)
            if (_player.GetSpellChoice(slot) is { } spell && GetSpellSource(spell) is var source && IsOpen(source)) _spellsToCompare.Add(source);
        if (_spellsToCompare.Count == 0) return;

        _spellScores.Reset();
        foreach (var source in _spellsToCompare)
        {
            if (!_actionBuffer.TryGetAction(source, out var action, out var score)) action = Resolve(source, out score);
            else if (!action.IsValid) continue;
            _spellScores.Add(source, score, action);
        }
        var best = _actionResolver.ChooseBestBotAction(_spellScores, _player);
        // Saving comes before casting: if the saver takes a spell, nothing is cast from this
        // comparison.
        if (!_actionSaver.TrySaveSpell(_spellScores, _player) && !best.IsNone) AddToRun(best);
        if (IsLogging)
        {
            _currentLogEntry.AddLog("Spells that were compared:");
            foreach (var source in _spellsToCompare) _currentLogEntry.AddLog($"{source}, score {_spellScores.GetScore(source).Score}");
        }
        _spellScores.Reset();
        _spellsToCompare.Clear();
    }

    /// Aims what the next cycle will ask for, special abilities first.
    private void RunOffCycle()
    {
        // With steps of 0.05 seconds this window holds about two ticks, so about two sources are
        // aimed ahead. The cycle resolves the rest itself.
        if (_timeUntilNextCycle > MaxTimeToNextCycleToResolveActions) return;
        for (int i = 0; i < NumActionsToResolvePerOffCycleTick; i++)
        {
            if (FindUnresolved() is not { } source) return;
            var action = Resolve(source, out var score);
            _actionBuffer.StoreAction(source, action, score);
            if (IsLogging) _currentLogEntry.AddLog(action.LogString(_player));
        }
    }

    /// <summary>
    /// Follows the conditions of the gathering methods, so that effort goes to what the cycle would
    /// ask for. Change them together.
    /// </summary>
    private ActionSource? FindUnresolved()
    {
        if (_specialsAllowed)
            foreach (var source in _heroActionSources)
                if (source.IsReadyToUse(_player) && IsOpen(source) && !_actionBuffer.HasAction(source)) return source;
        // GatherSavedSpell does not read the buffer, so aiming spells ahead would be wasted while
        // one is saved.
        if (!MaySpellsBeCast || _actionSaver.SavedSpell is not null) return null;
        for (int slot = 0; slot < _player.SpellChoices; slot++)
            if (_player.GetSpellChoice(slot) is { } spell && GetSpellSource(spell) is var source && IsOpen(source) && !_actionBuffer.HasAction(source))
                return source;
        return null;
    }
}
