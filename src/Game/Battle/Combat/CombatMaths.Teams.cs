namespace Game.Battle;

public static partial class CombatMaths
{
    private static readonly TeamId[] PlayerTeams =
        [TeamId.AllPlayerA, TeamId.AllPlayerB, TeamId.AllPlayerC, TeamId.AllPlayerD, TeamId.AllPlayerE, TeamId.AllPlayerF];

    /// Is every bit of `team` in the mask? None is in every mask.
    public static bool IsTeamInMask(TeamId team, TeamId mask) => (team & ~mask) == 0;

    public static bool SideEffectsAreInMask(SideEffectId sideEffects, SideEffectId mask) => (sideEffects & mask) != 0;

    /// Everything that belongs to the same player. Teams without a player, and masks across players, stay as they are.
    public static TeamId ExpandToTrueTeam(TeamId team)
    {
        foreach (var player in PlayerTeams)
            if (IsTeamInMask(team, player)) return player;
        return team;
    }

    public static TeamId GetAlliedHeroTeam(TeamId playerTeam) => ExpandToTrueTeam(playerTeam) & TeamId.AllHeroes;

    /// A bot that leads the room's foes casts as one of them: they have no team for spells.
    public static TeamId GetSpellTeamFromPlayer(TeamId playerTeam) =>
        (ExpandToTrueTeam(playerTeam) & TeamId.AllSpells) is not TeamId.None and var spells ? spells : playerTeam;
}
