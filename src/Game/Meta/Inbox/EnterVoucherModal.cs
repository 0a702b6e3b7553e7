using Engine.Ui;
using Game.Backend;
using Game.Floor;
using Game.Ui;
using Proto;
using Proto.Api.Game;
using static Game.Floor.LocalizationEntries;

namespace Game.Meta;

/// Takes a code and gives what belongs to it, or says why there is nothing.
[Dialog("System/EnterVoucherModal")]
public sealed class EnterVoucherModal : Modal, IApplyRewardHandler
{
    private static readonly LocalizedKey[]
        _titles = [UI_CODE_INVALID, UI_REQUIREMENTS_NOT_MET, UI_CODE_NOT_ACTIVE, UI_CODE_EXPIRED, UI_CODE_IS_EMPTY, UI_CODE_ALREADY_USED],
        _messages = [UI_CODE_INVALID_MSG, UI_REQUIREMENTS_NOT_MET_MSG, UI_CODE_NOT_ACTIVE_MSG, UI_CODE_EXPIRED_MSG, UI_CODE_IS_EMPTY_MSG,
            UI_CODE_ALREADY_USED_MSG];

    private TextField _codeInput = null!;
    private ScalingButton _button = null!;

    public Vector3 RewardWorldPoint => RewardManager.MiddleOfScreen;
    public Vector3 RewardFallbackCollectWorldPoint => new(0, 0, 100);

    public static EnterVoucherModal Open() => UIModalService.Open<EnterVoucherModal>();

    protected override void Build()
    {
        var frame = DialogFrame.Build(this, hasCloseButton: true);
        frame.Title.SetLocalizationReference(UI_ENTER_CODES);
        frame.AddMessage().SetLocalizationReference(UI_ENTER_VOUCHER_CODE);
        _codeInput = Kit.Field(frame.AddRoom("Code", 100), "");
        _codeInput.Rect.Fill();
        _codeInput.Name = "Code field";
        _codeInput.Label.Size = 38;
        _codeInput.Changed += ShowButton;
        _button = frame.AddButton<ScalingButton>("go", 1, UI_OK);
        _button.OnClick.AddListener(OnButton);
    }

    protected override void OnFirstFrame()
    {
        base.OnFirstFrame();
        ShowButton("");
        _codeInput.FocusAll();
    }

    private void ShowButton(string code) => _button.Interactable = !string.IsNullOrWhiteSpace(code);

    public void OnButton()
    {
        if (string.IsNullOrWhiteSpace(_codeInput.Text)) OnClosePressed();
        else AcceptVoucher(_codeInput.Text);
    }

    public void AcceptVoucher(string voucherCode)
    {
        Ask.Backend(Rozaru.Player.Get()!.APIClient.Queue(Operations.AcceptVoucher, new() { VoucherCode = voucherCode }),
            reply => RewardManager.Instance?.ApplyPrizeAndChestReward(reply.Prize, reply.Reward, this, true),
            (error, reply) => Explain(error, reply, voucherCode));
        Close();
    }

    private static bool Explain(Error error, AcceptVoucherResponse reply, string code)
    {
        int reason = error - Error.VoucherUnknownCode;
        if (reason < 0 || reason >= _titles.Length) return false;
        var explanation = ErrorMessageModal.Open().SetLocalizedTitle(_titles[reason]).SetLocalizedMessage(_messages[reason])
            .SetDevMessage(reply.Error.DevError);
        if (error == Error.VoucherUnknownCode) explanation.OnClosedCallback += () => Open()._codeInput.Text = code;      // perhaps a single letter was wrong
        return true;
    }
}
