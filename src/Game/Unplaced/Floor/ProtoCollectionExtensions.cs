/*
 * Resizes a repeated field in place, adding new messages or removing from the end, so the
 * remaining elements stay untouched.
 */
using Google.Protobuf;
using Google.Protobuf.Collections;

namespace Game.Floor;

/// Lists of messages as editors need them.
public static class ProtoCollectionExtensions
{
    public static void SetArraySize<T>(this RepeatedField<T> array, int newSize) where T : IMessage, new()
    {
        while (array.Count < newSize) array.Add(new T());
        while (array.Count > newSize) array.RemoveAt(array.Count - 1);
    }
}
