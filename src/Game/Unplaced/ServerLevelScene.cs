/*
 * Identifies itself as the server's scene and finds combat groups by name, with null for an
 * unknown one.
 */
namespace Game.Battle;

public sealed partial class ServerLevelScene
{
    public CombatGroup? GetCombatGroup(string name) => _combatGroups.GetValueOrDefault(name);

    public bool IsServer => true;
    public ILevelLoader? LevelLoader => _nextLevelLoader;
}
