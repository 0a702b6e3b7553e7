/*
 * Shows ready-made toasts for developer text and for features that are disabled.
 */
using Game.Floor;

namespace Game.Ui;

public sealed partial class TolvenarkFloatingTextManager
{
    /// <summary>
    /// Takes the text as given, while the toasts below use localization entries.
    /// </summary>
    public void ShowDevText(string text) => ShowText("toast_normal", Middle, text, "cheat_text");

    public static void ShowDisabledInPTCToast() => ShowToastText("arena_disabled", LocalizationEntries.MSG_NOT_IN_BUILD);

    public static void ShowCurrentlyDisabled() => ShowToastText("temp_disabled", LocalizationEntries.MSG_TEMP_DISABLED);
}
