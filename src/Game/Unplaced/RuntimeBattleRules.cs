using Proto;
using Proto.GameData.GameMode;
using static Proto.CombatModifier.Types;

namespace Game.Battle;

public sealed partial class RuntimeBattleRules
{
    public ulong BaseAssetId => _rules.Header.Id;
}
