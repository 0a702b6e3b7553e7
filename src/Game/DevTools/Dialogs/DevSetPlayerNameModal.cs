using Engine.Ui;
using Game.Backend;
using Game.Floor;
using Game.Ui;
using Proto.Api.Game;
using Status = Proto.Api.Game.ChangePlayerNameResponse.Types.Status;

namespace Game.DevTools;

/// Another name for the player, past all prices.
[Dialog("Dev/DevSetPlayerName")]
public sealed class DevSetPlayerNameModal : Modal
{
    private TextField _input = null!;

    public static DevSetPlayerNameModal Open() => UIModalService.Open<DevSetPlayerNameModal>();

    protected override void Build()
    {
        var frame = DialogFrame.Build(this, hasCloseButton: true);
        frame.Title.SetNonLocalizedText("Player name");
        _input = Kit.Field(frame.AddRoom("Name", 96), "");
        _input.Rect.Fill();
        frame.AddButton<ScalingButton>("go", key: LocalizationEntries.UI_OK).OnClick.AddListener(Submit);
    }

    protected override void OnFirstFrame()
    {
        base.OnFirstFrame();
        _input.Text = Rozaru.Player.Get()?.DisplayName ?? "";
    }

    private void Submit()
    {
        if (Rozaru.Player.Get() is not { } player) return;
        Ask.Backend(player.APIClient.Queue(Operations.ChangePlayerName, new() { NewName = _input.Text }), reply =>
        {
            if (reply.Status == Status.Ok) Shell.RestartGameWithWait("change name response ok");
            else if (reply.Status == Status.AlreadyTaken)
                MessageBoxSmallModal.Open().SetMessage_DevOnly("Already taken", "Sorry, the name has already been taken by another player.");
            else if (reply.Status is Status.Profanity or Status.Invalid)
                MessageBoxSmallModal.Open().SetMessage_DevOnly("Not allowed", "Sorry, the name was not accepted.");
        });
    }
}
