/*
 * Shows a player the time at which their account will be erased. Initialize has to come first: it
 * copies the scheduled time and marks the dialog as ready. Show formats that copy in the local
 * time zone and culture and hands it to a native alert.
 */
using System.Globalization;
using Game.Floor;
using Game.Ui;

namespace Game.Backend.Sdk;

/// Tells a player that their account will be erased, and when.
public sealed class ErasureDialog(Session session, string locale) : LegalDialog(session, locale)
{
    public enum ErrorCode { NetworkError, NotScheduledError, AlreadyErasedError, OtherError }

    public delegate void InitSuccessCallback();
    public delegate void DialogDismissedCallback();
    public delegate void ErrorCallback(ErrorCode error, string message);

    /// Set by whoever erases accounts; nobody does on a device that is alone.
    internal static DateTimeOffset? Scheduled { get; set; }

    private DateTimeOffset _erasedAt;

    public void Initialize(InitSuccessCallback onSuccess, ErrorCallback onError)
    {
        CheckAlive();
        // Copied here, so a later change of Scheduled reaches this dialog only through another
        // Initialize.
        if (Scheduled is { } time) (_erasedAt, IsInitialized) = (time, true);
        Application.Post(() =>
        {
            if (IsInitialized) onSuccess();
            else onError(ErrorCode.NotScheduledError, "No erasure is scheduled.");
        });
    }

    private static Game.Floor.LocalizedKey Text(string name) => Game.Floor.LocalizationGlobals.MetaGame("erasure:" + name);

    public void Show(DialogDismissedCallback onDismissed)
    {
        if (CheckInitialized())
        {
            LogShown("erasure_dialog_shown");
            string when = Text("when").GetLocalizedString([_erasedAt.ToLocalTime().ToString("g", CultureInfo.CurrentCulture)]);
            if (NativeAlert.Show(Text("title").GetLocalizedString(), when, LocalizationEntries.UI_OK.GetLocalizedString(), null, _ => onDismissed())) return;
        }
        // Reached without a successful Initialize, or when the alert returns false: the caller
        // hears of a dismissal even then.
        Application.Post(() => onDismissed());
    }
}
