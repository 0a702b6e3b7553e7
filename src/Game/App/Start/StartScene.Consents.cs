/*
 * Takes the player through the publisher's dialogs in a fixed order: account erasure, terms, age
 * check and data consent. Each step yields frame by frame until a callback sets its flag, so the
 * dialogs never overlap. The steps share _consents, which is fetched after the erasure check,
 * replaced by the modals' answers and read at the end for the limited-data setting.
 */
using System.Collections;
using Game.Backend;
using Game.Backend.Sdk;
using Game.Floor;
using Game.Meta;

namespace Game.App;

/// What the publisher has to ask or tell before anybody plays.
public sealed partial class StartScene
{
    private const string SellPersonalInfo = "sell-personal-info";

    private static string Locale => Engine.Texts.Selected?.Code ?? "";

    private IEnumerator ShowPlayerSafetyModals(Init init)
    {
        // Without a session or consents nothing is asked at all.
        if (Rozaru.Orrish.Get() is not { Session: { } session, Consents: { } consents }) yield break;
        yield return CheckForAccountErasure(session);

        // Null stands for "no answer yet" and has to be set before the request, or the wait below
        // would end on an older list. A failed request gives an empty list, which ends the wait
        // too.
        _consents = null;
        consents.GetConsents(Locale, found => _consents = found, (error, message) =>
        {
            Log.Orrish?.Warning($"failed to get orrish consents: {error}:{message}");
            _consents = [];
        });
        while (_consents is null) yield return null;
        // An empty list skips the terms as well as both modals.
        if (_consents.Count == 0) yield break;

        yield return ShowTOSDialog(session, init);
        yield return ShowAgeCheckModal();
        yield return ShowGDPRConsentModal();
        // Limited use is switched on if this consent is missing or answered with No, and off for
        // other answers. It comes last so that answers just given count.
        Rozaru.Analytics.Get()?.SetLimitedDataUseMode(_consents.FirstOrDefault(consent => consent.Id == SellPersonalInfo) is null
            or { Answer: Consents.Answer.No });
    }

    private IEnumerator ShowAgeCheckModal()
    {
        if (!AgeCheckModal.ShouldShow(_consents!)) yield break;
        bool isDone = false;
        LoginDialogs.BringForward(AgeCheckModal.Open(_consents!, Finish));
        while (!isDone) yield return null;

        // A modal that closes without answers passes null; the former list then stays, and the
        // wait ends all the same.
        void Finish(IReadOnlyList<Game.Backend.Sdk.Consent>? answered) => (_consents, isDone) = (answered ?? _consents, true);
    }

    private IEnumerator ShowGDPRConsentModal()
    {
        if (!GDPRConsentModal.ShouldShow(_consents!)) yield break;
        bool isDone = false;
        LoginDialogs.BringForward(GDPRConsentModal.Open(_consents!, Finish));
        while (!isDone) yield return null;

        void Finish(IReadOnlyList<Game.Backend.Sdk.Consent>? answered) => (_consents, isDone) = (answered ?? _consents, true);
    }

    private static IEnumerator CheckForAccountErasure(Game.Backend.Sdk.Session session)
    {
        EngineConsole.Info("GDPR Erasure dialog");
        bool isDone = false;
        var dialog = new ErasureDialog(session, Locale);
        dialog.Initialize(() =>
        {
            EngineConsole.Info("GDPR Erasure dialog success");
            // The dialog is shown only after it has been initialized, and the wait ends when it
            // reports back. If initializing fails, the step is passed over.
            dialog.Show(() => isDone = true);
        }, (_, _) =>
        {
            EngineConsole.Info("GDPR Erasure dialog failed");
            isDone = true;
        });
        EngineConsole.Info("GDPR Erasure dialog wait until initialized");
        while (!isDone) yield return null;
    }

    private static IEnumerator ShowTOSDialog(Game.Backend.Sdk.Session session, Init init)
    {
        EngineConsole.Info("ToS dialog");
        bool isDone = false;
        var dialog = new TosDialog(session, Locale);
        dialog.Initialize(state =>
        {
            // Terms accepted earlier need no dialog.
            if (state == TosDialog.TosState.TosStateAccepted) isDone = true;
            else OpenTOSDialog(dialog, () => isDone = true);
        }, (_, _) => isDone = true);
        EngineConsole.Info("ToS waiting for consent");
        while (!isDone) yield return null;
        init.Onboarding?.OnAcceptTerms();
    }

    /// Nobody gets past the terms without accepting them.
    private static void OpenTOSDialog(TosDialog dialog, Action callback) => dialog.Show(state =>
    {
        // Any other state shows the dialog again with the same callback, so the waiting routine
        // goes on only after acceptance.
        if (state == TosDialog.TosState.TosStateAccepted) callback();
        else OpenTOSDialog(dialog, callback);
    });
}
