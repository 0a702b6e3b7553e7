using Engine.Ui;
using Game.Battle;
using Game.Floor;
using Game.Ui;
using static Game.Battle.CombatMaths;

namespace Game.Client;

public sealed partial class LevelHeroPortrait
{
    public bool IsInUse() => _hero is not null;
}
