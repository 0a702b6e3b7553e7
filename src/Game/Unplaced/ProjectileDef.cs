/*
 * Carries the visual effect of a projectile's impact.
 */
namespace Game.Battle;

public sealed partial class ProjectileDef
{
    public VfxRefDef ImpactEffect;
}
