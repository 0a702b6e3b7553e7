/*
 * Carries calls from the game to the account page and events back from it. The constructor passes
 * itself as the listener to the factory's `Get`, and the `ZarvoAccountWebView_Android` made there
 * asks `CreateNative` for the page. The page reports to an `ImplListener`, whose posted events end
 * in the `On...` methods here and are raised as C# events. `CreateNative` is read at each
 * construction, so a replacement must be set before that.
 */
using Game.Floor;

namespace Game.Backend;

/// The page that the sign-in and the profile share, with its events on the main thread.
public sealed class ZarvoAccountWebView : IZarvoAccountWebView, IZarvoAccountWebViewListener
{
    private IZarvoAccountWebView? _webView;

    public ZarvoAccountWebView(string javaScriptCode) => _webView = ZarvoAccountWebViewFactory.Get(this, javaScriptCode);

    public event Action<string>? JavaScriptMessageReceived;
    public event Action<bool>? PageLoaded;
    public event Action<int>? ReceivedHttpError;

    public void OnPageLoaded(bool success) => PageLoaded?.Invoke(success);
    public void OnJavaScriptMessageReceived(string message) => JavaScriptMessageReceived?.Invoke(message);

    public void OnReceivedHttpError(int errorCode)
    {
        // Exceptions from handlers end here in the log instead of reaching whoever runs the posted
        // event.
        try { ReceivedHttpError?.Invoke(errorCode); }
        catch (Exception error) { EngineConsole.Exception(error, "Account page"); }
    }

    public void Load(string url, string appEnv, string authorizationHeader, string? locale) => _webView?.Load(url, appEnv, authorizationHeader, locale);
    public void Show() => _webView?.Show();
    public void Hide() => _webView?.Hide();

    public void Dispose()
    {
        _webView?.Dispose();
        // With the field null, a later `Load`, `Show`, `Hide` or second `Dispose` does nothing.
        _webView = null;
    }
}

public static class ZarvoAccountWebViewFactory
{
    /// Makes the platform's page for a listener.
    public static Func<ImplListener, INativeAccountView> CreateNative { get; set; } = listener =>
        Settings.SimulatedAccounts.Length > 0 ? new SimulatedAccountPage(listener) : new MissingAccountPage(listener);

    public static IZarvoAccountWebView Get(IZarvoAccountWebViewListener listener, string javaScript) => new ZarvoAccountWebView_Android(listener, javaScript);
}

/// This device has no browser that could be laid over the game: no page ever loads.
public sealed class MissingAccountPage(ImplListener listener) : INativeAccountView
{
    public void SetJavaScript(string javaScript) { }
    /// <summary>
    /// Answers with a failed load, so that whoever waits for `PageLoaded` hears false instead of
    /// waiting on.
    /// </summary>
    public void LoadUrl(string url, string appEnv, string authorizationHeader, string? locale) => listener.OnPageLoaded(false);
    public void Show() { }
    public void Hide() { }
    public void Destroy() { }
}
