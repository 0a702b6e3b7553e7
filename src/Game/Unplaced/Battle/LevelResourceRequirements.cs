/*
 * Collects the effects and characters a level will need into a LevelResourceSet, from entities,
 * projectiles and whole dungeons. Callers pass the set in and it is added to, so several scrapes
 * can share one.
 */
using Game.Client;
using Game.Floor;
using Proto.GameData.Dungeons;

namespace Game.Battle;

public static partial class LevelResourceRequirements
{
    public static void ScrapeEntityForResourceRequirements(Entity entity, LevelResourceSet set)
    {
        if (entity.appearEffect.Length > 0) set.AddVfxPath(entity.appearEffect, 1);
        // A type that converts to 0 names no character and is skipped.
        if (NewCharacterAssets.CharacterTypeIdConverter(entity.type) is var type && type != 0)
            set.AddCharacter(type, CardsTools.CombineVisualVariantName(entity.visualVariantSkin, 1));
    }

    public static void ScrapeProjectileForResourceRequirements(ProjectileDef projectileDef, int count, LevelResourceSet set)
    {
        AddEffect(projectileDef.Effect, count, set);
        AddEffect(projectileDef.HitEffect, count, set);
        AddEffect(projectileDef.ImpactEffect, count, set);
        AddEffect(projectileDef.InFlightHitEffect, count, set);
    }

    public static void ScrapeDungeonForResourceRequirements(Dungeon dungeon, EnemyTypeResolver enemyResolver, LevelResourceSet set)
    {
        // Without loaded game data nothing is added and no error is raised.
        if (Rozaru.GameData.Get() is not { } data) return;
        // Rooms whose asset is not found, or that have no enemy layout, are passed over.
        foreach (var instance in dungeon.RoomChains.SelectMany(chain => chain.Rooms))
            if (data.RoomAssets.GetWrapperByGuid(instance.RoomId, out var room) && room.Data.EnemyLayout is { } layout)
                ScrapeEnemies(layout, enemyResolver, set);
    }
}
