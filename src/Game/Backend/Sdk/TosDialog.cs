/*
 * Puts the terms of service to the player in a native alert and passes the answer to the backend.
 * Initialize has to succeed before Show: it fetches the consents and keeps the one for the terms
 * in _terms. Show asks, sends the answer through _consents, and tells the caller the State. State
 * is worked out from _terms at each read, so callbacks report what holds when they run.
 */
using Game.Floor;
using Game.Ui;

namespace Game.Backend.Sdk;

/// Asks for agreement with the terms of service.
public sealed class TosDialog(Session session, string locale) : LegalDialog(session, locale)
{
    public enum TosState { TosStateUnknown, TosStateNotAccepted, TosStateAccepted }
    public enum ErrorCode { NetworkError, OtherError }

    public delegate void InitSuccessCallback(TosState state);
    public delegate void DialogDismissedCallback(TosState state);
    public delegate void ErrorCallback(ErrorCode error, string message);

    private readonly Consents _consents = new(session);
    private Consent? _terms;
    private bool _wasDeclined;

    /// Where there are no terms, there is nothing to accept.
    private TosState State =>
        _terms switch { null => IsInitialized ? TosState.TosStateAccepted : TosState.TosStateUnknown,
            { Answer: Consents.Answer.Yes } => TosState.TosStateAccepted, _ => TosState.TosStateNotAccepted };

    public void Initialize(InitSuccessCallback onSuccess, ErrorCallback onError)
    {
        CheckAlive();
        if (IsInitialized)
        {
            // Nothing is fetched twice. The answer is posted, so here too it comes by callback
            // after the call.
            Application.Post(() => onSuccess(State));
            return;
        }
        _consents.GetConsents(Locale, consents =>
        {
            // Stays null when the publisher asks for no terms. Both this and IsInitialized must be
            // set before State is read, because null means unknown before initialization and
            // accepted after it.
            _terms = consents.FirstOrDefault(consent => consent.Id == Consents.TosConsentKey);
            IsInitialized = true;
            onSuccess(State);
        }, (error, message) => onError(error == Consents.ErrorCode.NetworkError ? ErrorCode.NetworkError : ErrorCode.OtherError, message));
    }

    public void Show(DialogDismissedCallback onDismissed)
    {
        if (!CheckInitialized())
        {
            Application.Post(() => onDismissed(State));
            return;
        }
        LogShown("tos_dialog_shown");
        // The publisher's own text comes first; a missing or empty one falls back to the game's.
        string question = _terms?.TextOf("body") is { Length: > 0 } body ? body : LocalizationEntries.UI_EULA_TERMS.GetLocalizedString();
        // After a No in this same dialog object, the reminder replaces either text. A later Yes
        // clears the flag.
        if (_wasDeclined) question = LocalizationEntries.MENU_TERMS_NEEDED.GetLocalizedString();
        // Button 0 is OK and counts as Yes; any other index counts as No. The link to the full
        // terms is offered only when the consent brings a page.
        bool isShown = NativeAlert.Show(LocalizationEntries.UI_TERMS_AND_PRIVACY.GetLocalizedString(), question,
            LocalizationEntries.UI_OK.GetLocalizedString(), LocalizationEntries.UI_NO.GetLocalizedString(),
            button => End(button == 0 ? Consents.Answer.Yes : Consents.Answer.No),
            _terms?.PageOf("button-tos") is { Length: > 0 } page ? (LocalizationEntries.UI_SHOW_TOS.GetLocalizedString(), page) : null);
        // No button will ever answer here, so the caller is told now and isn't left waiting.
        if (!isShown) Application.Post(() => onDismissed(State));

        void End(Consents.Answer answer)
        {
            _wasDeclined = answer == Consents.Answer.No;
            // Without terms there is no consent to update. Otherwise the caller waits for the
            // backend, and a failed update dismisses too, so callers must go by the State they are
            // given.
            if (_terms is null) Application.Post(() => onDismissed(State));
            else _consents.UpdateAnswer(_terms.Id, _terms.Version, answer, _ => onDismissed(State), (_, _) => onDismissed(State));
        }
    }
}
