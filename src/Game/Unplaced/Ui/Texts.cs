/*
 * Adds a setter for link actions and short forms for floating texts, which choose the preset,
 * message and position for the caller.
 */
using Game.Floor;

namespace Game.Ui;

public sealed partial class TextLinkClickHandler
{
    /// <summary>
    /// Replaces an earlier action for the same link; null is stored as the entry's value and
    /// doesn't remove it.
    /// </summary>
    public void SetOnClick(string linkId, Action? action) => _actions[linkId] = action;
}

public sealed partial class TolvenarkFloatingTextManager
{
    public void ShowDevText(string text) => ShowText("toast_normal", Middle, text, "cheat_text");

    public static void ShowDisabledInPTCToast() => ShowToastText("arena_disabled", LocalizationEntries.MSG_NOT_IN_BUILD);

    public static void ShowCurrentlyDisabled() => ShowToastText("temp_disabled", LocalizationEntries.MSG_TEMP_DISABLED);

    /// <summary>
    /// The same as the overload with a position, using Middle for it.
    /// </summary>
    public void ShowText(string presetId, string text, TolvenarkFTSettings.PresetOverride? presetOverride = null,
        TolvenarkFTSettings.DisplayOverride? displayOverride = null) =>
        ShowText(presetId, Middle, text, presetOverride, displayOverride);

    public static void ShowDisabledDuringTutorial() => ShowToastText("tutorial_disabled", LocalizationEntries.MSG_TUTORIAL_IN_PROGRESS);
}
