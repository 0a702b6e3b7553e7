using Engine.Ui;
using Game.Backend.Sdk;
using Game.Floor;
using Game.Ui;

namespace Game.Meta;

/// Asks how old the player is, in the publisher's words. It can't be passed by.
[Dialog("PlayerSafety/AgeCheckModal")]
public sealed class AgeCheckModal : Modal
{
    public delegate void DoneCallback(IReadOnlyList<Consent>? consents);

    private const float Oldest = 90;

    private IReadOnlyList<Consent> _consents = [];
    private DoneCallback? _doneCallback;
    private ScalingButton _continueButton = null!;
    private Slider _ageSlider = null!;
    private LocalizedTextLabel _titleText = null!, _bodyText = null!, _ageTitleText = null!, _ageValueText = null!;

    public static bool ShouldShow(IReadOnlyList<Consent> consents) =>
        consents.Any(consent => consent.Id == Consents.AgeConsentKey) && Consents.ShouldPromptForAgeCheck();

    public static AgeCheckModal Open(IReadOnlyList<Consent> consents, DoneCallback callback)
    {
        var opened = UIModalService.Open<AgeCheckModal>(systemModal: true);
        (opened._consents, opened._doneCallback) = (consents, callback);
        return opened;
    }

    protected override void Build()
    {
        var frame = DialogFrame.Build(this);
        (_titleText, _bodyText, _ageTitleText, _ageValueText) = (frame.Title, frame.AddMessage(), frame.AddText(30, isSecond: true), frame.AddText(64));
        _ageSlider = Kit.Slider(frame.AddRoom("Age", 96), 0);
        (_ageSlider.Min, _ageSlider.Max, _ageSlider.HasWholeNumbers) = (0, Oldest, true);
        _ageSlider.Rect.Fill(20, 0, 20, 0);
        _continueButton = frame.AddButton<ScalingButton>("go");
    }

    protected override void OnFirstFrame()
    {
        base.OnFirstFrame();
        var consent = _consents.First(consent => consent.Id == Consents.AgeConsentKey);
        _titleText.SetNonLocalizedText(consent.TextOf("title"));
        _bodyText.SetNonLocalizedText(consent.TextOf("body"));
        _ageTitleText.SetNonLocalizedText(consent.TextOf("years"));
        _continueButton.Object.GetInChildren<LocalizedTextLabel>(inactiveToo: true)!.SetNonLocalizedText(consent.TextOf("answer-continue"));
        _continueButton.OnClick.AddListener(OnContinue);
        _ageSlider.SetSilently(0);
        _ageSlider.Changed += OnAgeChanged;
        OnAgeChanged(_ageSlider.Value);
    }

    public void OnAgeChanged(float age)
    {
        _ageValueText.SetNonLocalizedText(age >= Oldest ? "90+" : $"{age}");
        _continueButton.Interactable = age > 0;
    }

    public void OnContinue()
    {
        Close();
        EngineConsole.Info("AgeCheckModal: updating age...");
        Rozaru.Orrish.Get()!.Consents!.SetPlayerAge((int)_ageSlider.Value, Engine.Texts.Selected?.Code ?? "", consents =>
        {
            EngineConsole.Info("AgeCheckModal: age updated");
            _doneCallback?.Invoke(consents);
        }, (error, message) =>
        {
            EngineConsole.Warning($"AgeCheckModal: failed to update age: {error}:{message}");
            _doneCallback?.Invoke(null);
        });
    }

    public override void OnBackPressed() { }
}
