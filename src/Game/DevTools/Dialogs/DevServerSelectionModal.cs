/*
 * Lets a developer pick the server, the Orrish app and two server tags for the next login. A
 * choice from either list goes to Shell at once, and Update reads the current state each frame, so
 * the labels follow without being told. The tags work differently: OnFirstFrame loads them into
 * the fields, and only OnLogin saves them. OnLogin then restarts the game.
 */
using Engine.Ui;
using Game.Backend;
using Game.Floor;
using Game.Ui;

namespace Game.DevTools;

/// Which backend to log in to, and as whose app.
[Dialog("Dev/DevServerSelectionModal")]
public sealed class DevServerSelectionModal : Modal
{
    private LocalizedTextLabel _messageText = null!, _serverText = null!, _orrishText = null!;
    private TextField _matchServerTagInput = null!, _gameServerTagInput = null!;

    /// <summary>
    /// Asked for at each use and not kept. It is null without a save service or developer options,
    /// so readers need a default.
    /// </summary>
    private static Proto.SaveGame.Types.DevOptions? Options => Rozaru.SaveGame.Get()?.Load().Dev;

    public static DevServerSelectionModal Open(string? message, bool showCloseButton)
    {
        var modal = UIModalService.Open<DevServerSelectionModal>(systemModal: true);
        modal._messageText.SetNonLocalizedText(message ?? "");
        // Build asks the frame for a close button, so there is one to hide. Without it the dialog
        // offers only its choices and the login.
        if (!showCloseButton) modal.CloseButton!.Object.ActiveSelf = false;
        return modal;
    }

    protected override void Build()
    {
        var frame = DialogFrame.Build(this, hasCloseButton: true);
        frame.Title.SetNonLocalizedText("Server");
        _messageText = frame.AddMessage();
        _serverText = AddButton(frame, ShowSelectServerModal);
        _orrishText = AddButton(frame, ShowSelectOrrishAppModal);
        _matchServerTagInput = AddField(frame, "Tag of the match server");
        _gameServerTagInput = AddField(frame, "Tag of the game server");
        var login = frame.AddButton<ScalingButton>("go");
        login.Object.GetInChildren<LocalizedTextLabel>()!.SetNonLocalizedText("Log in");
        login.OnClick.AddListener(OnLogin);
    }

    private static LocalizedTextLabel AddButton(DialogFrame frame, Action clicked)
    {
        var button = GameKit.Button(frame.AddRoom("Choice", 110), "neutral", null, clicked, 28);
        button.Rect.Fill();
        return button.Object.GetInChildren<LocalizedTextLabel>()!;
    }

    private static TextField AddField(DialogFrame frame, string hint)
    {
        var field = Kit.Field(frame.AddRoom("Tag", 96), "", hint);
        field.Rect.Fill();
        return field;
    }

    protected override void OnFirstFrame()
    {
        // The fields are filled once here and not in Update, which would overwrite the tags while
        // they are being typed.
        base.OnFirstFrame();
        (_matchServerTagInput.Text, _gameServerTagInput.Text) = (Options?.MatchServerTag ?? "", Options?.GameServerTag ?? "");
    }

    protected override void Update()
    {
        base.Update();
        _serverText.SetNonLocalizedText($"Server: {Shell.GetCurrentServerName()} ({Player.EffectiveServerUrl})");
        // A missing id and an empty one both read as the default.
        _orrishText.SetNonLocalizedText(Options?.OrrishAppId is { Length: > 0 } app ? app : "default for server");
    }

    public void ShowSelectServerModal()
    {
        var list = DevListViewModal.Open();
        (list.Title, list.CloseOnSelection) = ("Select server", true);
        // Each turn of the loop has its own address, so the closures need no copy. The list closes
        // after a choice, and this dialog stays open beneath it.
        foreach (var (address, name) in Shell.ServerMap) list.AddEntry(name, () => Shell.DevSetServerAddress(address, false));
    }

    public void ShowSelectOrrishAppModal()
    {
        var list = DevListViewModal.Open();
        (list.Title, list.CloseOnSelection) = ("Select Orrish app", true);
        list.AddEntry("default for server", () => Shell.DevSetOrrishAppId(""));
        // Empty ids are left out and two equal ones make one entry, so with the default the list
        // has one to three rows.
        foreach (var app in new[] { Settings.OrrishProdClientId, Settings.OrrishDevClientId }.Where(app => app.Length > 0).Distinct())
            list.AddEntry(app, () => Shell.DevSetOrrishAppId(app));
    }

    public void OnLogin()
    {
        // The tags have to be saved before the restart, or the edits would be lost with this
        // dialog. Without options there is nowhere to keep them, and the game restarts all the
        // same.
        if (Options is { } options)
        {
            (options.MatchServerTag, options.GameServerTag) = (_matchServerTagInput.Text, _gameServerTagInput.Text);
            Rozaru.SaveGame.Get()!.Save();
        }
        Shell.RestartGame("server selection", true);
    }
}
