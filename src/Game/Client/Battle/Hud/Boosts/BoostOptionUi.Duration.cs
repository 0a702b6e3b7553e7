/*
 * Fills the aside of a card with grade marks or a duration, never both. SetupDurationAndLevel
 * hands the first boost that has a grade to display to ShowLevel; failing that, it shows the first
 * duration that BoostTimeUi accepts.
 */
using BoostTools = Game.Battle.BoostTools;

namespace Game.Client;

/// Which grade a boost has, or how long it lasts.
public sealed partial class BoostOptionUi
{
    private void SetupDurationAndLevel()
    {
        _levelMarksRoot.Object.ActiveSelf = false;
        foreach (var boost in _boosts)
        {
            if (!BoostTools.TryGetDisplayedBoostLevel(boost, _potentialTargets, _activatedByTeam, _level, out int thisLevel, out int numLevels)) continue;
            ShowLevel(thisLevel, numLevels);
            return;
        }
        _time.Show(null, _level);
        // Show leaves the time inactive for a boost that lasts to the end, so the next boost gets
        // its turn.
        foreach (var boost in _boosts)
            if (!_time.Object.ActiveSelf) _time.Show(BoostTools.GetBoostDefForBoost(boost), _level);
    }

    private void ShowLevel(int thisLevel, int numLevels)
    {
        _time.Object.ActiveSelf = false;
        _levelMarksRoot.Object.ActiveSelf = true;
        if (_levelMarks.Count == 0) _levelMarks.Add(_levelMarkTemplate);
        while (_levelMarks.Count < numLevels) _levelMarks.Add(_levelMarkTemplate.Object.Copy(_levelMarksRoot).Get<BoostLevelMarkUi>()!);
        for (int i = 0; i < _levelMarks.Count; i++)
        {
            _levelMarks[i].Object.ActiveSelf = i < numLevels;
            // Grade 2 of 3 gives Filled, Filling, Empty.
            _levelMarks[i].Setup(i < thisLevel - 1
                ? BoostLevelMarkUi.State.Filled : i == thisLevel - 1 ? BoostLevelMarkUi.State.Filling : BoostLevelMarkUi.State.Empty);
        }
    }

    public void SetDurationAndLevelAlpha(float alpha)
    {
        _aside.Alpha = alpha;
        // Marks rewrite the alpha of their fill as they update, so each must hold the value
        // itself.
        foreach (var mark in _levelMarks) mark.SetAlpha(alpha);
    }
}
