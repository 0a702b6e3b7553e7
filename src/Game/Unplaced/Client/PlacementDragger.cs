/*
 * Switches the objects that show a drag and a placement: each component remembers its state,
 * ignores a repeat and keeps its object active in every state but Hidden.
 */
namespace Game.Client;

/// Shows what is being dragged.
public sealed partial class PlacementDragger : Component
{
    public enum State { Hidden, DraggingFromPortrait, DraggingFromMarker }

    private State _currentState;

    public void SetState(State newState)
    {
        // Hidden is the starting value, so hiding a fresh dragger returns here and leaves
        // ActiveSelf as it was.
        if (_currentState == newState) return;
        _currentState = newState;
        Object.ActiveSelf = newState != State.Hidden;
    }
}

/// Shows where somebody is placed, or would be.
public sealed class PlacementMarker : Component
{
    public enum Mode { Hidden, Marker, Preview }

    private Mode _currentMode;

    public void SetMode(Mode newMode)
    {
        if (_currentMode == newMode) return;
        _currentMode = newMode;
        Object.ActiveSelf = newMode != Mode.Hidden;
    }
}
