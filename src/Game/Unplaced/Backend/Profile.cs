/*
 * Prepares a web view with the account's profile page and shows it once that page has loaded.
 * PrepareProfileViewAsync runs first: it creates the view, renews the access token if needed, then
 * starts the load and waits for its result. ShowProfileViewAsync refuses until
 * _profileWebViewLoaded is set. Each of the two operations has its own completion source and
 * allows one pending call at a time, answering Canceled to a second.
 */
using static Game.Backend.Result;

namespace Game.Backend;

public sealed partial class Profile
{
    /// <summary>
    /// True only while the token renewal is awaited. _tcsPrepareProfile has not begun by then, so
    /// without this flag a second call could slip in.
    /// </summary>
    private bool _isPreparing;

    internal static string GetJavaScriptForInjection() =>
        ScriptMessage.Script(("TrackPageView", "pagePath", ScriptMessage.TrackPageViewTag), ("OpenLink", "link", OpenLinkTag),
            ("Close", "", ScriptMessage.CloseButtonPressedTag));

    public async Task<Result> PrepareProfileViewAsync()
    {
        if (_tcsPrepareProfile.IsPending || _isPreparing)
            return new Result(ResultCode.Canceled, "Previous PrepareProfileViewAsync() operation not completed yet");
        if (_webView is null)
        {
            _webView = new ZarvoAccountWebView(GetJavaScriptForInjection());
            // Subscribed only where the view is created, so preparing again with the same view
            // does not handle each event twice.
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
        // Begun before the load, so that a task is already pending when the page reports back.
        var loaded = _tcsPrepareProfile.Begin();
        LoadProfilePage();
        return await loaded;
    }

    public Task<Result> ShowProfileViewAsync()
    {
        if (!_profileWebViewLoaded) return Task.FromResult(new Result(ResultCode.WebViewNotLoaded, "Profile not ready"));
        if (_tcsShowProfile.IsPending) return Task.FromResult(new Result(ResultCode.Canceled, "Previous ShowProfileViewAsync() operation not completed yet"));
        // The task outlives this call: Show returns while the result is still pending.
        var closed = _tcsShowProfile.Begin();
        _webView!.Show();
        return closed;
    }
}
