/*
 * Signs the player in by one of three routes, or out again. Each route obtains network credentials
 * and passes them to AttachOrSwitchPlatform, which links them to the current player when nobody
 * owns them yet and otherwise switches to their owner. The routes return a code with a message,
 * and LogIn turns that pair into a restart, a log line or an error report. Questions to the player
 * are dialogs whose callbacks complete a task, so the login code can simply await the answer.
 */
using Game.Backend;
using Game.Backend.Sdk;
using Game.Floor;
using Game.Ui;
using static Game.Backend.IOrrishBase;
using static Game.Floor.LocalizationEntries;

namespace Game.Meta;

/// Ties the game to an account, or goes on with the game that the account already has.
public sealed partial class SettingsModal
{
    /// <summary>
    /// FailedSubCode is reported when a login throws, since there is no result code then. SafeLevel
    /// is compared with &gt;=, so a player at level 1 switches accounts without being asked.
    /// </summary>
    private const int FailedSubCode = 2, SafeLevel = 2;      // from this level on there is something to lose

    private static IOrrishBase Orrish => Rozaru.Orrish.Get()!;
    private static BusySpinner Spinner => Shell.Instance!.BusySpinner;

    private void AddAccountButtons()
    {
        // A missing session or player makes the comparison false, so the login button is what
        // appears then.
        if (Orrish.Session?.GetCurrentPlayer()?.HasNetwork(NetworkProvider.ProviderGamesService) == true)
            AddButton(GAMESERVICE_GPG_LOGOUT_BUTTON, () => MessageBoxSmallModal.Confirm(MENU_LOG_OUT_TITLE, MENU_LOG_OUT_MESSAGE, LogOut));
        else AddButton(GAMESERVICE_GPG_LOGIN_BUTTON, () => LogIn(LoginGooglePlayGames));
        // The two developer logins are offered where simulated accounts are configured; an empty
        // list ends the page here.
        if (Settings.SimulatedAccounts.Length == 0) return;
        AddButton("DEV: Log in by name", () => LogIn(LoginDevAccount));
        AddButton("DEV: Log in on the web", () => LogIn(LoginZarvoAccount));
    }

    /// <summary>
    /// As async void this cannot be awaited by its caller, so the catch below is what keeps an
    /// exception of a login route from escaping into the synchronization context.
    /// </summary>
    private static async void LogIn(Func<Task<(OrrishErrorCodes Code, string Message)>> login)
    {
        if (!GamesPlatform.Active.IsAvailable)
        {
            MessageBoxSmallModal.Open().SetLocalizedTitle(LocalizationEntries.MENU_NO_ACCOUNTS)
                .SetLocalizedMessage(LocalizationEntries.MENU_NO_ACCOUNTS_MESSAGE);
            return;
        }
        try
        {
            var (code, message) = await login();
            // Cancelling is tested first, so a player who changes their mind causes neither a
            // restart nor an error report. Success restarts the game so that it loads with the
            // account now attached.
            if (Orrish.IsCanceledError(code)) EngineConsole.Info("canceled");
            else if (code == OrrishErrorCodes.Success) Shell.RestartGame("dummy login", true);
            else
            {
                EngineConsole.Warning($"LoginGooglePlayGames failed: {code}:{message}");
                ErrorBroker.ReportClientError(ErrorBroker.ClientErrorCode.OrrishAuth, (int)code, message);
            }
        }
        catch (Exception error)
        {
            ErrorBroker.ReportClientError(ErrorBroker.ClientErrorCode.OrrishAuth, FailedSubCode, error.Message);
        }
    }

    /// <summary>
    /// The restart comes even when signing out throws, because the exception is just logged.
    /// Nothing here hides the spinner, as the restart follows at once.
    /// </summary>
    private static async void LogOut()
    {
        Spinner.Show("GPG logout", false, true, true);
        try { await Shell.Instance!.GameServices!.LogoutAsync(); }
        catch (Exception error) { EngineConsole.Error(error, "Signing out"); }
        Shell.RestartGame("logout", true);
    }

    /// <summary>
    /// Both calls to the service hand back their fault as a value, with null for none.
    /// Initialization has to come before the request for credentials, and a failure of either ends
    /// the route with a code that tells which step it was.
    /// </summary>
    public static async Task<(OrrishErrorCodes Code, string Message)> LoginGooglePlayGames()
    {
        // The scope is disposed on every way out, early returns and exceptions included, so no
        // path has to end it by hand.
        using var busy = Spinner.ShowScoped("gpg_login", false, true);
        var service = Shell.Instance!.GameServices!;
        if (await service.InitAsync() is { } fault) return (OrrishErrorCodes.GamesServiceInitError, "Failed initializing gameservice: " + fault);
        var (credentials, error) = await service.GetNetworkCredentialsAsync();
        if (error is not null) return (OrrishErrorCodes.GamesServiceGetCredentialError, "Failed getting credentials: " + error);
        if (credentials is null) return (OrrishErrorCodes.GamesServiceGetCredentialError, "Got null credentials");
        EngineConsole.Info("Using network credentials for logging in...");
        return await AttachOrSwitchPlatform(credentials);
    }

