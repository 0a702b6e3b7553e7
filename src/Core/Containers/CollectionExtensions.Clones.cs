using System.Collections;

namespace Core;

public static partial class CollectionExtensions
{
    /// Stands for so many copies of one value, to be copied into an array. It can't be enumerated.
    public readonly struct CloneCollection<T>(int count, T value) : ICollection, IEnumerable<T>
    {
        private readonly T _default = value;

        public int Count { get; } = count;

        public void CopyTo(Array array, int index)
        {
            for (int i = Count - 1; i >= 0; i--) array.SetValue(_default, index + i);
        }

        public IEnumerator<T> GetEnumerator() => throw new NotImplementedException();
        IEnumerator IEnumerable.GetEnumerator() => throw new NotImplementedException();
        public object SyncRoot => throw new NotImplementedException();
        public bool IsSynchronized => throw new NotImplementedException();
    }
}
