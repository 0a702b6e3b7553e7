/*
 * Searches characters lazily, either in a list or as a single one that was found beforehand. Each
 * MoveNext takes candidates from a Query.Enumerator until one gets through Passes, which puts the
 * state of the character before the caller's test. The test is a struct given as a type parameter,
 * so it is stored and called without boxing.
 */
using System.Collections;

namespace Game.Battle;

/// What a search asks of each character.
public interface ICharacterTest
{
    bool Passes(CharacterGo candidate);
}

/// The living characters of a level that pass a test, found one by one. With foreach it costs no memory.
public readonly partial struct CharacterWalk<TTest> : IEnumerable<CharacterGo> where TTest : struct, ICharacterTest
{
    private readonly List<CharacterGo>? _all;           // null: there is only the one
    private readonly Query? _validTargets;
    private readonly bool _includeOnTargetPriority;
    private readonly CharacterGo? _one;
    private readonly TTest _test;

    /// Given valid targets take the place of all active characters.
    internal CharacterWalk(GameRegistry registry, Query? validTargets, bool includeOnTargetPriority, in TTest test) =>
        (_all, _validTargets, _includeOnTargetPriority, _test) = (registry.AllCharacters, validTargets, includeOnTargetPriority, test);

    /// Finds one character, or none.
    internal CharacterWalk(CharacterGo? one) => _one = one;

    /// <summary>
    /// A foreach over the struct itself picks this method and keeps the enumerator on the stack.
    /// Through the interfaces below it is boxed and does cost memory.
    /// </summary>
    public Enumerator GetEnumerator() => new(this);
    IEnumerator<CharacterGo> IEnumerable<CharacterGo>.GetEnumerator() => GetEnumerator();
    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();

    /// <summary>
    /// Adds to what the list already holds, without clearing it.
    /// </summary>
    public void AddTo(List<CharacterGo> matches)
    {
        foreach (var character in this) matches.Add(character);
    }

    /// <summary>
    /// Activity is asked only when no valid targets were given, so a query of valid targets may
    /// bring in inactive characters. The dead are left out in both cases. The test comes last and
    /// sees only candidates that got through the rest.
    /// </summary>
    private bool Passes(CharacterGo candidate) =>
        (_validTargets is not null || candidate.IsActive()) && !candidate.IsDead() &&
        (_includeOnTargetPriority || candidate.PriorityType != CharacterDef.PriorityType.OnTarget) && _test.Passes(candidate);

    public struct Enumerator : IEnumerator<CharacterGo>
    {
        private readonly CharacterWalk<TTest> _search;
        private Query.Enumerator _walk;

        internal Enumerator(in CharacterWalk<TTest> search)
        {
            _search = search;
            // Without valid targets the walk has no query and lets through every character that
            // exists, leaving the rest to Passes. Underneath is the enumerator of a List, which
            // throws on the next step if the loop adds or removes characters in that list.
            if (search._all is not null) _walk = search._validTargets?.Iterate().GetEnumerator() ?? new Query.Enumerator(search._all, null);
        }

        public CharacterGo Current { get; private set; } = null!;
        readonly object IEnumerator.Current => Current;

        public bool MoveNext()
        {
            if (_search._all is null)
            {
                // Current also marks whether the one has been handed out, as it is null only
                // before that. The one is not put to Passes, so whoever supplies it has to have
                // checked it.
                if (Current is not null || _search._one is null) return false;
                Current = _search._one;
                return true;
            }
            while (_walk.MoveNext())
            {
                if (!_search.Passes(_walk.Current)) continue;
                Current = _walk.Current;
                return true;
            }
            return false;
        }

        public readonly void Reset() => throw new NotSupportedException("Ask the search for a new walk.");
        public readonly void Dispose() { }
    }
}
