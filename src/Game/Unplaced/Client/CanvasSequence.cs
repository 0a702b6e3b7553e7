/*
 * Gives read access to the sequence number and state held in its fields.
 */
namespace Game.Client;

public abstract partial class CanvasSequence
{
    public int CurrentSequence => _sequence;

    public State CurrentState => _state;
}
