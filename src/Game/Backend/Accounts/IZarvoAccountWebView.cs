namespace Game.Backend;

/// A web page over the game.
public interface IZarvoAccountWebView
{
    void Load(string url, string appEnv, string authorizationHeader, string? locale);
    void Show();
    void Hide();
    void Dispose();
}

/// Hears from such a page.
public interface IZarvoAccountWebViewListener
{
    void OnPageLoaded(bool success);
    void OnJavaScriptMessageReceived(string message);
    void OnReceivedHttpError(int errorCode);
}

/// What the platform has to bring: a browser without a frame. It runs the script in every page, offers it `ZarvoAccountJSTrackingInterface`,
/// and calls the listener from any thread, an HTTP error before the end of the same page.
/// Only pages of the address that was loaded get the header, and only they are listened to.
public interface INativeAccountView
{
    void SetJavaScript(string javaScript);
    void LoadUrl(string url, string appEnv, string authorizationHeader, string? locale);
    void Show();
    void Hide();
    void Destroy();
}
