using Game.Floor;
using Proto;

namespace Game.Battle;

/// Makes sure that a kind of boost comes up once in a while.
public sealed class BoostPityTimer(Proto.BoostPityTimer config)
{
    private readonly Proto.BoostPityTimer _config = config;
    private int _counter = config.InitialSelectionCount;        // draws since the last such boost

    public Proto.BoostPityTimer Config => _config;
    public bool TryToGuaranteeBoostDraw => _counter >= _config.SelectionThreshold;

    public bool PitiesBoostInstance(BoostInstance instance) =>
        BoostTools.BoostInstanceIsValidAndPassesFilter(instance, _config.Filter, Rozaru.GameData.Get()!.BoostTools);

    public void OnCreateBoostDraw() => _counter = Math.Min(_counter + 1, _config.SelectionThreshold);

    /// Who passes such a boost over waits a little less long for the next.
    public void OnBoostsChosenFromSelection(IEnumerable<BoostInstance> chosen, IEnumerable<BoostInstance> offered)
    {
        if (chosen.Any(PitiesBoostInstance)) _counter = 0;
        else if (offered.Any(PitiesBoostInstance) && _config.TimerSubtractOnDontPick is { } range)
            _counter = Math.Max(_counter - Dice.Range(range.Min, Math.Max(range.Min, range.Max) + 1), 0);
    }
}
