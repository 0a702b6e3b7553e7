/*
 * Signs the player in on a web page with OAuth's authorization code flow and PKCE.
 * PrepareAuthenticationViewAsync creates the web view and loads the sign-in address, and
 * OnPageLoaded ends its task. After a successful load ShowAuthenticationViewAsync shows the page,
 * which sends back a code as a script message; ExchangeCodeForTokens trades that for tokens and
 * ends the second task. Each of the two tasks can have one caller waiting, and a 401 or Dispose
 * ends both.
 */
using System.Buffers.Text;
using System.Security.Cryptography;
using System.Text;
using Game.Floor;
using static Game.Backend.Result;
using SdkSession = Game.Backend.Sdk.Session;

namespace Game.Backend;

/// Signs the player in on the account's own page. The page hands out a code, and only who asked for it can turn it into tokens.
public sealed class Authenticator : IDisposable
{
    private const string Tag = "Authenticator", LoginSuccessTag = "LoginSuccess_", RegisterSuccessTag = "RegisterSuccess_";

    /// <summary>
    /// PendingResult is a struct that changes itself, so these can't be readonly: Begin and End
    /// would then work on a copy and the field would stay as it was.
    /// </summary>
    private PendingResult _tcsPrepare, _tcsAuthenticate;
    private string _codeVerifier = "";
    private ZarvoAccountWebView? _webView;
    private bool _accountWebViewLoaded;

    /// <summary>
    /// The parameters are held statically by AccountTokens, shared with Profile and the renewal, so
    /// whichever was constructed last sets them for all.
    /// </summary>
    public Authenticator(IdentitySessionParameters parameters) => AccountTokens.IdentitySessionParameters = parameters;

    private static IdentitySessionParameters Parameters => AccountTokens.IdentitySessionParameters!;

    /// <summary>
    /// A page that calls ZarvoAccount.LoginSuccess('abc') arrives in OnJavaScriptMessageReceived as
    /// "LoginSuccess_abc".
    /// </summary>
    internal static string GetJavaScriptForInjection() =>
        ScriptMessage.Script(("TrackPageView", "pagePath", ScriptMessage.TrackPageViewTag), ("RegisterSuccess", "code", RegisterSuccessTag),
        ("LoginSuccess", "code", LoginSuccessTag), ("Close", "", ScriptMessage.CloseButtonPressedTag));

    public Task<Result> PrepareAuthenticationViewAsync()
    {
        if (_tcsPrepare.IsPending)
            return Task.FromResult(new Result(ResultCode.Canceled, "Previous PrepareAuthenticationViewAsync() operation not completed yet"));
        if (_webView is null)
        {
            _webView = new ZarvoAccountWebView(GetJavaScriptForInjection());
            _webView.PageLoaded += OnPageLoaded;
            _webView.JavaScriptMessageReceived += OnJavaScriptMessageReceived;
            _webView.ReceivedHttpError += OnReceivedHttpError;
        }
        // Begin comes before Load, since OnPageLoaded can only end a result that is already
        // pending. An existing web view is reused and simply loads again.
        var loaded = _tcsPrepare.Begin();
        _webView.Load(GetAccountUrlForRegistration(), SdkSession.GetEncodedAppEnvStatic(Parameters), "", AccountTokens.Locale);
        return loaded;
    }

    public Task<Result> ShowAuthenticationViewAsync()
    {
        if (!_accountWebViewLoaded) return Task.FromResult(new Result(ResultCode.WebViewNotLoaded, "Authenticator not ready"));
        if (_tcsAuthenticate.IsPending)
            return Task.FromResult(new Result(ResultCode.Canceled, "Previous ShowAuthenticationViewAsync() operation not completed yet"));
        var signedIn = _tcsAuthenticate.Begin();
        _webView!.Show();
        return signedIn;
    }

