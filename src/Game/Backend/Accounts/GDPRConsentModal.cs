/*
 * A dialog that asks for the one consent named by ConsentId and reports the outcome to the
 * callback given to Open. The answer comes in one of two ways: the accept button sends Yes to the
 * service, or the player answers on a linked page and UpdateConsents fetches it when the browser
 * hides or the game becomes active again. Both ways end in Finish, which calls back once, with
 * null when sending the Yes failed.
 */
using Game.Backend.Sdk;
using Game.Floor;
using Game.Ui;

namespace Game.Backend;

/// Asks whether the player's data may be used for ads. The answer may also be given on the publisher's own page.
[Dialog("PlayerSafety/GDPRConsentModal")]
public sealed class GDPRConsentModal : Modal
{
    public delegate void DoneCallback(IReadOnlyList<Consent>? consents);

    internal const string ConsentId = "personalised-ads-and-ua";

    private IReadOnlyList<Consent> _consents = [];
    private DoneCallback? _doneCallback;
    private LocalizedTextLabel _titleText = null!, _bodyText = null!;
    private ScalingButton _acceptButton = null!, _optionsButton = null!, _privacyButton = null!;
    private bool _hadFocus = true;

    private static Consents Service => Rozaru.Orrish.Get()!.Consents!;
    /// <summary>
    /// Throws when the list lacks the consent, so Open needs a list for which ShouldShow was true.
    /// </summary>
    private Consent Asked => _consents.First(consent => consent.Id == ConsentId);

    /// <summary>
    /// Obsolete asks again like no answer at all; a list without ConsentId gives false.
    /// </summary>
    public static bool ShouldShow(IReadOnlyList<Consent> consents) =>
        consents.Any(consent => consent is { Id: ConsentId, Answer: Consents.Answer.NotAnswered or Consents.Answer.Obsolete });

    public static GDPRConsentModal Open(IReadOnlyList<Consent> consents, DoneCallback callback)
    {
        // The list and the callback are set only after Open returns, so nothing that runs inside
        // it may read them. The texts are written in OnFirstFrame.
        var opened = UIModalService.Open<GDPRConsentModal>(systemModal: true);
        (opened._consents, opened._doneCallback) = (consents, callback);
        return opened;
    }

    protected override void Build()
    {
        var frame = DialogFrame.Build(this);
        (_titleText, _bodyText) = (frame.Title, frame.AddMessage());
        (_optionsButton, _privacyButton) = (AddLink(frame), AddLink(frame));
        _acceptButton = frame.AddButton<ScalingButton>("go");
    }

    private static ScalingButton AddLink(DialogFrame frame)
    {
        var button = GameKit.Button(frame.AddRoom("Link", 112), "neutral", textSize: 34);
        button.Rect.Fill();
        return button;
    }

    protected override void OnFirstFrame()
    {
        base.OnFirstFrame();
        _titleText.SetNonLocalizedText(Asked.TextOf("title"));
        _bodyText.SetNonLocalizedText(Asked.TextOf("body"));
        Write(_acceptButton, Asked.TextOf("button-accept"));
        _acceptButton.OnClick.AddListener(OnAccept);
        ShowLink(_optionsButton, "button-options");
        ShowLink(_privacyButton, "button-privacy");
    }

    private static void Write(ScalingButton button, string text) =>
        button.Object.GetInChildren<LocalizedTextLabel>(inactiveToo: true)!.SetNonLocalizedText(text);

    private void ShowLink(ScalingButton button, string id)
    {
        // A consent without this section switches off the button's parent, not just the button,
        // and adds no listener.
        var section = Asked.Sections.FirstOrDefault(section => section.Id == id);
        button.Transform.Parent!.Object.ActiveSelf = section is not null;
        if (section is null) return;
        Write(button, section.Text);
        button.OnClick.AddListener(() => Browser.Open(section.Url, state =>
        {
            if (state == Browser.State.Hidden) UpdateConsents();
        }));
    }

    protected override void Update()
    {
        base.Update();
        bool hasFocus = Game.Backend.Sdk.Application.IsActive;
        // Only the change from inactive to active fetches, not each active frame. _hadFocus starts
        // as true, so an active first frame doesn't count as a return.
        if (hasFocus && !_hadFocus) UpdateConsents();
        _hadFocus = hasFocus;
    }

    public void UpdateConsents()
    {
        // The browser can report back after the dialog is gone.
        if (!this.Exists()) return;
        EngineConsole.Info("GDPRConsentModal: updating consents...");
        Service.GetConsents(Engine.Texts.Selected?.Code ?? "", consents =>
        {
            EngineConsole.Info("GDPRConsentModal: got updated consents");
            _consents = consents;
            // Without a Yes or No the dialog stays open, but with the new list, so a later accept
            // sends the version from that list.
            if (consents.FirstOrDefault(consent => consent.Id == ConsentId) is not { Answer: Consents.Answer.Yes or Consents.Answer.No }) return;
            EngineConsole.Info("GDPRConsentModal: got updated consents with answer");
            if (!IsClosing) Close();
            Finish(consents);
        }, (error, message) => EngineConsole.Warning($"GDPRConsentModal: failed to get consents: {error}:{message}"));
    }

    public void OnAccept()
    {
        // The dialog closes at once, while the callback waits until the service has replied.
        if (!IsClosing) Close();
        SetAcceptAnswer();
    }

    private void SetAcceptAnswer()
    {
        EngineConsole.Info("GDPRConsentModal: updating answer...");
        Service.UpdateAnswer(ConsentId, Asked.Version, Consents.Answer.Yes, consents =>
        {
            EngineConsole.Info("GDPRConsentModal: answer updated");
            Finish(consents);
        }, (error, message) =>
        {
            EngineConsole.Warning($"GDPRConsentModal: failed to updated answer: {error}:{message}");
            Finish(null);
        });
    }

    /// Whoever answers first is heard, once.
    private void Finish(IReadOnlyList<Consent>? consents)
    {
        // Cleared before the call, so a callback that leads back here finds none. An accept and a
        // fetch may both be under way, and the later one then does nothing.
        var done = _doneCallback;
        _doneCallback = null;
        done?.Invoke(consents);
    }

    /// <summary>
    /// Going back neither closes the dialog nor counts as an answer.
    /// </summary>
    public override void OnBackPressed() { }
}
