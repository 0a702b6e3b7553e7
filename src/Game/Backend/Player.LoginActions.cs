using Game.Floor;
using Game.Ui;
using Proto;

namespace Game.Backend;

public sealed partial class Player
{
    private const int MostRedirects = 5;

    /// What the backend wants the player to see or do first. True when the login stops here.
    private bool HandleLoginAction(LoginAction action)
    {
        switch (action.Action)
        {
            case LoginAction.Types.Action.ShowMsg:
                WaitFor(MessageBox(action), startRightAway: true);
                return false;
            case LoginAction.Types.Action.SuggestClientUpdate:
                var suggestion = UpdateBox(action, LocalizationEntries.MSG_NEW_UPDATE_TITLE, LocalizationEntries.MSG_NEW_UPDATE,
                    "open platform store suggested update");
                suggestion.SetLocalizedButton2Text(LocalizationEntries.MENU_LATER);
                WaitFor(suggestion, startRightAway: true);
                return false;
            case LoginAction.Types.Action.RequireClientUpdate:
                UpdateBox(action, LocalizationEntries.MSG_UPDATE_REQUIRED_TITLE, LocalizationEntries.MSG_UPDATE_REQUIRED, "open platform store required update")
                    .SetShowCloseButton(false);
                return true;
            case LoginAction.Types.Action.Redirect:
                Redirect(action.Url);
                return true;
            case LoginAction.Types.Action.ShowMaintenanceMsg:
                ShowMaintenance(action);
                return true;
            default: throw new ArgumentOutOfRangeException(nameof(action), (int)action.Action, "Unknown login action");
        }
    }

    private static MessageBoxSmallModal Box(LoginAction action, LocalizedKey title, LocalizedKey? message)
    {
        var box = MessageBoxSmallModal.Open();
        LoginDialogs.BringForward(box);
        if (action.Title is not null) box.SetLocalizedTitle(action.Title);
        else box.SetLocalizedTitle(title);
        if (action.Message is not null || message is null) box.SetLocalizedMessage(action.Message ?? new());
        else box.SetLocalizedMessage(message);
        return box;
    }

    private static MessageBoxSmallModal MessageBox(LoginAction action)
    {
        var box = Box(action, LocalizationEntries.MSG_SERVER_MESSAGE, null);
        if (action.Url.Length == 0 || action.ButtonText is null) return box;
        box.SetLocalizedButtonText(LocalizationEntries.UI_CLOSE);
        box.SetLocalizedButton2Text(action.ButtonText);
        return box.SetClickButton2Handler(() =>
        {
            Links.Open(action.Url);
            box.Close();
        });
    }

    private static void ShowMaintenance(LoginAction action)
    {
        var box = Box(action, LocalizationEntries.MSG_SERVER_MESSAGE, LocalizationEntries.MSG_MAINTENANCE);
        box.SetShowCloseButton(false);
        if (action.Url.Length > 0 && action.ButtonText is not null)
        {
            box.SetLocalizedButtonText(action.ButtonText);
            box.SetClickHandler(() =>
            {
                Links.Open(action.Url);
                Shell.RestartGame("login open url", true);
            });
        }
        else
        {
            box.SetLocalizedButtonText(LocalizationEntries.UI_RETRY);
            box.SetClickHandler(() => Shell.RestartGame("login retry", true));
        }
    }

    private MessageBoxSmallModal UpdateBox(LoginAction action, LocalizedKey title, LocalizedKey message, string reason)
    {
        var box = Box(action, title, message);
        box.SetLocalizedButtonText(LocalizationEntries.UI_UPDATE);
        box.SetClickHandler(() =>
        {
            OpenStorePage();
            Thread.Sleep(1000);      // the store comes up over the game
            Shell.RestartGame(reason, true);
        });
        return box;
    }

    private string? StorePageAddress => GameConfiguration is null ? Settings.StorePageUrl : MetaGameSetup?.RateTheGame?.GooglePlayStoreUrl;

    public bool HasStorePage => !string.IsNullOrEmpty(StorePageAddress);

    public void OpenStorePage()
    {
        if (HasStorePage) Links.Open(StorePageAddress);
    }

    /// The access token goes along: only to safe addresses, and not round in circles.
    private void Redirect(string url)
    {
        if (!Uri.TryCreate(url, UriKind.Absolute, out var target) || target.Scheme != "https" && !(target.Scheme == "http" && target.IsLoopback))
            throw ErrorBroker.FatalClientError(ErrorBroker.ClientErrorCode.LoginError, $"Redirection to an unsafe address: {url}");
        if (++_redirects > MostRedirects)
            throw ErrorBroker.FatalClientError(ErrorBroker.ClientErrorCode.LoginError, $"Redirected more than {MostRedirects} times, at last to {url}");

        string old = EffectiveServerUrl;
        _tempRedirectServerUrl = url;
        Log.Player?.Warning($"Got redirection from server {old} -> {EffectiveServerUrl}");
        _client = new APIClient(EffectiveServerUrl, SavedDevOptions);
        LoginAsync();
    }
}
