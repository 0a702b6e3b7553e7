/*
 * Builds the modal that tells players the game is closing. The plan's state picks one of three
 * notices, and each takes its title and message from the plan's overriding text ids or else from
 * the game's own. Show opens the modal, fills in the dates and brings it forward. OnStartGame then
 * waits for the modal to go, while OnFailHelloAfterServerShutdown passes in a copy forced to the
 * third notice.
 */
using System.Globalization;
using Game.Floor;
using Game.Ui;
using Google.Protobuf.WellKnownTypes;
using static Proto.Orrish.AppConfiguration.Types.Client.Types;
using SunsetState = Proto.Orrish.AppConfiguration.Types.Client.Types.Sunset.Types.SunsetState;

namespace Game.Backend;

/// What players read about the end.
public sealed partial class SunsetService
{
    /// <summary>
    /// The names under which the dates reach the message. Overriding texts get the same two, so
    /// renaming one here affects those as well.
    /// </summary>
    private const string DATE_IAP_DISABLE = "DATE_IAP_DISABLE", DATE_SHUTDOWN = "DATE_SHUTDOWN";

    private static MessageBoxLargeModal? CreateAndShowModal(Sunset sunset)
    {
        var culture = Engine.Texts.Culture;
        var dates = new Dictionary<string, object?>
        {
            [DATE_IAP_DISABLE] = Print(sunset.ExpectedIapDisableDate, culture),
            [DATE_SHUTDOWN] = Print(sunset.ExpectedShutdownDate, culture),
        };
        // Any other state shows nothing, and OnStartGame then goes on at once.
        var modal = sunset.State switch
        {
            SunsetState.SunsetNotice1 => ShowNotice1(sunset, dates),
            SunsetState.SunsetNotice2 => ShowNotice2(sunset, dates),
            SunsetState.SunsetNotice3 => ShowNotice3(sunset, dates),
            _ => null,
        };
        // Judges the plan passed in and not the stored one, so the copy made after the shutdown
        // blocks even if the stored plan doesn't.
        if (modal is null || !ShouldBlockAtStartScreenInternal(sunset)) return modal;
        // Closing, tapping outside and OK are all taken away together. The modal then stays up and
        // OnStartGame keeps waiting, which is what holds the player at the start screen; leaving
        // one of them would let the player past.
        modal.SetShowCloseButton(false);
        modal.SetTapOutsideToClose(false);
        modal.OKButton.Object.ActiveSelf = false;
        return modal;
    }

    /// <summary>
    /// The day is the one on the device: half past midnight UTC on the 1st prints as the last day
    /// of the month before at UTC-5. A missing date prints as nothing.
    /// </summary>
    private static string Print(Timestamp? date, CultureInfo culture) => date?.ToDateTimeOffset().ToLocalTime().ToString("D", culture) ?? "";

    private static MessageBoxLargeModal ShowNotice1(Sunset sunset, Dictionary<string, object?> dates) =>
        Show(Pick(sunset.Notice1OverrideTitle, LocalizationEntries.MSG_SUNSET_NOTICE_1_TITLE),
            Pick(sunset.Notice1OverrideMsg, LocalizationEntries.MSG_SUNSET_NOTICE_1_MESSAGE), dates)
            .SetLocalizedButtonText(LocalizationEntries.MSG_SUNSET_NOTICE_1_OK);

    private static MessageBoxLargeModal ShowNotice2(Sunset sunset, Dictionary<string, object?> dates) =>
        Show(Pick(sunset.Notice2OverrideTitle, LocalizationEntries.MSG_SUNSET_NOTICE_2_TITLE),
            Pick(sunset.Notice2OverrideMsg, LocalizationEntries.MSG_SUNSET_NOTICE_2_MESSAGE), dates)
            .SetLocalizedButtonText(LocalizationEntries.MSG_SUNSET_NOTICE_2_OK);

    /// <summary>
    /// Sets no button text of its own, unlike the other two.
    /// </summary>
    private static MessageBoxLargeModal ShowNotice3(Sunset sunset, Dictionary<string, object?> dates) =>
        Show(Pick(sunset.Notice3OverrideTitle, LocalizationEntries.MSG_SUNSET_NOTICE_3_TITLE),
            Pick(sunset.Notice3OverrideMsg, LocalizationEntries.MSG_SUNSET_NOTICE_3_MESSAGE), dates);

    private static MessageBoxLargeModal Show(LocalizedKey title, LocalizedKey message, Dictionary<string, object?> dates)
    {
        var modal = MessageBoxLargeModal.Open().SetLocalizedTitle(title).SetLocalizedMessage(message, dates);
        LoginDialogs.BringForward(modal);
        return modal;
    }

    /// The plan may bring texts of its own.
    private static LocalizedKey Pick(string overrideTextId, LocalizedKey fallback) =>
        overrideTextId.Length > 0 ? (LocalizedKey)overrideTextId : fallback;
}
