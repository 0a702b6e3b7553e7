/*
 * Holds a set of states and passes the component's updates to the current one. Subclasses register
 * states with CreateState and move between them with ChangeState, which calls the old state's
 * exit, then the new state's enter, then StateChangedEvent. States are registered under their
 * numbers, so names from two enumerations with the same number share one entry.
 */
namespace Game.Ui;

/// The base of things that are always busy with one of a few states: banners that count down, villagers that walk and rest.
public abstract partial class TolvenarkFiniteStateMachine : Component
{
    public delegate void OnStateChanged(FSMState newState);

    private readonly Dictionary<int, FSMState> _stateList = [];
    private FSMState? _currentState;
    private string _currentStateString = "";

    public event OnStateChanged? StateChangedEvent;

    /// <summary>
    /// If the number is taken, the known state comes back as it was and the callbacks passed here
    /// are not added.
    /// </summary>
    public virtual FSMState CreateState(Enum name, FSMState.OnUpdateState? onUpdate, FSMState.OnEnterState? onEnter, FSMState.OnExitState? onExit)
    {
        if (_stateList.TryGetValue(FSMState.NumberOf(name), out var known))
        {
            EngineConsole.Warning($"{Name} does already have a state called '{known}'. Please choose another name");
            return known;
        }
        var state = new FSMState(name);
        // Added behind the state's own OnUpdate, which keeps its time.
        state.onUpdateState += onUpdate;
        state.onEnterState += onEnter;
        state.onExitState += onExit;
        _stateList[state.GetStateRawValue()] = state;
        return state;
    }

    protected override void Update() => _currentState?.onUpdateState?.Invoke();
    protected override void FixedUpdate() => _currentState?.onFixedUpdateState?.Invoke();
    protected override void LateUpdate() => _currentState?.onLateUpdateState?.Invoke();

    /// Without a word to anybody.
    public virtual void ClearState() => (_currentState, _currentStateString) = (null, "");

    public virtual void ChangeState(Enum name)
    {
        if (_stateList.TryGetValue(FSMState.NumberOf(name), out var state))
        {
            ChangeState(state);
            return;
        }
        EngineConsole.Error($"No state named '{name}' was found for game object '{Name}'. Changing to null state!");
        // The current state is still left properly, with its exit callback.
        ChangeState((FSMState?)null);
        _currentStateString = "";
    }

    public virtual void ChangeState(FSMState? state)
    {
        var previous = _currentState;
        // Changing to the current state does nothing: no exit, no enter, and its time runs on.
        if (ReferenceEquals(state, previous)) return;
        previous?.onExitState?.Invoke(state);
        // Set between exit and enter: during exit IsInState still answers for the old state,
        // during enter for the new one.
        _currentState = state;
        // Without a new state there is nothing to enter, and StateChangedEvent stays silent.
        if (state is null) return;
        if (!HasState(state)) EngineConsole.Warning("Changing to a state that is not registered in the state list! This might not be what you want to do.");
        _currentStateString = state.ToString();
        state.onEnterState?.Invoke(previous);
        StateChangedEvent?.Invoke(state);
    }

    /// <summary>
    /// By reference, not by number: an equal state made elsewhere does not count as registered.
    /// </summary>
    public bool HasState(FSMState state) => _stateList.Values.Any(known => ReferenceEquals(known, state));
    public bool IsInState(Enum name) => _currentState == name;
}
