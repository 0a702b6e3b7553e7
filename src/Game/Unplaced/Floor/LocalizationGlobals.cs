/*
 * Turns game values such as difficulty, clan role and ban reason into localization keys or
 * finished text. The text methods first pick a key and then resolve it.
 */
using Proto;
using Proto.GameData.Features;
using static Game.Floor.LocalizationEntries;

namespace Game.Floor;

public static partial class LocalizationGlobals
{
    /// <summary>
    /// The class name is needed here: unqualified, the constant would refer to itself and not
    /// compile.
    /// </summary>
    public const string LOC_TUTORIAL_TEXTS = LocalizationEntries.LOC_TUTORIAL_TEXTS;
    public const string TUTORIAL_ACTION_HOLD = "action_hold";
    public const string TUTORIAL_ACTION_DRAG = "action_drag";
    public const string TUTORIAL_ACTION_TAP = "action_tap";

    public static string GetLocalizedDifficulty(int difficulty) => GetDifficultyLocalizedKey(difficulty).GetLocalizedString();

    public static string GetLocalizedClanRole(ClanMemberRole role) => TextOf(GetClanRoleLocalizedKey(role));

    public static void ShowFeatureLockedToast(FeatureId featureId, string id) => ShowFeatureToast(UI_FEATURE_LOCKED, featureId, id);

    /// <summary>
    /// The match is exact and case-sensitive; null, "Cheating" or an unknown reason gets the
    /// general ban message.
    /// </summary>
    public static LocalizedKey GetBannedReasonLocalizedKey(string? reason) => reason switch
    {
        "cheating" => LocalizationEntries.MSG_BANNED_ACCOUNT_CHEATING,
        "harassment" => LocalizationEntries.MSG_BANNED_ACCOUNT_HARASSMENT,
        "profanity" => LocalizationEntries.MSG_BANNED_ACCOUNT_PROFANITY,
        _ => LocalizationEntries.MSG_BANNED_ACCOUNT,
    };

    /// <summary>
    /// The mode is ignored and EMPTY returned.
    /// </summary>
    public static LocalizedKey GetLocalizedKey(GameplayConfig.Types.GameModeType gameMode) => EMPTY;

    /// <summary>
    /// Only 2 and 3 are special, so 0, 1 or 7 reads as normal.
    /// </summary>
    public static LocalizedKey GetDifficultyLocalizedKey(int difficulty) => difficulty switch
    {
        2 => MISC_DIFFICULTY_HARD,
        3 => MISC_DIFFICULTY_EXPERT,
        _ => MISC_DIFFICULTY_NORMAL,
    };
}
