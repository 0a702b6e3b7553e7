/*
 * Keeps one protobuf message and replaces a missing one with an empty message on the next read of
 * Proto, so readers never get null; each assignment to Proto goes through Wrap, which a derived
 * class can override.
 */
using Google.Protobuf;

namespace Game.Floor;

/// Holds a message inside authored data.
public class ProtoWrapper<T> where T : class, IMessage, new()
{
    /// <summary>
    /// Null after a null was passed to the constructor or to Wrap; the getter of Proto fills it in
    /// again.
    /// </summary>
    private T? _proto;

    public ProtoWrapper() => _proto = new T();
    /// <summary>
    /// Writes the field directly and not through Wrap, so an override of Wrap doesn't run while the
    /// base is still being constructed.
    /// </summary>
    public ProtoWrapper(T proto) => _proto = proto;

    /// <summary>
    /// Lets callers assign null although the getter never answers null: the assignment clears the
    /// message, and the next read makes an empty one.
    /// </summary>
    [System.Diagnostics.CodeAnalysis.AllowNull]
    public T Proto
    {
        // The new message is stored as well as returned, so changes made to it are still there at
        // the next read.
        get => _proto ??= new T();
        set => Wrap(value);
    }

    /// <summary>
    /// The one way in for a message after construction. An override has to call the base or the
    /// field keeps its former message.
    /// </summary>
    public virtual void Wrap(T? t) => _proto = t;
}
