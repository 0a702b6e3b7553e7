/*
 * Passes the state of a staged fight on to two health bars, one for progress and one for the
 * charge of the next attack, and to a stage label. It keeps no state of its own, so callers set
 * each part whenever it changes.
 */
using Engine.Ui;
using Game.Floor;

namespace Game.Client;

/// A fight in stages: how far it is, what comes next, and whom it will hit.
public sealed partial class StagedFightUi : Component
{
    [Authored] private LevelUiHealthBar _progressBar = null!, _nextAttackBar = null!;
    [Authored] private Label _stageText = null!;

    public void SetName(LocalizedKey name) => _progressBar.SetTitle(name);
    /// <summary>
    /// Stage 2 of 5 reads "2 / 5", with the current stage in the larger letters.
    /// </summary>
    public void SetStageText(int currentStage, int numStages) => _stageText.Text = $"<size=250%>{currentStage}</size> / <size=150%>{numStages}</size>";
    public void SetProgressValue(float value, float total) => _progressBar.SetProgress(value, total);
    /// <summary>
    /// Without a total, -1 goes to the bar in its place.
    /// </summary>
    public void SetProgressValue(float value) => SetProgressValue(value, -1);
    public void FlashProgressBar(float time) => _progressBar.DoFlash(time);
    public void SetNextAttack(LocalizedKey name) => _nextAttackBar.SetTitle(name);
    public void SetNextAttackCharge(float value, float total) => _nextAttackBar.SetProgress(value, total);
    public void SetNextAttackCharge(float value) => SetNextAttackCharge(value, -1);
}
