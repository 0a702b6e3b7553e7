using Proto;
using Mask = Game.Battle.CombatMaths.TeamId;

namespace Game.Battle;

/// The teams of authored data as the battle's bits.
public static class TeamIdExtensions
{
    // In the order of the authored ids.
    private static readonly Mask[] Masks =
    [
        Mask.None, Mask.Enemies,
        Mask.HeroesA, Mask.HeroesB, Mask.HeroesC, Mask.HeroesD, Mask.HeroesE, Mask.HeroesF,
        Mask.EnemiesA, Mask.EnemiesB, Mask.EnemiesC, Mask.EnemiesD, Mask.EnemiesE, Mask.EnemiesF,
        Mask.SpellsA, Mask.SpellsB, Mask.SpellsC, Mask.SpellsD, Mask.SpellsE, Mask.SpellsF,
        Mask.AllPlayerA, Mask.AllPlayerB, Mask.AllPlayerC, Mask.AllPlayerD, Mask.AllPlayerE, Mask.AllPlayerF,
        Mask.AllEnemies, Mask.AllHeroes, Mask.AllSpells, Mask.AllCharacters, Mask.Everyone,
    ];

    public static Mask ToTeamId(this TeamId protoTeamId) => (uint)protoTeamId < Masks.Length ? Masks[(int)protoTeamId] : Mask.None;

    public static Mask ToTeamId(this TeamMask mask)
    {
        var teams = Mask.None;
        for (int i = 0; i < mask.Includes.Count; i++) teams |= mask.Includes[i].ToTeamId();       // asked in every step: walking it costs memory
        return teams;
    }
}
