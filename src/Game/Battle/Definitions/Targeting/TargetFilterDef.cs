using static Game.Battle.CombatMaths;

namespace Game.Battle;

/// Which characters a power may affect; altitudes are relative to its source.
public sealed class TargetFilterDef
{
    public bool AffectsSelf = true, AffectsCharacters = true, AffectsBuildings = true;
    public float BelowHealthFraction = 1;               // admits this fraction too
    public int MinRelativeAltitude = int.MinValue, MaxRelativeAltitude = int.MaxValue;
    public TargetTeam TeamFilter;
}
