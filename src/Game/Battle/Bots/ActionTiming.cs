/*
 * Counts how many actions the player could take in a row and sets the picker's overall gate by
 * that count. Reaching the stop threshold opens the gate, falling to the start threshold lowers
 * it, and anything between leaves it as it was. The gate and the sources are reached through the
 * player, so the player must hold its picker before the first cycle.
 */
using Proto.Config;

namespace Game.Battle;

/// Lets a bot save up, until it can do several things at once.
public sealed partial class ActionTiming(string id, PlayerGo player, BotGameplayPersonality personality) : ActionPickerModuleBase(id)
{
    private readonly PlayerGo _player = player;
    private readonly int _actionsReadyToStartSaving = personality.ActionsReadyToStartSaving, _actionsReadyToStopSaving = personality.ActionsReadyToStopSaving;
    private readonly List<(NewSpellAsset Spell, int Price)> _affordableSpells = [];
    private int _numActionsReady, _currentGateValue;

    public override void Cycle()
    {
        _numActionsReady = CalculateNumActionsReady();
        // With a start of 1 and a stop of 3, a count of 2 keeps the last state, so the bot does
        // not waver. If both tests hold, stopping wins.
        if (_numActionsReady >= _actionsReadyToStopSaving) SetGate(ActionGate.WeakPositive);
        else if (_numActionsReady <= _actionsReadyToStartSaving) SetGate(ActionGate.WeakNegative);
    }

    private void SetGate(int value)
    {
        _currentGateValue = value;
        _player.BotActionPicker!.OverallGate.SetValue(value, this, -1);
    }

    /// What the player could do one after another, the cheapest spells first.
    public int CalculateNumActionsReady()
    {
        int ready = 0, spent = 0;
        _affordableSpells.Clear();
        foreach (var source in _player.BotActionPicker!.GetActionSources())
        {
            if (!source.IsReadyToUse(_player)) continue;
            if (source.Spell is { } spell) _affordableSpells.Add((spell, _player.PriceOfChoice(spell)));
            else ready++;
        }
        _affordableSpells.Sort(static (a, b) => a.Price.CompareTo(b.Price));
        foreach (var (spell, price) in _affordableSpells)
        {
            // Each spell is tested on top of what the cheaper ones cost: with prices 2 and 3, the
            // second is asked with 2 already spent. The list is sorted by price, so the first
            // refusal ends the count.
            if (!_player.CanCastChoice(spell, spent)) break;
            spent += price;
            ready++;
        }
        return ready;
    }
}
