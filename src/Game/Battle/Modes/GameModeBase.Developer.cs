/*
 * Draws the spawn places of the teams for developers, on the server only, and offers a text for
 * the debug panel that modes can replace.
 */
namespace Game.Battle;

/// What only developers see and do.
public partial class GameModeBase
{
    private const float SpawnCrossSize = 60;        // world units

    public virtual string GetDebugPanelInfo() => "No GameeMode info here, ask a friendly programmer to add some if needed";

    public virtual void DebugDraw()
    {
        _levelGo.AssertIsServer();
        int index = 0;
        foreach (var team in _teams.Values)
        {
            // Colours repeat when they run out: with 4 of them, the fifth team gets the first
            // again.
            var color = TeamDebugColors[index++ % TeamDebugColors.Length];
            // The centre is marked only for a team without points of its own.
            if (team.IndividualSpawnPoints.Count == 0) DebugTools.Draw2DCross(team.SpawnCenter + _levelGo.SceneOffset, SpawnCrossSize, color);
            foreach (var point in team.IndividualSpawnPoints) DebugTools.Draw2DCross(point + _levelGo.SceneOffset, SpawnCrossSize, color);
            if (team.SpawnArea is { } area) DebugTools.DrawTrs(area, color);
            foreach (var respawn in team.RespawnAreas) DebugTools.DrawTrs(respawn, color);
        }
    }
}
