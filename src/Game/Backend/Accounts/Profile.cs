/*
 * Follows the account's profile page from loading to closing and renews the access token when the
 * page answers 401. OnReceivedHttpError only notes the error; the OnPageLoaded after it either
 * ends the pending prepare or starts RenewAndReload, which loads the page again with the new
 * token. DoDispose, reached from the page's close message or from Dispose, resets the state and
 * cancels whoever still waits.
 */
using Game.Floor;
using static Game.Backend.Result;
using SdkSession = Game.Backend.Sdk.Session;

namespace Game.Backend;

/// The account's own page about itself. A token that has run out is renewed on the way.
public sealed partial class Profile : IDisposable
{
    private const string Tag = "Profile", OpenLinkTag = "OpenLink_";
    /// <summary>
    /// Counts reloads: after the first load and three more, another 401 still renews the token but
    /// then ends as NetworkError.
    /// </summary>
    private const int MaxRetryCount = 3;

    private PendingResult _tcsPrepareProfile, _tcsShowProfile;
    private ZarvoAccountWebView? _webView;
    private bool _profileWebViewLoaded;
    private int _receivedHttpError, _retryCount;

    public Profile(IdentitySessionParameters parameters) => AccountTokens.IdentitySessionParameters = parameters;

    private static IdentitySessionParameters Parameters => AccountTokens.IdentitySessionParameters!;

    private static string GetUrlForPlayerProfile() => Parameters.ServerUrl + "/account/1/accounts/web/my";

    /// <summary>
    /// Reads the token at each call, so a reload carries the renewed one. _webView must be set.
    /// </summary>
    private void LoadProfilePage() =>
        _webView!.Load(GetUrlForPlayerProfile(), SdkSession.GetEncodedAppEnvStatic(Parameters), "Bearer " + AccountTokens.AccessToken, AccountTokens.Locale);

    public void OnReceivedHttpError(int errorCode)
    {
        _receivedHttpError = errorCode;
        Logger.Log(Tag, $"OnReceivedHttpError ={errorCode}");
    }

    public void OnPageLoaded(bool success)
    {
        Logger.Log(Tag, $"OnPageLoaded : Success={success}");
        _profileWebViewLoaded = success;
        // Pages that load after the prepare has ended only update the flag.
        if (!_tcsPrepareProfile.IsPending) return;
        if (_receivedHttpError == 401) _ = RenewAndReload();
        else _tcsPrepareProfile.End(success ? ResultCode.Success : ResultCode.NetworkError);
    }

    private async Task RenewAndReload()
    {
        Logger.Log(Tag, "AccountWeb Profile returned 401. Access token is expired.");
        var renewal = await AccountTokens.RefreshAccessTokenAsync();
        // DoDispose may have run during the wait. It ends this result and clears _webView, which
        // LoadProfilePage needs. Below, the noted 401 is reset before the reload, or a good page
        // would be taken for another refusal.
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
            // With the field cleared and the handlers gone before Hide, a close message from
            // hiding doesn't lead back in here.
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
