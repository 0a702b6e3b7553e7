/*
 * Shows the grade of a boost as a row of arrows, which are reused from call to call and only
 * hidden when not needed.
 */
using Game.Battle;
using BoostTools = Game.Battle.BoostTools;
using TeamId = Game.Battle.CombatMaths.TeamId;

namespace Game.Client;

public sealed partial class BoostUi
{
    /// An arrow for each grade above the first.
    public void SetUpgradeArrows(TeamId activatedByTeam, LevelGo level)
    {
        // Grade 3 shows two arrows; without a boost or a level to display, all are hidden.
        int shown = _boost is not null && BoostTools.TryGetDisplayedBoostLevel(_boost, _targets, activatedByTeam, level, out int thisLevel, out _)
            ? thisLevel - 1 : 0;
        // The template itself serves as the first arrow, so copies are made only from the second
        // on.
        if (_arrows.Count == 0) _arrows.Add(_arrowTemplate);
        while (_arrows.Count < shown) _arrows.Add((UiRect)_arrowTemplate.Object.Copy(_arrowsRoot).Transform);
        for (int i = 0; i < _arrows.Count; i++) _arrows[i].Object.ActiveSelf = i < shown;
    }
}
