/*
 * Pairs text keys with the table they are looked up in, so that callers pass one LocalizedKey
 * instead of two loose strings. The keys listed here belong to the General table, which is also
 * among the tables named for preloading.
 */
namespace Game.Ui;

/// The keys of the game's texts.
public static partial class LocalizationEntries
{
    /// <summary>
    /// A constant, so the static fields that use it don't depend on the order in which they are
    /// initialised.
    /// </summary>
    private const string General = "GeneralTexts";

    public static readonly string[] PreloadTables =
        ["AlmanacTexts", "BestiaryTexts", "DialogueTexts", General, "Gridexample", "MetaGameTexts", "StoryTexts", "SystemNonLocalized", "TutorialTexts"];

    public static readonly LocalizedKey
        MSG_SERVER_MESSAGE = new(General, "msg:server_message"),
        MSG_NEW_UPDATE_TITLE = new(General, "msg:new_update_title"), MSG_NEW_UPDATE = new(General, "msg:new_update"),
        MSG_UPDATE_REQUIRED_TITLE = new(General, "msg:update_required_title"), MSG_UPDATE_REQUIRED = new(General, "msg:update_required"),
        MSG_MAINTENANCE = new(General, "msg:maintenance"),
        MSG_CONNECTION_ERROR_TITLE = new(General, "msg:connection_error_title"), MSG_CONNECTION_ERROR = new(General, "msg:connection_error"),
        UI_RETRY = new(General, "ui:retry"), UI_UPDATE = new(General, "ui:update"), UI_PLAYER_LOGGING_2 = new(General, "ui:player_logging_2"),
        UI_TITLE_NOTICE = new(General, "ui:title_notice");
}
