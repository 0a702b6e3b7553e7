/*
 * Registers states by number and exposes the current one. States come from CreateState, are added
 * through AddState, and the first one becomes the default. The time getters fall back to 0 while
 * no state is current.
 */
namespace Game.Ui;

public abstract partial class TolvenarkFiniteStateMachine
{
    private FSMState? _defaultState;

    public float CurrentStateTimeUnscaled => _currentState?.StateTimeUnscaled ?? 0;

    protected FSMState? DefaultState => _defaultState;

    public void AddState(FSMState state)
    {
        // A second state with the same number is refused with a warning and the first one stays,
        // so its callbacks keep working.
        if (!_stateList.TryAdd(state.GetStateRawValue(), state))
        {
            EngineConsole.Warning($"{Name} does already have a state called '{state}'. Cannot add new state with this name.");
            return;
        }
        // The count is 1 right after the first successful add, so the order of adding decides the
        // default.
        if (_stateList.Count == 1) _defaultState = state;
    }

    public FSMState? CurrentState => _currentState;
    public string CurrentStateString => _currentStateString;
    public float CurrentStateTime => _currentState?.StateTime ?? 0;

    public virtual FSMState CreateState(Enum name, FSMState.OnUpdateState? onUpdate, FSMState.OnEnterState? onEnter, FSMState.OnExitState? onExit,
        FSMState.OnFixedUpdateState? onFixedUpdate, FSMState.OnLateUpdateState? onLateUpdate)
    {
        // Builds on the shorter overload, so an override of that one applies here too; a null
        // callback adds nothing.
        var state = CreateState(name, onUpdate, onEnter, onExit);
        state.onFixedUpdateState += onFixedUpdate;
        state.onLateUpdateState += onLateUpdate;
        return state;
    }

    /// <summary>
    /// NumberOf must give the same number as GetStateRawValue, the key under which AddState stores.
    /// </summary>
    public bool HasState(Enum name) => _stateList.ContainsKey(FSMState.NumberOf(name));
    public bool IsInState(int value) => _currentState == value;
}
