/*
 * Tells whether the client joined late, as the spawn state has it at that moment.
 */
namespace Game.Battle;

public sealed partial class DirectorGo
{
    public bool ClientLateJoined => _spawnState.IsLateJoin;
}
