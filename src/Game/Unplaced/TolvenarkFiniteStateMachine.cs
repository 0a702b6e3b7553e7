/*
 * Registers states by raw value and exposes the default state and the time spent in the current
 * one.
 */
namespace Game.Ui;

public abstract partial class TolvenarkFiniteStateMachine
{
    public float CurrentStateTimeUnscaled => _currentState?.StateTimeUnscaled ?? 0;

    protected FSMState? DefaultState => _defaultState;

    public void AddState(FSMState state)
    {
        // The state registered first keeps its place; the newcomer is refused.
        if (!_stateList.TryAdd(state.GetStateRawValue(), state))
        {
            EngineConsole.Warning($"{Name} does already have a state called '{state}'. Cannot add new state with this name.");
            return;
        }
        // Reached only after a successful add, so the first state registered becomes the default.
        if (_stateList.Count == 1) _defaultState = state;
    }
}
