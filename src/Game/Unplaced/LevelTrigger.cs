using Game.Floor;
using Proto.Tutorial;
using static Game.Battle.CombatMaths;
using static Game.Battle.GameModeBase;

namespace Game.Battle;

public sealed partial class LevelTrigger
{
    public void CheckTriggerValidity(TriggerEffect effect) { }
}
