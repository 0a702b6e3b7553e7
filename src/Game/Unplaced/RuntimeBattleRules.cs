/*
 * Exposes the id in the header of the rules that it wraps.
 */
namespace Game.Battle;

public sealed partial class RuntimeBattleRules
{
    public ulong BaseAssetId => _rules.Header.Id;
}
