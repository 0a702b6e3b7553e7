/*
 * Makes the platform's page and passes calls down to it, while `ImplListener` carries events the
 * other way through `ZarvoAccount.PostEvent`. Page and listener are made together in the
 * constructor and let go together in `Dispose`.
 */
namespace Game.Backend;

/// Drives the platform's page.
public sealed class ZarvoAccountWebView_Android : IZarvoAccountWebView
{
    private const string Tag = "ZarvoAccountWebView_Android";

    private ImplListener? m_listener;
    private INativeAccountView? m_impl;

    public ZarvoAccountWebView_Android(IZarvoAccountWebViewListener listener, string javaScript)
    {
        // If `CreateNative` throws, construction still succeeds with `m_impl` null, and the first
        // `Load`, `Show` or `Hide` throws through `Impl`.
        try
        {
            m_listener = new ImplListener(listener);
            m_impl = ZarvoAccountWebViewFactory.CreateNative(m_listener);
            m_impl.SetJavaScript(javaScript);
        }
        catch (Exception error) { EngineConsole.Error($"[{Tag}] Caught Java exception: {error.Message}"); }
    }

    private INativeAccountView Impl => m_impl ?? throw new InvalidOperationException("The platform could not make an account page.");

    public void Load(string url, string appEnv, string authorizationHeader, string? locale) => Impl.LoadUrl(url, appEnv, authorizationHeader, locale);
    public void Show() => Impl.Show();
    public void Hide() => Impl.Hide();

    public void Dispose()
    {
        m_impl?.Destroy();
        m_listener?.Dispose();
        (m_listener, m_impl) = (null, null);
    }
}

/// Called on the platform's thread; the listener hears of it on the main one.
public sealed class ImplListener(IZarvoAccountWebViewListener listener) : IDisposable
{
    /// <summary>
    /// Read when a posted event runs, not when it is posted: an event still queued at `Dispose`
    /// finds null and reaches nobody. Volatile, as threads share it.
    /// </summary>
    private volatile IZarvoAccountWebViewListener? m_listener = listener;

    public void OnPageLoaded(bool success) => ZarvoAccount.PostEvent(() => m_listener?.OnPageLoaded(success));
    public void OnJavaScriptMessageReceived(string message) => ZarvoAccount.PostEvent(() => m_listener?.OnJavaScriptMessageReceived(message));
    public void OnReceivedHttpError(int errorCode) => ZarvoAccount.PostEvent(() => m_listener?.OnReceivedHttpError(errorCode));

    public void Dispose() => m_listener = null;
}
