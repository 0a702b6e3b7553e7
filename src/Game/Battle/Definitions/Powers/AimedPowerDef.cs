namespace Game.Battle;

/// Powers with an aim of their own. Without rules of aim assist they go for the attacker's target.
public sealed class AimedPowerDef
{
    public PowerDef[]? Powers;
    public AimAssistDef[]? AimAssist;
    public AimFilterDef? AimFilters;
    public TargetFilterDef? TargetFilters;
    public TargetProcessingDef? TargetProcessing;
    public CatchAreaDef? CatchArea;
}
