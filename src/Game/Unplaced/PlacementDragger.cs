/*
 * Tracks the drag state and keeps the object active in every state but Hidden.
 */
namespace Game.Client;

public sealed partial class PlacementDragger
{
    private State _currentState;

    public void SetState(State newState)
    {
        // Repeats return early, so the object's activity is touched only on a real change.
        if (_currentState == newState) return;
        _currentState = newState;
        Object.ActiveSelf = newState != State.Hidden;
    }
}
