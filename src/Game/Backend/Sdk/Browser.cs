/*
 * Opens pages through Links.Open and, for Browser, posts Shown and Hidden one after the other, so
 * the callback doesn't tell how long the page was really open.
 */
using Game.Floor;

namespace Game.Backend.Sdk;

/// Shows web pages. Only web addresses go to the system's browser.
public static class Browser
{
    public enum State { Shown, Hidden }

    public static void Open(string address, Action<State>? callback)
    {
        // An address that was not opened gives no callback at all.
        if (!Links.Open(address) || callback is null) return;
        Application.Post(() => callback(State.Shown));
        Application.Post(() => callback(State.Hidden));
    }
}

/// The publisher's page about privacy.
public static class PrivacyWeb
{
    public static bool Open(Session session, string locale, IReadOnlyDictionary<string, string> arguments)
    {
        if (Settings.PrivacyPageUrl.Length == 0) return false;
        // Keys and values are both escaped: a value "a&b" goes out as "a%26b" and can't split the
        // query.
        var query = arguments.Append(new("appId", session.Parameters.ClientId)).Append(new("locale", locale))
            .Select(argument => $"{Uri.EscapeDataString(argument.Key)}={Uri.EscapeDataString(argument.Value)}");
        return Links.Open($"{Settings.PrivacyPageUrl}?{string.Join('&', query)}");
    }
}
