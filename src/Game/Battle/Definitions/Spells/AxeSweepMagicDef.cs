using static Game.Battle.CombatMaths;

namespace Game.Battle.Definitions;

/// An axe that flies in a curve and comes back. No spell holds it yet.
public sealed partial class AxeSweepMagicDef
{
    public PowerDef? Power;
    public float Speed = 800, CurveFlightTime = 2, RotationSpeed = 30, CurveScale = 1;
    public RangeCategory Distance = RangeCategory.Short;
}
