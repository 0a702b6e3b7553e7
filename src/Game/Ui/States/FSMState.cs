/*
 * A state made of delegates that a state machine calls on entering, on leaving and on each kind of
 * update. The constructor puts the class's own virtual methods into them first, so callbacks added
 * with += run after those. Equality and hash go by the number of the name, worked out once and
 * then kept.
 */
namespace Game.Ui;

/// One thing that a state machine can be busy with. It is what its name's number says: names of two enumerations may mean the same state.
public class FSMState
{
    public delegate void OnEnterState(FSMState? fromState);
    public delegate void OnUpdateState();
    public delegate void OnFixedUpdateState();
    public delegate void OnLateUpdateState();
    public delegate void OnExitState(FSMState? toState);

    /// <summary>
    /// Marks a number not worked out yet. States without a name keep it, so they equal one another.
    /// </summary>
    private const int NotComputed = int.MinValue;

    public Enum? Name;
    /// <summary>
    /// Add to these with +=; a plain assignment would drop OnEnter and its kin, and with them the
    /// counting of StateTime.
    /// </summary>
    public OnEnterState? onEnterState;
    public OnUpdateState? onUpdateState;
    public OnFixedUpdateState? onFixedUpdateState;
    public OnLateUpdateState? onLateUpdateState;
    public OnExitState? onExitState;

    private int _intValue = NotComputed;

    public FSMState()
    {
        (onUpdateState, onFixedUpdateState, onLateUpdateState, onEnterState, onExitState) = (OnUpdate, OnFixedUpdate, OnLateUpdate, OnEnter, OnExit);
    }

    public FSMState(Enum name) : this()
    {
        // The number is fixed right after this, so a later change of Name does not alter what the
        // state equals.
        Name = name;
        GetStateRawValue();
    }

    /// Seconds since it was entered, of the game and of the clock on the wall.
    public float StateTime { get; private set; }
    public float StateTimeUnscaled { get; private set; }

    protected virtual void OnUpdate()
    {
        StateTime += Clock.Delta;
        StateTimeUnscaled += Clock.UnscaledDelta;
    }

    protected virtual void OnFixedUpdate() { }
    protected virtual void OnLateUpdate() { }
    protected virtual void OnEnter(FSMState? fromState) => (StateTime, StateTimeUnscaled) = (0, 0);
    /// <summary>
    /// Runs ahead of added exit callbacks, which therefore already read zero in both times.
    /// </summary>
    protected virtual void OnExit(FSMState? toState) => (StateTime, StateTimeUnscaled) = (0, 0);

    public int GetStateRawValue()
    {
        if (_intValue == NotComputed && Name is not null) _intValue = NumberOf(Name);
        return _intValue;
    }

    internal static int NumberOf(Enum name) => name.ToInt();

    public bool EqualsAsInt(int value) => GetStateRawValue() == value;

    public override bool Equals(object? other) => other switch
    {
        FSMState state => EqualsAsInt(state.GetStateRawValue()),
        Enum name => EqualsAsInt(NumberOf(name)),
        _ => false,
    };

    /// <summary>
    /// Agrees with Equals. It changes if a nameless state is given a name, so such a state should
    /// not be a dictionary key before that.
    /// </summary>
    public override int GetHashCode() => GetStateRawValue();
    public override string ToString() => Name?.ToString() ?? "NULL";

    /// <summary>
    /// A missing state equals only a missing name. Two FSMState variables compared with == still go
    /// by reference, since no operator here takes two states.
    /// </summary>
    public static bool operator ==(FSMState? state, Enum? name) => state is null ? name is null : name is not null && state.Equals(name);
    public static bool operator !=(FSMState? state, Enum? name) => !(state == name);
    public static bool operator ==(FSMState? state, int value) => state is not null && state.EqualsAsInt(value);
    public static bool operator !=(FSMState? state, int value) => !(state == value);
}
