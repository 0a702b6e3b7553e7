/*
 * Keeps the account's access and refresh token in memory and in an encrypted file in the game's
 * folder. Reading either property calls Start, which loads the file once per folder. A code
 * exchange or a renewal passes the server's JSON to SaveTokensToPersistentStorage, which merges it
 * with what is held and rewrites the file. The file is a line of JSON, zipped and then encrypted,
 * so loading decrypts before it unzips. Failures to read or write it are logged, not thrown, and
 * the tokens in memory go on working.
 */
using System.IO.Compression;
using System.Security.Cryptography;
using System.Text;
using System.Text.Json.Nodes;
using Game.Floor;
using static Game.Backend.Result;

namespace Game.Backend;

/// The account's tokens, and their encrypted file. They stay until the player signs out.
public static partial class AccountTokens
{
    private const string TAG = "ZarvoAccount/AccountTokens", ACCESS_TOKEN_TAG = "access_token", REFRESH_TOKEN_TAG = "refresh_token";

    private static string? _folder, _accessToken, _refreshToken, _locale = "";

    public static string? AccessToken { get { Start(); return _accessToken; } }
    public static string? RefreshToken { get { Start(); return _refreshToken; } }
    public static IdentitySessionParameters? IdentitySessionParameters { get; set; }

    /// As web pages write it: en-US.
    public static string? Locale { get => _locale; set => _locale = value?.Replace('_', '-'); }

    private static string sFilePath => GameFiles.PathOf(Path.Combine("Orrish", "zarvoaccount.bin"));

