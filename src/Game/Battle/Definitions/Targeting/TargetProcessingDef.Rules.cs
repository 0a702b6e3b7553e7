/*
 * Resolves the rule for each kind of target, falling back to the common default.
 */
namespace Game.Battle;

public sealed partial class TargetProcessingDef
{
    public TargetUsage GetCharacterRule() => OrDefault(IfCharacter);
    public TargetUsage GetBuildingRule() => OrDefault(IfBuilding);
    public TargetUsage GetPositionRule() => OrDefault(IfPosition);
    public TargetUsage GetSelfRule() => OrDefault(IfSelf);
    public TargetUsage GetGiantRule() => OrDefault(IfGiant);

    /// <summary>
    /// UseDefault is 0, so an unset field gets Default, which starts as Unmodified.
    /// </summary>
    private TargetUsage OrDefault(TargetUsage usage) => usage == TargetUsage.UseDefault ? Default : usage;
}
