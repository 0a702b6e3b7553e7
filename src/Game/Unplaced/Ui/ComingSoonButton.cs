/*
 * Makes a button announce that its feature is coming soon.
 */
using Game.Floor;

namespace Game.Ui;

/// For something that is still being carved.
public sealed class ComingSoonButton : Component
{
    [Authored] private ButtonBase _button = null!;
    [Authored] private string _nonLocalizedFeatureName = "";

    protected override void OnFirstFrame()
    {
        // Drops listeners added in code before the first frame, so they don't run beside the
        // toast; later ones would.
        _button.OnClick.RemoveAllListeners();
        _button.OnClick.AddListener(() => TolvenarkFloatingTextManager.ShowToastText("coming_soon", LocalizationEntries.MSG_FEATURE_COMING_SOON,
            _nonLocalizedFeatureName));
    }
}
