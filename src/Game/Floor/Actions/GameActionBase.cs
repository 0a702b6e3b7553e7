namespace Game.Floor;

/// One step of a flow. Started once when its turn comes, then ticked every frame until it has finished.
public abstract class GameActionBase
{
    private GameActionSequencer? _sequencer;
    private bool _started;

    protected GameActionBase()
    {
        string name = GetType().Name;
        PrettyName = name.StartsWith("GameAction", StringComparison.Ordinal) ? name["GameAction".Length..] : name;
    }

    /// What logs call it.
    public string PrettyName { get; set; }
    public bool Started => _started;

    public abstract void OnStart();

    /// True while there is more to do.
    public abstract bool OnTick();

    /// At the end of the queue.
    public GameActionBase? Queue(GameActionBase action) => _sequencer!.Queue(action);

    /// Before this one, which waits until the other has finished.
    public GameActionBase? QueueFront(GameActionBase action) => _sequencer!.QueueFront(action, this);

    /// Right after this one.
    public GameActionBase? QueueAfter(GameActionBase action) => _sequencer!.QueueAfter(action, this);
    public GameActionBase? QueueAfter(GameActionBase action, GameActionBase after) => _sequencer!.QueueAfter(action, after);

    public void Start()
    {
        if (_started) return;
        _started = true;
        OnStart();
    }

    public void SetSequencer(GameActionSequencer sequencer) => _sequencer = sequencer;
}