    /// On the first use; again in another folder, so that tests can have one each.
    public static void Start()
    {
        // The folder is noted before the load, so a missing or unreadable file is tried once and
        // not at every read of a token. The old folder's tokens are cleared because Take keeps
        // whatever the new file doesn't name.
        if (_folder == GameFiles.Folder) return;
        (_folder, _accessToken, _refreshToken) = (GameFiles.Folder, null, null);
        try { Directory.CreateDirectory(Path.GetDirectoryName(sFilePath)!); }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException) { Logger.Log(TAG, "Failed to persist tokens: " + error.Message); }
        LoadTokensFromPersistentStorage();
    }

    private static Aes CreateCipher()
    {
        // Both callers create the cipher inside their try, so a missing key ends as a line in the
        // log: nothing is decrypted or written, and the tokens last only in memory.
        if (Settings.ZarvoAccountEncryptionKey.Length == 0 || Settings.ZarvoAccountAesIv.Length == 0)
            throw new CryptographicException("there is no key for them");
        // Both settings are Base64. AES takes a key of 16, 24 or 32 bytes and, in this mode, an IV
        // of 16; other lengths throw into the callers' catch.
        var aes = Aes.Create();
        (aes.Mode, aes.Padding, aes.Key, aes.IV) =
            (CipherMode.CBC, PaddingMode.PKCS7, Convert.FromBase64String(Settings.ZarvoAccountEncryptionKey),
                Convert.FromBase64String(Settings.ZarvoAccountAesIv));
        return aes;
    }

    private static void LoadTokensFromPersistentStorage()
    {
        try
        {
            // Read whole, so that no handle on the file is open when ReadTokens decides to delete
            // it.
            using var file = new MemoryStream(File.ReadAllBytes(sFilePath));
            using var aes = CreateCipher();
            using var cipher = aes.CreateDecryptor();
            using var reader = new StreamReader(new GZipStream(new CryptoStream(file, cipher, CryptoStreamMode.Read), CompressionMode.Decompress),
                Encoding.UTF8);
            ReadTokens(reader);
        }
        catch (Exception error) when (error is FileNotFoundException or DirectoryNotFoundException)
        {
            Logger.Log(TAG, "File not found for loading access and refresh tokens: " + error.Message);
        }
        catch (Exception error) { Logger.Log(TAG, "Failed to load persisted access and refresh tokens: " + error.Message); }
    }

    /// <summary>
    /// Of several JSON lines the later one wins. A line that starts otherwise deletes the file, but
    /// reading goes on, and tokens from earlier lines stay in memory.
    /// </summary>
    private static void ReadTokens(TextReader reader)
    {
        while (reader.ReadLine() is { } line)
        {
            if (line.Length == 0) continue;
            if (line[0] == '{') Take(line);
            else
            {
                Logger.Log(TAG, "ZarvoAccount tokens data corrupted.");
                DeletePersistedAccountTokens();
            }
        }
    }

    /// What isn't said stays as it is.
    private static void Take(string json)
    {
        // A missing name and a JSON null both come out as null here, so a reply of
        // {"access_token":"b"} replaces the access token and keeps the old refresh token.
        var tokens = JsonNode.Parse(json)!.AsObject();
        _accessToken = (string?)tokens[ACCESS_TOKEN_TAG] ?? _accessToken;
        _refreshToken = (string?)tokens[REFRESH_TOKEN_TAG] ?? _refreshToken;
    }

    public static void SaveTokensToPersistentStorage(string tokensJson)
    {
        // Must come first: a Start that ran later would clear the tokens just taken, and a reply
        // without a refresh token needs the stored one to fall back on.
        Start();
        try { Take(tokensJson); }
        catch (Exception error) { Logger.Log(TAG, "Failed to persist tokens: " + error.Message); }
        WriteToPersistentStorage(_accessToken, _refreshToken);
    }

    private static void WriteToPersistentStorage(string? accessToken, string? refreshToken)
    {
        try
        {
            string line = new JsonObject { [ACCESS_TOKEN_TAG] = accessToken, [REFRESH_TOKEN_TAG] = refreshToken }.ToJsonString() + "\n";
            using var file = new MemoryStream();
            // The streams have to be closed before ToArray, because the end of the zip data and
            // the last padded block are written only then. ToArray still works on the closed
            // MemoryStream.
            using (var aes = CreateCipher())
            using (var cipher = aes.CreateEncryptor())
            using (var packed = new GZipStream(new CryptoStream(file, cipher, CryptoStreamMode.Write), CompressionMode.Compress))
                packed.Write(Encoding.UTF8.GetBytes(line));
            GameFiles.Replace(sFilePath, file.ToArray(), isPrivate: true);
        }
        catch (Exception error) { Logger.Log(TAG, "Failed to persist tokens: " + error.Message); }
    }

    private static void DeletePersistedAccountTokens()
    {
        try
        {
            File.Delete(sFilePath);
            Logger.Log(TAG, "Deleted ZarvoAccount tokens data.");
        }
        catch (IOException error) { Logger.Log(TAG, "Unable to delete ZarvoAccount tokens data file: " + error.Message); }
    }

    /// What a token says about itself; none when it isn't made of three parts.
    internal static JsonNode? ReadClaims(string? token) => token?.Split('.') is { Length: >= 3 } parts ? JsonNode.Parse(Base64UrlDecode(parts[1])) : null;

    /// <summary>
    /// Turns the URL alphabet back into plain Base64 and restores the padding: "YQ" has two
    /// characters over a multiple of four, becomes "YQ==" and decodes to the byte of "a". One
    /// character over can't be Base64 and throws.
    /// </summary>
    public static byte[] Base64UrlDecode(string s)
    {
        s = s.Replace('-', '+').Replace('_', '/');
        return Convert.FromBase64String((s.Length % 4) switch { 2 => s + "==", 3 => s + "=", _ => s });
    }

    public static async Task<Result> RefreshAccessTokenAsync()
    {
        if (string.IsNullOrEmpty(RefreshToken)) return new Result(ResultCode.Canceled, "Refresh token is empty");
        var (status, body) = await AccountServer.Active.Post(IdentitySessionParameters?.ServerUrl + AccountServer.TokenPath,
            ("grant_type", "refresh_token"), ("client_id", IdentitySessionParameters?.ClientId ?? ""), ("refresh_token", RefreshToken));
        // Only 401 asks for a new sign-in. The rest, with 0 for no answer, is a network error that
        // leaves the stored tokens as they are for another try.
        switch (status)
        {
            case 200:
                SaveTokensToPersistentStorage(body);
                return new Result(ResultCode.Success, body);
            case 401: return new Result(ResultCode.TokenExpired, "Zarvo account refresh token expired. The player needs to relogin to Zarvo Account.");
            default: return new Result(ResultCode.NetworkError, body);
        }
    }
}
