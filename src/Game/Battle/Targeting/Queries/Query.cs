namespace Game.Battle;

/// Finds characters by conditions. It copies and tests nothing until it is walked, and each walk sees the battle as it is.
public sealed partial class Query
{
    private readonly List<CharacterGo> _source;
    private BinaryFilter _acceptFilter, _rejectFilter;
    private List<ISpatialFilter>? _spatialFilters;
    private bool _hasConditions, _writeProtected;

    public Query(IEnumerable<CharacterGo> characters) => _source = [.. characters];

    /// Shares the list.
    public Query(List<CharacterGo> list) => _source = list;

    public Query(Query other)
    {
        _source = other._source;
        (_acceptFilter, _rejectFilter) = (other._acceptFilter.Clone(), other._rejectFilter.Clone());
        if (other._spatialFilters is not null) _spatialFilters = [.. other._spatialFilters];
        _hasConditions = other._hasConditions;
    }

    public bool Clean => !_hasConditions;

    public Query Clone() => new(this);

    /// From now on only clones take conditions.
    public Query Protect()
    {
        _writeProtected = true;
        return this;
    }

    /// Keeps those who pass now. Without conditions it still follows the source.
    public Query Bake() => new(_hasConditions ? Resolve() : _source);

    public Sequence Iterate() => new(this);

    public List<CharacterGo> Resolve()
    {
        List<CharacterGo> found = [];
        foreach (var character in Iterate()) found.Add(character);
        return found;
    }

    public bool Contains(CharacterGo character) => _hasConditions ? _source.Contains(character) && Passes(character) : _source.Contains(character);

    private bool Passes(CharacterGo? character)
    {
        if (!character.Exists()) return false;
        if (!_hasConditions) return true;
        if (!_acceptFilter.CheckAccept(character) || _rejectFilter.CheckReject(character)) return false;
        if (_spatialFilters is null) return true;

        foreach (var filter in _spatialFilters)
        {
            bool contains = filter.IsPrecise()
                ? filter.Contains(CharacterShape.Of(character).Shape, character.Position)
                : filter.Contains(character.Position);
            if (contains != filter.DoesAcceptContained()) return false;
        }
        return true;
    }
}
