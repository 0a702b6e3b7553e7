/*
 * Records which heroes a boost would reach, with their type and ability level at that moment, so
 * that the record stays as it was when they change later. Generate walks the controlled characters
 * of all players and keeps those that pass the target filter of at least one definition.
 */
using Game.Floor;
using Proto;

namespace Game.Battle;

/// A hero for whom a boost was offered, as he was then.
public readonly partial record struct BoostSelectionCharacterContext(SyncedObjectId Sid, CharacterTypeId CharacterType, int SpecialAbilityLevel)
{
    public static BoostSelectionCharacterContext Generate(CharacterGo character) =>
        new(character.SyncedObjectId, character.TypeId, character.Blackboard.SpecialAbilityLevel);
}

/// Whom an offer concerned when it was drawn.
public readonly partial record struct BoostSelectionContext(List<BoostSelectionCharacterContext>? AffectedHeroes)
{
    /// <summary>
    /// AffectedHeroes is null here, but an empty list when Generate finds nobody.
    /// </summary>
    public static BoostSelectionContext None => default;

    public static BoostSelectionContext Generate(LevelGo level, BoostInstance boostInstance)
    {
        var heroes = new List<BoostSelectionCharacterContext>();
        // Made into a list because the lazy query would otherwise run again for each hero.
        var boosts = BoostTools.GetBoostDefsForBoostInstance(boostInstance, Rozaru.GameData.Get()!.BoostTools).ToList();
        foreach (var player in level.LevelScene.Registry.AllPlayers)
            foreach (var hero in player.ControlledCharacters.Characters)
                if (boosts.Exists(boost => BoostTools.CharacterPassesBoostTargetFilter(hero.Def, hero.Team, boost.Target, player.Team, level)))
                    heroes.Add(BoostSelectionCharacterContext.Generate(hero));
        return new BoostSelectionContext(heroes);
    }
}
