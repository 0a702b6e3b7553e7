/*
 * Walks a query with foreach and without building a list. Each character is tested only when the
 * walk reaches it, so changes made to characters further on still count. The source list must stay
 * as it is meanwhile, since its enumerator throws once the list has changed.
 */
using System.Collections;

namespace Game.Battle;

public sealed partial class Query
{
    /// A walk over those who pass. With foreach it costs no memory.
    public readonly struct Sequence(Query query) : IEnumerable<CharacterGo>
    {
        public Enumerator GetEnumerator() => new(query._source, query);
        IEnumerator<CharacterGo> IEnumerable<CharacterGo>.GetEnumerator() => GetEnumerator();
        IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();
    }

    /// Without a query every character that exists passes.
    public struct Enumerator(List<CharacterGo> source, Query? query) : IEnumerator<CharacterGo>
    {
        /// <summary>
        /// Must not be readonly. The enumerator of a List is a struct that changes as it moves, and
        /// a readonly field would move only a copy and stay at the start.
        /// </summary>
        private List<CharacterGo>.Enumerator _walk = source.GetEnumerator();

        public readonly CharacterGo Current => _walk.Current;
        readonly object IEnumerator.Current => Current;

        public bool MoveNext()
        {
            while (_walk.MoveNext())
                if (query?.Passes(_walk.Current) ?? _walk.Current.Exists()) return true;
            return false;
        }

        public readonly void Reset() => throw new NotSupportedException("Ask the query for a new walk.");
        public readonly void Dispose() { }
    }
}
