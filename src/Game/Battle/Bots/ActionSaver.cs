/*
 * Lets a bot keep one spell in mind that is not ready yet but promises much more than what it
 * could cast now. TrySaveSpell compares the scores and, if the gap is large enough, stores the
 * source with a time limit. Tick counts the limit down and forgets the spell when it runs out;
 * OnSavedSpellUsed does so at once.
 */
using Proto.Config;

namespace Game.Battle;

/// Holds back for a spell that is worth the wait.
public sealed partial class ActionSaver(BotCalibration calibration) : ActionPickerExtensionModuleBase(BotExtensionModule.ActionSaver)
{
    private readonly float _saveTime = calibration.ActionSaverMaxSaveTime;                      // seconds
    private readonly float _scoreRatioToSave = calibration.ActionSaverMinScoreRatioToSave;
    private ActionSource? _savedSpell;
    private float _timer;                                                                       // seconds left

    public override float MinSkillLevel { get; } = calibration.ActionSaverMinSkillLevel;
    public override float MaxSkillLevel { get; } = calibration.ActionSaverMaxSkillLevel;
    public ActionSource? SavedSpell => _savedSpell;

    public bool TrySaveSpell(ActionScoreResults spellResults, PlayerGo player)
    {
        // A saved spell is not replaced here, even by a better one; it must first be used or run
        // out.
        if (!_isEnabled || _savedSpell is not null) return false;
        ActionSource? unaffordable = null;
        float bestAffordable = 0, bestUnaffordable = 0;
        foreach (var source in spellResults.GetSources())
        {
            float total = spellResults.GetScore(source).Score.TotalScore;
            if (source.ActionType != BotAction.ActionType.CastSpell || total <= 0) continue;
            // Both bests are gathered in one pass: ready spells on one side, those not ready on
            // the other. In a tie the earlier source stays.
            if (source.IsReadyToUse(player)) bestAffordable = MathF.Max(bestAffordable, total);
            else if (total > bestUnaffordable) (bestUnaffordable, unaffordable) = (total, source);
        }
        // If no ready spell has a positive score there is nothing to compare with, so nothing is
        // saved. With 10 ready, 25 not ready and a ratio of 2, 25 / 10 = 2.5 is enough.
        if (unaffordable is null || bestAffordable <= 0 || bestUnaffordable / bestAffordable < _scoreRatioToSave) return false;
        SaveSpell(unaffordable);
        return true;
    }

    public void SaveSpell(ActionSource source) => (_savedSpell, _timer) = (source, _saveTime);
    public void OnSavedSpellUsed() => (_savedSpell, _timer) = (null, 0);

    public override void Tick()
    {
        // Runs with nothing saved too; the reset puts the timer back to 0, so it does not sink
        // further with each step.
        if ((_timer -= Dt.Fixed) <= 0) OnSavedSpellUsed();
    }
}
