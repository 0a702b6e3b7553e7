namespace Game.Backend;

/// What the account's pages say to the game: a word up to the first "_", and what it is about.
internal static class ScriptMessage
{
    public const string TrackPageViewTag = "TrackPageView_", CloseButtonPressedTag = "CloseButtonPressed_";

    public static (string Prefix, string Payload) Cut(string message)
    {
        int end = message.IndexOf('_') + 1;
        return (message[..end], message[end..]);
    }

    public static void TrackPageView(string page) => Game.Backend.Sdk.Analytics.LogStatic("zarvo_account_sdk", ("track_page_view", page));

    /// Gives the pages functions that each say one of the words.
    public static string Script(params IEnumerable<(string Function, string Argument, string Tag)> functions) =>
        "if (typeof(ZarvoAccount) == 'undefined') { ZarvoAccount = {}; };" + string.Concat(functions.Select(function =>
            $"ZarvoAccount.{function.Function} = function ({function.Argument}) {{ZarvoAccountJSTrackingInterface.javaScriptMessageReceived('{function.Tag}'"
            + $"{(function.Argument.Length > 0 ? " + " + function.Argument : "")});}};"));
}
