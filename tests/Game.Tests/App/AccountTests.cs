using System.Text;
using Engine;
using Game.Backend;
using Game.Floor;
using static Game.Backend.Result;

/// The account's web pages, played by the test from another thread, and its server.
[Collection("Player")]
public sealed class AccountTests : IDisposable
{
    private const string TooEarly = "Previous PrepareAuthenticationViewAsync() operation not completed yet";

    private readonly GameFolder _folder = new();
    private readonly Host _host = new();
    private readonly Server _server = new();
    private readonly ZarvoAccount _account;
    private Page? _page;

    public AccountTests()
    {
        (Settings.ZarvoAccountEncryptionKey, Settings.ZarvoAccountAesIv) = (Convert.ToBase64String(new byte[32]), Convert.ToBase64String(new byte[16]));
        AccountServer.Active = _server;
        ZarvoAccountWebViewFactory.CreateNative = listener => _page = new Page(listener);
        _account = new SceneObject("Account").Add<ZarvoAccount>();
    }

    public void Dispose()
    {
        AccountServer.Active = null!;
        (Settings.ZarvoAccountEncryptionKey, Settings.ZarvoAccountAesIv) = ("", "");
        _host.Dispose();
        _folder.Dispose();
    }

    private sealed class Page(ImplListener listener) : INativeAccountView
    {
        public string Url = "", Authorization = "", Script = "";
        public string? Locale;
        public int Loads;
        public bool IsShown, IsGone;

        public void SetJavaScript(string javaScript) => Script = javaScript;
        public void LoadUrl(string url, string appEnv, string authorizationHeader, string? locale) =>
            (Url, Authorization, Locale, Loads) = (url, authorizationHeader, locale, Loads + 1);
        public void Show() => IsShown = true;
        public void Hide() => IsShown = false;
        public void Destroy() => IsGone = true;

        public void Says(Action<ImplListener> what) => Task.Run(() => what(listener)).Wait();
    }

    private sealed class Server : AccountServer
    {
        public readonly List<string> Asked = [];
        public readonly Queue<(int, string)> Answers = [];

        public override Task<(int Status, string Body)> Post(string url, params (string Name, string Value)[] form)
        {
            Asked.Add($"{url}?{string.Join('&', form.Select(field => $"{field.Name}={field.Value}"))}");
            return Task.FromResult(Answers.Dequeue());
        }
    }

    private static IdentitySessionParameters Parameters => new() { ServerUrl = "https://accounts.example", ClientId = "game", ClientSecret = "hush" };

