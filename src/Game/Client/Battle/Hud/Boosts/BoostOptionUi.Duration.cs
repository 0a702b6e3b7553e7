using Game.Battle;
using BoostTools = Game.Battle.BoostTools;

namespace Game.Client;

/// Which grade a boost has, or how many rooms it lasts.
public sealed partial class BoostOptionUi
{
    private void SetupDurationAndLevel()
    {
        foreach (var boost in _boosts)
        {
            if (!BoostTools.TryGetDisplayedBoostLevel(boost, _potentialTargets, _activatedByTeam, _level, out int thisLevel, out int numLevels)) continue;
            ShowLevel(thisLevel, numLevels);
            return;
        }
        string text = "";
        foreach (var boost in _boosts)
            if (BoostTools.GetBoostDefForBoost(boost) is { } def && (text = DescribeDuration(def)).Length > 0) break;
        _levelMarksRoot.Object.ActiveSelf = false;
        _timingBox.Object.ActiveSelf = text.Length > 0;
        _timingText.SetNonLocalizedText(text);
    }

    private string DescribeDuration(Battle.Definitions.BoostDef def)
    {
        bool lastsForRun = _level.GameMode is GameModePlacementRpg run && def.Duration >= run.NumRoomsRemaining;
        bool isInstant = def.Duration == 1 && BoostTools.BoostAffectsCarryOverState(def);
        return isInstant ? "Instant" : def.Duration <= 0 || lastsForRun ? "" : def.Duration == 1 ? "1 Room" : $"{def.Duration} Rooms";
    }

    private void ShowLevel(int thisLevel, int numLevels)
    {
        _timingBox.Object.ActiveSelf = false;
        _levelMarksRoot.Object.ActiveSelf = true;
        if (_levelMarks.Count == 0) _levelMarks.Add(_levelMarkTemplate);
        while (_levelMarks.Count < numLevels) _levelMarks.Add(_levelMarkTemplate.Object.Copy(_levelMarksRoot).Get<BoostLevelMarkUi>()!);
        for (int i = 0; i < _levelMarks.Count; i++)
        {
            _levelMarks[i].Object.ActiveSelf = i < numLevels;
            _levelMarks[i].Setup(i < thisLevel - 1 ? BoostLevelMarkUi.State.Filled : i == thisLevel - 1 ? BoostLevelMarkUi.State.Filling : BoostLevelMarkUi.State.Empty);
        }
    }

    public void SetDurationAndLevelAlpha(float alpha)
    {
        _timingBox.Alpha = _timingText.Alpha = alpha;
        foreach (var mark in _levelMarks) mark.SetAlpha(alpha);
    }
}
