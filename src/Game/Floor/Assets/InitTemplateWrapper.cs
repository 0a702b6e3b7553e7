namespace Game.Floor;

/// An object that is made once at the start and survives every scene. What needs its service waits until that runs.
public partial class InitTemplateWrapper : Component
{
    private readonly List<Action> _initializationActions = [];
    private bool _pendingInitialization, _instantiated;

    /// Off: it takes no part.
    protected virtual bool InstantiateWrappedTemplate => true;
    protected virtual void PrepareInstanceVariable() { }

    /// Asked each frame until it succeeds.
    protected virtual bool InitializeInternal() => true;
    protected virtual bool IsReadyToInitialize() => true;

    public void Instantiate()
    {
        if (_instantiated || !InstantiateWrappedTemplate) return;
        _instantiated = true;
        Host.Scenes.KeepThroughLoads(Object);
        PrepareInstanceVariable();
    }

    public void AddInitializationAction(Action? action)
    {
        if (!_pendingInitialization && _instantiated)
        {
            action?.Invoke();
            return;
        }
        _pendingInitialization = true;
        if (action is not null) _initializationActions.Add(action);
    }

    protected override void Update()
    {
        if (!_pendingInitialization || !_instantiated || !IsReadyToInitialize() || !InitializeInternal()) return;
        var due = _initializationActions.ToArray();
        _initializationActions.Clear();
        _pendingInitialization = false;
        foreach (var action in due) action();
    }
}
