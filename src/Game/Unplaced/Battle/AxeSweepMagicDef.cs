using static Game.Battle.CombatMaths;

namespace Game.Battle;

/// An axe that flies in a curve and comes back. No spell holds it yet.
public sealed class AxeSweepMagicDef : ISpellDefSpecialisation
{
    public PowerDef? Power;
    public float Speed = 800, CurveFlightTime = 2, RotationSpeed = 30, CurveScale = 1;
    public RangeCategory Distance = RangeCategory.Short;

    public PowerDef? GetPowerDef() => Power;
    public IEnumerable<PowerDef?> GetAllPowerDefs() => [Power];
    public CatchArea GetCatchArea() => CatchArea.None;
    public MagicBase CreateMagic(MagicInstanceGo instance) => throw new NotSupportedException("Nobody throws it yet.");
    public IModdableDef Clone() => (IModdableDef)MemberwiseClone();
    public void Modify(IModdableDef.IModDef? mod, IModdableDef.ModType type) { }
}