    private static string Token(long secondsLeft) =>
        $"x.{Convert.ToBase64String(Encoding.UTF8.GetBytes($"{{\"exp\":{DateTimeOffset.UtcNow.ToUnixTimeSeconds() + secondsLeft}}}")).TrimEnd('=')}.y";

    private static string Tokens(string access, string? refresh = null) =>
        $"{{\"access_token\":\"{access}\"{(refresh is null ? "" : $",\"refresh_token\":\"{refresh}\"")}}}";

    private Result End(Task<Result> task)
    {
        Assert.True(_host.StepUntil(() => task.IsCompleted));
        return task.Result;
    }

    private Task<Result> Prepared()
    {
        var loading = _account.PrepareAuthenticationViewAsync(Parameters, "en_US");
        _page!.Says(page => page.OnPageLoaded(true));
        Assert.Equal(new Result(ResultCode.Success), End(loading));
        return _account.ShowAuthenticationViewAsync();
    }

    [Fact]
    public void Whoever_signs_in_gets_a_token_that_lasts()
    {
        Assert.Equal(ResultCode.NetworkError, End(_account.ShowAuthenticationViewAsync()).Code);
        var signedIn = Prepared();
        Assert.Equal((true, "en-US"), (_page!.IsShown, _page.Locale));
        Assert.Contains("ZarvoAccount.Close = function () {ZarvoAccountJSTrackingInterface.javaScriptMessageReceived('CloseButtonPressed_');};", _page.Script);
        string challenge = _page.Url.Split("code_challenge=")[1].Split('&')[0];

        _server.Answers.Enqueue((200, Tokens("first", "again")));
        _page.Says(page => page.OnJavaScriptMessageReceived("LoginSuccess_a_code"));
        Assert.Equal(new Result(ResultCode.Success, "first"), End(signedIn));
        Assert.True(_page.IsGone);
        Assert.StartsWith("https://accounts.example/account/1/oauth/token?grant_type=authorization_code&code=a_code&client_id=game&client_secret=hush&code_verifier=", _server.Asked[0]);
        Assert.Equal(challenge, Authenticator.CreateCodeChallenge(_server.Asked[0].Split("code_verifier=")[1]));

        // The file tells nobody anything, and a new start everything.
        string file = GameFiles.PathOf("Orrish/zarvoaccount.bin"), folder = GameFiles.Folder;
        Assert.DoesNotContain("again", Encoding.Latin1.GetString(File.ReadAllBytes(file)));
        using (new GameFolder()) Assert.Null(AccountTokens.AccessToken);
        Assert.Equal((folder, "first", "again"), (GameFiles.Folder, AccountTokens.AccessToken, AccountTokens.RefreshToken));
        _account.ClearAccountTokens();
        Assert.Equal((null, false), (AccountTokens.AccessToken, File.Exists(file)));
    }

    [Theory]
    [InlineData("CloseButtonPressed_", 0, ResultCode.Canceled, "")]
    [InlineData("LoginSuccess_", 400, ResultCode.NetworkError, "invalid_grant")]
    [InlineData("401", 0, ResultCode.TokenExpired, "Refresh token expired. The player needs to relogin to Zarvo Account.")]
    public void A_sign_in_that_fails_says_why(string message, int status, ResultCode code, string words)
    {
        var signedIn = Prepared();
        _server.Answers.Enqueue((status, words));
        if (message == "401") _page!.Says(page => page.OnReceivedHttpError(401));
        else _page!.Says(page => page.OnJavaScriptMessageReceived(message));
        Assert.Equal(new Result(code, words), End(signedIn));
        Assert.Null(AccountTokens.AccessToken);
    }

    [Fact]
    public void Only_one_page_is_asked_for_at_a_time()
    {
        var loading = _account.PrepareAuthenticationViewAsync(Parameters, null);
        Assert.Equal(new Result(ResultCode.Canceled, TooEarly), End(_account.PrepareAuthenticationViewAsync(Parameters, null)));
        _page!.Says(page => page.OnPageLoaded(false));
        Assert.Equal(ResultCode.NetworkError, End(loading).Code);
        Assert.Equal(ResultCode.WebViewNotLoaded, End(_account.ShowAuthenticationViewAsync()).Code);

        var signedIn = Prepared();
        _account.Object.Destroy();
        Assert.Equal(ResultCode.Canceled, End(signedIn).Code);
    }

    [Fact]
    public void The_profile_renews_a_token_that_has_run_out()
    {
        Assert.Contains("not authenticated", End(_account.PrepareProfileViewAsync(Parameters, null)).Message);

        AccountTokens.SaveTokensToPersistentStorage(Tokens(Token(590), "again"));      // too short to be of use
        _server.Answers.Enqueue((200, Tokens(Token(4000))));
        var loading = _account.PrepareProfileViewAsync(Parameters, null);
        for (int reload = 1; reload <= 4; reload++)
        {
            Assert.True(_host.StepUntil(() => _page!.Loads == reload));
            Assert.Equal("Bearer " + AccountTokens.AccessToken, _page!.Authorization);
            _server.Answers.Enqueue((200, Tokens(Token(4000 + reload))));
            _page.Says(page =>
            {
                page.OnReceivedHttpError(401);
                page.OnPageLoaded(false);
            });
        }
        Assert.Equal(ResultCode.NetworkError, End(loading).Code);      // after three more tries
        Assert.Equal((5, "again"), (_server.Asked.Count, AccountTokens.RefreshToken));

        loading = _account.PrepareProfileViewAsync(Parameters, null);
        _page!.Says(page => page.OnPageLoaded(true));
        Assert.Equal(ResultCode.Success, End(loading).Code);
        var shown = _account.ShowProfileViewAsync();
        Uri? opened = null;
        Links.Opener = link => (opened = link) is not null;
        _page.Says(page => page.OnJavaScriptMessageReceived("OpenLink_https://help.example/a_b"));
        _page.Says(page => page.OnJavaScriptMessageReceived("OpenLink_file:///etc/passwd"));
        _page.Says(page => page.OnJavaScriptMessageReceived("CloseButtonPressed_"));
        Assert.Equal(ResultCode.Canceled, End(shown).Code);
        Assert.Equal("https://help.example/a_b", opened?.AbsoluteUri);
        Links.Opener = null;
    }
}
