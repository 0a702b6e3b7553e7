/*
 * Serializes a message array against its previous value by passing both to Fixed with a Messages
 * helper for the element type.
 */
namespace Game.Battle.States;

public ref partial struct MsgFields
{
    public void MessageArray<N>(N?[] value, N?[] prev) where N : class, IMsg, new() => Fixed(value, prev, new Messages<N>());
}
