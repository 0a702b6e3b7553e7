using Game.Backend;
using Proto;
using Entry = Proto.EnemyLayout.Types.Entry;

namespace Game.Battle;

/// Against another player the room's foes are that player's heroes. Nobody leads them: they stand where a team begins, seen from the other side, and fight on
/// their own.
public sealed partial class GameModePlacementRpg
{
    private MatchServer.StartArgs.Types.Player? Opponent => _levelGo.ServerLevelScene?.Opponent;

    /// Who reaches least far stands in front, as the player's own team does.
    private EnemyLayout PlaceOpponent(MatchServer.StartArgs.Types.Player opponent)
    {
        var (layout, room) = (new EnemyLayout(), Dungeon.RoomLayout);
        var heroes = (opponent.BattleLoadout?.Heroes ?? []).Select(hero => hero.HeroId)
            .Where(id => NewCharacterAssets.Instance?.GetCharacterDef(id, "") is not null).Take(StartCells.Length).ToList();
        heroes.Sort((one, other) => AttackReachTools.CompareReaches(ReachOf(one), ReachOf(other)));
        foreach (var (i, hero) in heroes.Index())
        {
            var cell = StartCells[i];
            layout.Entries.Add(new Entry
            {
                CharacterType = hero, BaseFractionalLevel = Math.Max(1, opponent.Inventory?.FindHero(hero)?.Level ?? 1), UniqueIndex = i,
                AbsolutePosition = new() { X = room.HeroZone.Width / 2 - cell.X, Y = room.GridSpaceHeight - 1 - cell.Y },
            });
        }
        return layout;

        static float ReachOf(CharacterTypeId id) =>
            AttackReachTools.CalculateMaxEffectiveAttackReachValue(NewCharacterAssets.Instance!.GetCharacterDef(id, "")!, null);
    }

    private CharacterLevel LevelOf(Entry entry, float difficultyLevelAdd)
    {
#pragma warning disable CS0612      // older records still have whole levels
        var level = new CharacterLevel { BaseLevel = entry.BaseLevel + entry.BaseFractionalLevel, AddFromGameMode = difficultyLevelAdd };
#pragma warning restore CS0612
        if (Opponent is not { } opponent) return level;
        level.AddFromRarity = ServerLevelScene.GetRarityCorrectedHeroLevel(World.GetHeroDef(entry.CharacterType)?.Rarity ?? Rarity.Common, 0);
        level.StarRank = Math.Max(1, opponent.Inventory?.FindHero(entry.CharacterType)?.StarRank ?? 1);
        return level;
    }
}
