using Game.Client;
using Game.Floor;
using MatchServer;
using Proto;
using Proto.Config.Protoworld;
using Proto.Level.GameResult;

namespace Game.Battle;

public sealed partial class ServerLevelScene
{
    public CombatGroup? GetCombatGroup(string name) => _combatGroups.GetValueOrDefault(name);
}
