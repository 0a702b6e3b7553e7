/*
 * Answers token posts without a network, for accounts that are no more than a name. CreateCode
 * ties a code to a name and a challenge, Exchange checks both and issues tokens, and Renew reads
 * the name back out of the refresh token. Only codes are remembered, so refresh tokens still work
 * after a restart.
 */
using System.Buffers.Text;
using System.Security.Cryptography;
using System.Text;
using System.Text.Json.Nodes;

namespace Game.Backend;

/// Answers as the account's server would, for accounts that developers name.
public sealed class SimulatedAccountServer : AccountServer
{
    private const int Lifetime = 3600;      // seconds

    private readonly Dictionary<string, (string Name, string Challenge)> _codes = [];      // each for one exchange

    /// The page's part: who signed in there, and for whom.
    public string CreateCode(string name, string challenge)
    {
        string code = Convert.ToHexString(RandomNumberGenerator.GetBytes(16));
        _codes[code] = (name, challenge);
        return code;
    }

    public override Task<(int Status, string Body)> Post(string url, params (string Name, string Value)[] form)
    {
        var fields = form.ToDictionary(field => field.Name, field => field.Value);
        // Every grant type but refresh_token is taken for an exchange, and a field missing from
        // the form throws.
        return Task.FromResult(fields["grant_type"] == "refresh_token" ? Renew(fields["refresh_token"]) : Exchange(fields["code"], fields["code_verifier"]));
    }

    private (int, string) Exchange(string code, string verifier)
    {
        // Remove comes first, so a code is used up even when the verifier doesn't match.
        if (!_codes.Remove(code, out var known) || known.Challenge != Authenticator.CreateCodeChallenge(verifier)) return (400, "invalid_grant");
        return known.Name == SimulatedAccountPage.Offline ? (0, "") : (200, CreateTokens(known.Name));
    }

    /// <summary>
    /// "renew Ann" gives tokens for "Ann"; anything else gives the 401 that RefreshAccessTokenAsync
    /// reports as TokenExpired.
    /// </summary>
    private static (int, string) Renew(string token) =>
        token.StartsWith("renew ", StringComparison.Ordinal) ? (200, CreateTokens(token["renew ".Length..])) : (401, "");

    /// <summary>
    /// Three parts joined by dots, since ReadClaims returns nothing for fewer. The last is a plain
    /// word in place of a signature.
    /// </summary>
    private static string CreateTokens(string name) => new JsonObject
    {
        ["access_token"] = string.Join('.', Part(new JsonObject { ["alg"] = "none" }),
            Part(new JsonObject { ["sub"] = name, ["exp"] = Game.Backend.Sdk.Session.GetTime() + Lifetime }), "simulated"),
        ["refresh_token"] = "renew " + name,
    }.ToJsonString();

    private static string Part(JsonObject content) => Base64Url.EncodeToString(Encoding.UTF8.GetBytes(content.ToJsonString()));
}
