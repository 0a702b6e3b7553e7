/*
 * Tells whether the last attacker is a fit target, and walks the target hierarchy by index.
 */
namespace Game.Battle;

public sealed partial class TargetFinder
{
    public bool HasLastAttacker() => IsFit(_lastAttacker);

    /// In the order of their rank.
    public HierarchyWalk TargetHierarchy => new(_targetHierarchy);

    /// Goes on when targets are lost meanwhile.
    public struct HierarchyWalk : IEnumerable<CharacterGo>
    {
        /// <summary>
        /// The live list, not a copy, so MoveNext compares with its present Count.
        /// </summary>
        private readonly List<TargetHierarchyEntry> _entries;
        /// <summary>
        /// Starts before the first entry, so Current may be read only after MoveNext returned true.
        /// </summary>
        private int _at = -1;

        internal HierarchyWalk(List<TargetHierarchyEntry> entries) => _entries = entries;

        public readonly CharacterGo Current => _entries[_at].Character;
        public bool MoveNext() => ++_at < _entries.Count;
        public readonly HierarchyWalk GetEnumerator() => this;
        /// <summary>
        /// Callers that go through the interface, such as LINQ, get a copied list and don't see
        /// later changes.
        /// </summary>
        readonly IEnumerator<CharacterGo> IEnumerable<CharacterGo>.GetEnumerator() => _entries.ConvertAll(static entry => entry.Character).GetEnumerator();
        readonly System.Collections.IEnumerator System.Collections.IEnumerable.GetEnumerator() => ((IEnumerable<CharacterGo>)this).GetEnumerator();
    }
}