    /// <summary>
    /// Works in two steps: the view is prepared with the backend's parameters, then shown. On
    /// success the message of the second result is the token from which the credentials are built.
    /// </summary>
    public static async Task<(OrrishErrorCodes Code, string Message)> LoginZarvoAccount()
    {
        using var busy = Spinner.ShowScoped("zarvo_login", false, true);
        var account = Host.Current.Scenes.FindFirst<ZarvoAccount>() ?? throw new InvalidOperationException("No scene holds the account library.");
        var prepared = await account.PrepareAuthenticationViewAsync(Orrish.Parameters, null);
        EngineConsole.Info($"PrepareAuthenticationViewAsync: Code:{prepared.Code}, Message:{prepared.Message}");
        if (prepared.Code != Result.ResultCode.Success) return Failed(prepared);

        var shown = await account.ShowAuthenticationViewAsync();
        // Success with an empty message does not count as signed in, since there would be no token
        // to build credentials from.
        bool isSignedIn = shown.Code == Result.ResultCode.Success && shown.Message.Length > 0;
        // The token is replaced by a fixed text so that it does not end up in the log; the message
        // of a failure is written out.
        EngineConsole.Info($"ShowAuthenticationViewAsync: Code:{shown.Code}, Message:{(isSignedIn ? "(a token)" : shown.Message)}");
        if (!isSignedIn) return Failed(shown);
        var credentials = ZarvoAccountNetworkCredentialsBuilder.Create(shown.Message);
        EngineConsole.Info($"ZarvoAccountNetworkCredentialsBuilder: {credentials.GetType()}");
        return await AttachOrSwitchPlatform(credentials);

        // Adds the library's code to a base value, which gives these failures their own range
        // among the OrrishErrorCodes.
        static (OrrishErrorCodes, string) Failed(Result result) => (OrrishErrorCodes.ZarvoAccount_Result_ResultCode_Base + (int)result.Code, result.Message);
    }

    /// <summary>
    /// The name is asked for before the spinner is shown, so the spinner does not cover the input
    /// box. An empty name, typed or left by closing the box, counts as cancelled.
    /// </summary>
    public static async Task<(OrrishErrorCodes Code, string Message)> LoginDevAccount()
    {
        string id = await AskForName("Dev ID", "Log in using a unique id.");
        if (id.Length == 0) return (OrrishErrorCodes.Canceled, "canceled");
        using var busy = Spinner.ShowScoped("dummy_login", false, true);
        return await AttachOrSwitchPlatform(DummyNetworkCredentialsBuilder.Create(id));
    }

    /// Nothing when the dialog was closed.
    private static Task<string> AskForName(string title, string message)
    {
        var answer = new TaskCompletionSource<string>();
        var box = DevInputBoxModal.Open().SetMessage(title, message).SetOkButtonText("Login");
        box.SetOnClick(text =>
        {
            // The answer must be set before Close: the closing callback also answers, with an
            // empty text, and the first TrySetResult wins. Typing "anna" and pressing the button
            // thus yields "anna", and the later "" is ignored.
            answer.TrySetResult(text);
            box.Close();
        });
        box.OnClosedCallback += () => answer.TrySetResult("");
        return answer.Task;
    }

    /// <summary>
    /// FindPlayer decides the way. An empty PlayerID means the credentials are free, and they are
    /// added to the current player, whose progress stays. Otherwise the game switches to the player
    /// found, after a warning if the current one has progress to lose.
    /// </summary>
    public static async Task<(OrrishErrorCodes Code, string Message)> AttachOrSwitchPlatform(NetworkCredentials credentials)
    {
        var owner = await Busy(Orrish.FindPlayer(credentials));
        if (string.IsNullOrEmpty(owner.PlayerID))
        {
            var error = await Busy(Orrish.AddNetwork(credentials, false));
            EngineConsole.Info($"AddNetwork: result:{error}");
            // AddNetwork returns null for success. An error is shifted by a base value, so an
            // error of 7 becomes Orrish_Player_ErrorCode_Base + 7.
            return error is { } code ? (OrrishErrorCodes.Orrish_Player_ErrorCode_Base + (int)code, "failed to add network") : (OrrishErrorCodes.Success, "");
        }
        // An unknown level compares as false, so it leads to the switch without a question, just
        // as level 1 does. From level 2 on the player has to agree.
        if (Rozaru.Player.Get()?.Inventory?.Player?.Level >= SafeLevel && !await MayLoseProgress()) return (OrrishErrorCodes.Canceled, "canceled");
        var result = await Busy(Orrish.SwitchAccount(credentials));
        EngineConsole.Info($"SwitchAccount: result:{result}");
        return (result, result == OrrishErrorCodes.Success ? "" : "account switch failed");
    }

    /// <summary>
    /// Wrapped around single requests instead of the whole of AttachOrSwitchPlatform, so this
    /// spinner is down while the player is asked about losing progress. The finally hides it when a
    /// request fails, too.
    /// </summary>
    private static async Task<T> Busy<T>(Task<T> question)
    {
        const string id = "AttachOrSwitchPlatform";
        Spinner.Show(id, true, true, true);
        try { return await question; }
        finally { Spinner.Hide(id); }
    }

    /// However the question goes away without a yes, it is a no.
    private static Task<bool> MayLoseProgress()
    {
        var answer = new TaskCompletionSource<bool>();
        var box = MessageBoxSmallModal.Open(asSystem: true).SetLocalizedTitle(GAMESERVICE_LOOSE_PROGRESS_TITLE)
            .SetLocalizedMessage(GAMESERVICE_LOOSE_PROGRESS_BODY)
            .SetLocalizedButtonText(UI_CANCEL).SetLocalizedButton2Text(GAMESERVICE_SWITCH_BUTTON);
        box.SetClickButton2Handler(() =>
        {
            // Set before Close for the same reason as in AskForName: the closing callback answers
            // false, which must come too late here.
            answer.TrySetResult(true);
            box.Close();
        });
        box.OnClosedCallback += () => answer.TrySetResult(false);
        return answer.Task;
    }
}
