/*
 * Plays the account's web pages with dialogs of the game and reports to the listener as a native
 * view would. LoadUrl keeps the address and the header and reports the load; Show then opens the
 * name box for a sign-in address or a message box for the profile. A name becomes a code from
 * SimulatedAccountServer, so the usual exchange follows.
 */
using Game.Ui;

namespace Game.Backend;

/// Stands in for the account's web pages: the sign-in asks for a name, the profile says it.
public sealed class SimulatedAccountPage(ImplListener listener) : INativeAccountView
{
    /// <summary>
    /// Signing in under this name makes the exchange answer with status 0, as if there were no
    /// connection.
    /// </summary>
    public const string Offline = "offline";
    private const string Challenge = "code_challenge=";

    private string _url = "", _authorization = "";
    private Modal? _page;

    public void SetJavaScript(string javaScript) { }

    public void LoadUrl(string url, string appEnv, string authorizationHeader, string? locale)
    {
        (_url, _authorization) = (url, authorizationHeader);
        // The header "Bearer a.b.c" is split at its dots, so "Bearer " stays with the first part
        // and the claims in the second can be read.
        bool isKnown = IsSignIn || AccountTokens.ReadClaims(authorizationHeader)?["sub"] is not null;
        Task.Run(() =>
        {
            // The error has to come before the end of the page, because Profile looks at it in
            // OnPageLoaded.
            if (!isKnown) listener.OnReceivedHttpError(401);
            listener.OnPageLoaded(isKnown);
        });
    }

    private bool IsSignIn => _url.Contains(Challenge, StringComparison.Ordinal);

    public void Show()
    {
        listener.OnJavaScriptMessageReceived("TrackPageView_" + (IsSignIn ? "/login" : "/my"));
        if (IsSignIn) AskForName();
        else
        {
            var page = MessageBoxSmallModal.Open(asSystem: true)
                .SetMessage_DevOnly("Zarvo account", $"You are {AccountTokens.ReadClaims(_authorization)?["sub"]}.");
            page.OnClosedCallback += Close;
            _page = page;
        }
    }

    private void AskForName()
    {
        var page = UIModalService.Open<DevInputBoxModal>(systemModal: true).SetMessage("Zarvo account", "Who are you?").SetOkButtonText("Sign in");
        // From "code_challenge=abc&code_challenge_method=S256" this takes "abc".
        string challenge = _url[(_url.IndexOf(Challenge, StringComparison.Ordinal) + Challenge.Length)..].Split('&')[0];
        page.SetOnClick(name =>
        {
            if (name.Length > 0 && AccountServer.Active is SimulatedAccountServer server)
                listener.OnJavaScriptMessageReceived("LoginSuccess_" + server.CreateCode(name, challenge));
        });
        page.OnClosedCallback += Close;
        _page = page;
    }

    private void Close()
    {
        // Cleared first, so a Hide that follows from the message has no dialog to close.
        _page = null;
        listener.OnJavaScriptMessageReceived("CloseButtonPressed_");
    }

    public void Hide()
    {
        if (_page.Exists()) _page.Close();
        _page = null;
    }

    public void Destroy() => Hide();
}
