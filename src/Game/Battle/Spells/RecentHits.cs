namespace Game.Battle;

/// Whom a spell has just hit, and for how many seconds it spares them.
public sealed class RecentHits
{
    private readonly Dictionary<CharacterGo, float> _left = [];

    public bool Contains(CharacterGo character) => _left.ContainsKey(character);
    public void Add(CharacterGo character, float seconds) => _left[character] = seconds;
    public void Clear() => _left.Clear();

    public void Tick()
    {
        foreach (var (character, left) in _left)
            if (left > Dt.Fixed) _left[character] = left - Dt.Fixed;
            else _left.Remove(character);
    }
}
