using Game.Backend;
using Game.Battle;
using Game.Client;
using Game.Floor;
using Proto;

namespace Game.Meta;

/// How one hero did in a battle between players.
public sealed record Contender(CharacterTypeId Hero, int Level, float Power, float Damage)
{
    /// In the order that they were chosen. None where another machine runs the battle.
    public static List<Contender> TeamOf(CombatMaths.TeamId team, IEnumerable<CharacterTypeId> heroes)
    {
        if (ServerLevelScene.Instance?.GameMode.GameplayResultRecorder is not { } recorder) return [];
        bool isOwn = team != CombatMaths.TeamId.Enemies;
        return [.. heroes.Select(Describe).OfType<Contender>()];

        Contender? Describe(CharacterTypeId id)
        {
            if (NewCharacterAssets.Instance?.GetCharacterAsset(id, true)?.Def is not { } definition) return null;
            var (owned, fighter) = (isOwn ? Rozaru.Player.Get()?.Inventory.FindHero(id) : null, recorder.FindFighter(team, id));
            var level = fighter?.Level ?? LevelOf(id, owned);      // who left before the fight had nobody in it
            float power = MetaGameTools.CalcHeroPower(definition, (int)level.GameplayLevel, level.StarRank, owned?.SpecialAbilityLevel ?? 1,
                owned?.PassivesOwned, 1, null);
            return new Contender(id, level.HealthBarDisplayLevel, power, fighter?.Damage ?? 0);
        }
    }

    /// What every screen says of a team: its heroes, and how well they suit each other.
    public static int PowerOf(IReadOnlyList<Contender> team, bool isOwn)
    {
        List<CharacterTypeId> heroes = [.. team.Select(hero => hero.Hero)];
        return isOwn ? MetaGameTools.CalcShownPower(heroes, Rozaru.Player.Get()?.ActiveTeam?.HeroLeader ?? 0)
            : (int)team.Sum(hero => hero.Power) + (MetaGameTools.GetHeroSynergies(heroes, 0, null)?.Sum(synergy => synergy.PowerScore) ?? 0);
    }

    private static CharacterLevel LevelOf(CharacterTypeId id, Proto.Player.Inventory.Types.Hero? hero) => new()
    {
        BaseLevel = hero?.Level ?? 1, StarRank = hero?.StarRank ?? 1,
        AddFromRarity = ServerLevelScene.GetRarityCorrectedHeroLevel(World.GetHeroDef(id)?.Rarity ?? Rarity.Common, 0),
    };
}
