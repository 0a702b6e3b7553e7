using Game.Battle;
using Game.Battle.Definitions;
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
            if (recorder.FindFighter(team, id) is not { } fighter || NewCharacterAssets.Instance?.GetCharacterAsset(id, true)?.Def is not { } definition) return null;
            var owned = isOwn ? Rozaru.Player.Get()?.Inventory.FindHero(id) : null;
            float power = MetaGameTools.CalcHeroPower(definition, (int)fighter.Level.GameplayLevel, fighter.Level.StarRank, owned?.SpecialAbilityLevel ?? 1, owned?.PassivesOwned, 1, null);
            return new Contender(id, fighter.Level.HealthBarDisplayLevel, power, fighter.Damage);
        }
    }
}
