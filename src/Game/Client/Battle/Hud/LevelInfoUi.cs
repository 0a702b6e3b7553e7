/*
 * Prepares the level title's fade: Initialize hides both texts and the vignette, then builds a
 * timeline whose callback gives all three the same alpha.
 */
using Engine.Ui;

namespace Game.Client;

/// Where the battle takes place, in large letters at its start.
public sealed partial class LevelInfoUi : LevelUiBase
{
    [Authored] private Label _levelTitleText = null!, _levelTitleLevelText = null!;
    [Authored] private Image _levelTitleVignetteImage = null!;

    private TimelineAnim _levelTitleAnim = null!;
    private bool _hasBeenInitialized;

    protected override void OnFirstFrame() => Initialize();

    private void Initialize()
    {
        // The timeline is built once, however often this is called.
        if (_hasBeenInitialized) return;
        _hasBeenInitialized = true;
        SetAlpha(0);
        _levelTitleAnim = new TimelineAnim(anim => SetAlpha(anim.GetValue(0)));
        // Pairs of time and alpha: clear until 0.5, full from 2.5 to 5.5, and gone at 6.5.
        foreach (var (time, alpha) in new[] { (0.5f, 0f), (2.5f, 1f), (5.5f, 1f), (6.5f, 0f) }) _levelTitleAnim.AddKey(0, time, alpha);
    }

    private void SetAlpha(float alpha) => _levelTitleText.Alpha = _levelTitleLevelText.Alpha = _levelTitleVignetteImage.Alpha = alpha;
}
