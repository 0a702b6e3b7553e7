using Proto.Config;

namespace Game.Battle;

/// Lets a bot save up, until it can do several things at once.
public sealed partial class ActionTiming(string id, PlayerGo player, BotGameplayPersonality personality) : ActionPickerModuleBase(id)
{
    private readonly PlayerGo _player = player;
    private readonly int _actionsReadyToStartSaving = personality.ActionsReadyToStartSaving, _actionsReadyToStopSaving = personality.ActionsReadyToStopSaving;
    private readonly List<ActionSource> _affordableSpells = [];
    private int _numActionsReady, _currentGateValue;

    public override void Cycle()
    {
        _numActionsReady = CalculateNumActionsReady();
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
        int ready = 0, mana = (int)MathF.Floor(_player.ManaCharge);
        _affordableSpells.Clear();
        foreach (var source in _player.BotActionPicker!.GetActionSources())
        {
            if (!source.IsReadyToUse(_player)) continue;
            if (source.Spell is null) ready++;
            else _affordableSpells.Add(source);
        }
        _affordableSpells.Sort(static (a, b) => a.Spell!.Def.ManaCost.CompareTo(b.Spell!.Def.ManaCost));
        foreach (var source in _affordableSpells)
        {
            if ((mana -= source.Spell!.Def.ManaCost) < 0) break;
            ready++;
        }
        return ready;
    }
}
