using Game.Floor;
using static Game.Backend.Result;
using SdkSession = Game.Backend.Sdk.Session;

namespace Game.Backend;

/// The account's own page about itself. A token that has run out is renewed on the way.
public sealed class Profile : IDisposable
{
    private const string Tag = "Profile", OpenLinkTag = "OpenLink_";
    private const int MaxRetryCount = 3;

    private PendingResult _tcsPrepareProfile, _tcsShowProfile;
    private ZarvoAccountWebView? _webView;
    private bool _profileWebViewLoaded, _isPreparing;
    private int _receivedHttpError, _retryCount;

    public Profile(IdentitySessionParameters parameters) => AccountTokens.IdentitySessionParameters = parameters;

    private static IdentitySessionParameters Parameters => AccountTokens.IdentitySessionParameters!;

    internal static string GetJavaScriptForInjection() =>
        ScriptMessage.Script(("TrackPageView", "pagePath", ScriptMessage.TrackPageViewTag), ("OpenLink", "link", OpenLinkTag),
            ("Close", "", ScriptMessage.CloseButtonPressedTag));

    private static string GetUrlForPlayerProfile() => Parameters.ServerUrl + "/account/1/accounts/web/my";

    private void LoadProfilePage() =>
        _webView!.Load(GetUrlForPlayerProfile(), SdkSession.GetEncodedAppEnvStatic(Parameters), "Bearer " + AccountTokens.AccessToken, AccountTokens.Locale);

    public async Task<Result> PrepareProfileViewAsync()
    {
        if (_tcsPrepareProfile.IsPending || _isPreparing)
            return new Result(ResultCode.Canceled, "Previous PrepareProfileViewAsync() operation not completed yet");
        if (_webView is null)
        {
            _webView = new ZarvoAccountWebView(GetJavaScriptForInjection());
            _webView.PageLoaded += OnPageLoaded;
            _webView.JavaScriptMessageReceived += OnJavaScriptMessageReceived;
            _webView.ReceivedHttpError += OnReceivedHttpError;
        }
        if (string.IsNullOrEmpty(AccountTokens.AccessToken))
        {
            const string unknown = "Zarvo account access token is null. Zarvo Account not authenticated yet.";
            Logger.Log(Tag, unknown);
            return new Result(ResultCode.NetworkError, unknown);
        }
        if (AccountTokens.IsAccessTokenRefreshNeeded())
        {
            _isPreparing = true;
            var renewal = await AccountTokens.RefreshAccessTokenAsync();
            _isPreparing = false;
            if (renewal.Code != ResultCode.Success) return renewal;
            if (_webView is null) return new Result(ResultCode.Canceled);      // closed meanwhile
        }
        (_receivedHttpError, _retryCount) = (0, 0);
        var loaded = _tcsPrepareProfile.Begin();
        LoadProfilePage();
        return await loaded;
    }

    public Task<Result> ShowProfileViewAsync()
    {
        if (!_profileWebViewLoaded) return Task.FromResult(new Result(ResultCode.WebViewNotLoaded, "Profile not ready"));
        if (_tcsShowProfile.IsPending) return Task.FromResult(new Result(ResultCode.Canceled, "Previous ShowProfileViewAsync() operation not completed yet"));
        var closed = _tcsShowProfile.Begin();
        _webView!.Show();
        return closed;
    }

    public void OnReceivedHttpError(int errorCode)
    {
        _receivedHttpError = errorCode;
        Logger.Log(Tag, $"OnReceivedHttpError ={errorCode}");
    }

    public void OnPageLoaded(bool success)
    {
        Logger.Log(Tag, $"OnPageLoaded : Success={success}");
        _profileWebViewLoaded = success;
        if (!_tcsPrepareProfile.IsPending) return;
        if (_receivedHttpError == 401) _ = RenewAndReload();
        else _tcsPrepareProfile.End(success ? ResultCode.Success : ResultCode.NetworkError);
    }

    private async Task RenewAndReload()
    {
        Logger.Log(Tag, "AccountWeb Profile returned 401. Access token is expired.");
        var renewal = await AccountTokens.RefreshAccessTokenAsync();
        if (!_tcsPrepareProfile.IsPending) return;
        if (renewal.Code != ResultCode.Success) _tcsPrepareProfile.End(renewal);
        else if (_retryCount >= MaxRetryCount) _tcsPrepareProfile.End(ResultCode.NetworkError);
        else
        {
            (_receivedHttpError, _retryCount) = (0, _retryCount + 1);
            LoadProfilePage();
        }
    }

    public void OnJavaScriptMessageReceived(string message)
    {
        Logger.Log(Tag, "OnJavaScriptMessageReceived =" + message);
        var (prefix, payload) = ScriptMessage.Cut(message);
        switch (prefix)
        {
            case ScriptMessage.TrackPageViewTag: ScriptMessage.TrackPageView(payload); break;
            case OpenLinkTag: Links.Open(payload); break;
            case ScriptMessage.CloseButtonPressedTag: DoDispose(); break;
            default: EngineConsole.Warning($"[{Tag}] Unknown JS message:{message}"); break;
        }
    }

    public void DoDispose()
    {
        _profileWebViewLoaded = false;
        if (_webView is { } view)
        {
            (_webView, _receivedHttpError, _retryCount) = (null, 0, 0);
            view.PageLoaded -= OnPageLoaded;
            view.JavaScriptMessageReceived -= OnJavaScriptMessageReceived;
            view.ReceivedHttpError -= OnReceivedHttpError;
            view.Hide();
            view.Dispose();
        }
        _tcsPrepareProfile.End(ResultCode.Canceled);
        _tcsShowProfile.End(ResultCode.Canceled);
    }

    public void Dispose() => DoDispose();
}
