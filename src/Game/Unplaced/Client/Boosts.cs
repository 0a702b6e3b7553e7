using Engine.Ui;
using Game.Battle;
using Game.Floor;
using Game.Ui;
using Proto;
using Proto.GameData.Boosts;
using BoostTools = Game.Battle.BoostTools;
using TeamId = Game.Battle.CombatMaths.TeamId;

namespace Game.Client;

public sealed partial class BoostOptionUi
{
    public void Hide() => SetState(State.Hidden);
}
