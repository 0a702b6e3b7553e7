namespace Game.Battle;

/// The enemy squads of one kind, by the names of their combat groups.
public sealed class EnemySquadController<T> where T : EnemySquad, new()
{
    private readonly Dictionary<string, T> _squads = [];

    public T GetSquad(string? combatGroupName)
    {
        combatGroupName ??= "";
        if (!_squads.TryGetValue(combatGroupName, out var squad)) _squads[combatGroupName] = squad = new T();
        return squad;
    }

    public Dictionary<string, T>.ValueCollection GetAllSquads() => _squads.Values;

    public void Tick()
    {
        foreach (var squad in _squads.Values) squad.Tick();
    }
}
