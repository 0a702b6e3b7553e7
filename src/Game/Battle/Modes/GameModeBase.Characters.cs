using static Game.Battle.CombatMaths;
using TeamId = Game.Battle.CombatMaths.TeamId;

namespace Game.Battle;

/// Characters that the mode itself brings into the battle, or takes out of it.
public partial class GameModeBase
{
    public void KillAllCharactersInTeamMask(TeamId mask, string debugReason)
    {
        _levelGo.AssertIsServer();
        foreach (var character in _levelGo.LevelScene.Registry.AllCharacters.ToArray())
            if (character.Exists() && character.IsActive() && IsTeamInMask(character.Team, mask)) character.DieOnServer(null, TeamId.None, debugReason, false);
    }

    public StatBonusDef GetGameModeStatBonusDef(Entity entity) => _enemyStatsModificationHandler?.CreateStats(entity) ?? StatBonusDef.Empty;
}
