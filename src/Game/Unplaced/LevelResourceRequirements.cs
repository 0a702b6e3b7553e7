/*
 * Collects the effects and characters that entities and projectiles need into a LevelResourceSet.
 * The caller owns the set and can pass the same one to many calls, as they only add to it.
 */
using Game.Client;

namespace Game.Battle;

public static partial class LevelResourceRequirements
{
    public static void ScrapeEntityForResourceRequirements(Entity entity, LevelResourceSet set)
    {
        // An entity without an appear effect has an empty string here and adds no path.
        if (entity.appearEffect.Length > 0) set.AddVfxPath(entity.appearEffect, 1);
        // A type that converts to 0 stands for no character and is skipped.
        if (NewCharacterAssets.CharacterTypeIdConverter(entity.type) is var type && type != 0)
            set.AddCharacter(type, CardsTools.CombineVisualVariantName(entity.visualVariantSkin, 1));
    }

    public static void ScrapeProjectileForResourceRequirements(ProjectileDef projectileDef, int count, LevelResourceSet set)
    {
        // All four effects get the same count, whichever of them a given projectile ends up
        // playing.
        AddEffect(projectileDef.Effect, count, set);
        AddEffect(projectileDef.HitEffect, count, set);
        AddEffect(projectileDef.ImpactEffect, count, set);
        AddEffect(projectileDef.InFlightHitEffect, count, set);
    }
}
