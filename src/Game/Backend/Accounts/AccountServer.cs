/*
 * Sends form posts to the account's server and hands back status and body, for the code exchange
 * and for token renewal. Callers go through Active, which settles on the simulated server when
 * simulated accounts are set and on this class otherwise.
 */
using System.Net;
using Game.Floor;
using WebRequest = Engine.WebRequest;

namespace Game.Backend;

/// Where codes and old tokens are exchanged for new ones.
public class AccountServer
{
    public const string TokenPath = "/account/1/oauth/token";
    private const float Patience = 65;      // seconds

    private static AccountServer? _active;

    public static AccountServer Active
    {
        // Chosen at the first read and then kept, so a later change of the setting does nothing
        // unless Active is assigned.
        get => _active ??= Settings.SimulatedAccounts.Length > 0 ? new SimulatedAccountServer() : new AccountServer();
        set => _active = value;
    }

    /// Status 0 is no answer.
    public virtual async Task<(int Status, string Body)> Post(string url, params (string Name, string Value)[] form)
    {
        if (!Uri.TryCreate(url, UriKind.Absolute, out var address)) return (0, "");
        using var request = new WebRequest("POST", address) { TimeOut = Patience, Body = System.Text.Encoding.UTF8.GetBytes(Encode(form)) };
        request.Headers["Content-Type"] = "application/x-www-form-urlencoded";
        await request.SendAsync();
        return (request.Status, request.ReplyText);
    }

    /// <summary>
    /// Values are escaped, names go out as written: ("code", "a b&amp;c") becomes code=a+b%26c.
    /// </summary>
    private static string Encode((string Name, string Value)[] form) =>
        string.Join('&', form.Select(field => $"{field.Name}={WebUtility.UrlEncode(field.Value)}"));
}
