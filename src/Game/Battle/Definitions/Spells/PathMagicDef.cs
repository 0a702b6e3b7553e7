using Proto;

namespace Game.Battle;

/// Flyers along paths, each with a spell that may ride on it.
public sealed class PathMagicDef : SpellKindDef<PathMagicDef.ModDef>
{
    public SpellTypeId[]? AttachedMagicIds;     // by path
    public string[]? AttachedMagicModIds;       // one for each of those spells
    public PathDef[]? Paths;
    public float MaxDistance = 1000;
    public string StartAttachmentPoint = "";
    public float DamageCooldownTime = 1;        // seconds until the same character is hit again
    public CatchAreaDef? MovingCatchArea;       // around each flyer

    public override IEnumerable<PowerDef?> GetAllPowerDefs() => [Power, .. Paths!.Select(path => path.Power)];

    public override CatchArea GetCatchArea() =>
        new() { AreaShape = CatchArea.Shape.MultiplePaths, SourcePathList = Paths, PathScale = MaxDistance };

    public override MagicBase CreateMagic(MagicInstanceGo instance) => new PathMagic(instance, this);

    public sealed class ModDef : ISpellModDefSpecialisation
    {
        public PowerDef? Power;
        public PowerDef.ModDef? PowerMod;
        [EmptyCounts] public SpellTypeId[]? AttachedMagicIds;
        [EmptyCounts] public string[]? AttachedMagicModIds;
        public string[]? AdditionalAttachedMagicModIds;
        [EmptyCounts] public PathDef[]? Paths;
        public float MaxDistance = Unset.Float;
        public string StartAttachmentPoint = "";
        public float DamageCooldownTime = Unset.Float;
        public CatchAreaDef? MovingCatchArea;
    }
}