    /// A new secret for every page.
    private string GetAccountUrlForRegistration()
    {
        // Replaces the verifier of the page before, so a code that was issued for the earlier
        // address no longer matches at the exchange.
        _codeVerifier = GenerateRandomCodeVerifierString();
        // Only the hash of the verifier goes into the address; the verifier itself is sent with
        // the exchange.
        string address = $"{Parameters.ServerUrl}/account/1/oauth/authorize?response_type=code&client_id={Parameters.ClientId}&redirect_uri={Settings.ZarvoAccountRedirectUrl}"
            + $"&scope=email+offline_access&code_challenge={CreateCodeChallenge(_codeVerifier)}&code_challenge_method=S256";
        Logger.Log(Tag, "Account Url for Registration:" + address);
        return address;
    }

    /// <summary>
    /// 32 bytes give 43 characters without padding, the shortest verifier PKCE allows.
    /// </summary>
    private static string GenerateRandomCodeVerifierString() => Base64Url.EncodeToString(RandomNumberGenerator.GetBytes(32));
    internal static string CreateCodeChallenge(string codeVerifier) => Base64Url.EncodeToString(SHA256.HashData(Encoding.UTF8.GetBytes(codeVerifier)));

    public void OnPageLoaded(bool success)
    {
        _accountWebViewLoaded = success;
        // After a 401 the prepare task has already ended as TokenExpired, and this End finds
        // nobody waiting.
        _tcsPrepare.End(success ? ResultCode.Success : ResultCode.NetworkError);
    }

    public void OnJavaScriptMessageReceived(string message)
    {
        var (prefix, payload) = ScriptMessage.Cut(message);
        switch (prefix)
        {
            case ScriptMessage.TrackPageViewTag: ScriptMessage.TrackPageView(payload); break;
            case RegisterSuccessTag or LoginSuccessTag:
                // DisposeWebview leaves _tcsAuthenticate pending, so the caller goes on waiting
                // for the tokens after the page has gone.
                _ = ExchangeCodeForTokens(payload);
                DisposeWebview();
                break;
            case ScriptMessage.CloseButtonPressedTag:
                // The page goes first, because End may run the waiting caller's code at once, and
                // that may prepare a new page.
                DisposeWebview();
                _tcsAuthenticate.End(ResultCode.Canceled);
                break;
            default: Logger.Log(Tag, "Unknown message JS received:" + message); break;
        }
    }

    private async Task ExchangeCodeForTokens(string code)
    {
        var (status, body) = await AccountServer.Active.Post(Parameters.ServerUrl + AccountServer.TokenPath, ("grant_type", "authorization_code"),
            ("code", code), ("client_id", Parameters.ClientId), ("client_secret", Parameters.ClientSecret), ("code_verifier", _codeVerifier));
        if (!_tcsAuthenticate.IsPending) return;      // nobody waits any more: nothing is kept
        if (status == 200)
        {
            AccountTokens.SaveTokensToPersistentStorage(body);
            // The message of this success is the access token alone, while RefreshAccessTokenAsync
            // returns the server's whole reply.
            _tcsAuthenticate.End(ResultCode.Success, AccountTokens.AccessToken ?? "");
        }
        else _tcsAuthenticate.End(ResultCode.NetworkError, body);
    }

    /// Others than 401 change nothing: the end of the page decides.
    public void OnReceivedHttpError(int errorCode)
    {
        Logger.Log(Tag, $"OnReceivedHttpError ={errorCode}");
        if (errorCode != 401) return;
        Logger.Log(Tag, "Login/Register flow returned 401, the player needs to relogin");
        EndBoth(ResultCode.TokenExpired, "Refresh token expired. The player needs to relogin to Zarvo Account.");
    }

    private void EndBoth(ResultCode code, string message = "")
    {
        _tcsPrepare.End(code, message);
        _tcsAuthenticate.End(code, message);
    }

    private void DisposeWebview()
    {
        // Cleared even when there is no view, so showing needs a new prepare.
        _accountWebViewLoaded = false;
        if (_webView is not { } view) return;
        // The field is cleared and the handlers are removed before Hide, so that a close message
        // caused by hiding can't cancel a sign-in whose exchange is still running.
        _webView = null;
        view.PageLoaded -= OnPageLoaded;
        view.JavaScriptMessageReceived -= OnJavaScriptMessageReceived;
        view.ReceivedHttpError -= OnReceivedHttpError;
        view.Hide();
        view.Dispose();
    }

    public void Dispose()
    {
        DisposeWebview();
        EndBoth(ResultCode.Canceled);
    }
}
