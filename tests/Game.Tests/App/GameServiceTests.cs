using Game.Backend;

[Collection("Player")]
public sealed class GameServiceTests : IDisposable
{
    private readonly Platform _platform = new();

    private sealed class Platform : GamesPlatform
    {
        public int Prompts, Starts;
        public SignInStatus Answer;
        public bool IsSignedIn;

        public override bool IsAuthenticated => IsSignedIn;
        public override string IdToken => "token";
        public override void Initialize(bool requestsIdToken) => Starts++;
        public override void SignOut() => IsSignedIn = false;

        public override void SignIn(Action<SignInStatus> ended)
        {
            Prompts++;
            IsSignedIn = Answer == SignInStatus.Success;
            ended(Answer);
        }
    }

    public GameServiceTests() => GamesPlatform.Active = _platform;
    public void Dispose() => GamesPlatform.Active = new GamesPlatform();

    [Fact]
    public async Task The_player_is_asked_once()
    {
        var service = GameService.GetDefaultGameService();
        Assert.Same(service.InitAsync(), service.InitAsync());
        for (int i = 0; i < 2; i++)
        {
            var (credentials, error) = await service.GetNetworkCredentialsAsync();
            Assert.Equal((NetworkProvider.ProviderGamesService, null), (credentials!.m_networkProvider, error));
            Assert.Contains("\"accessToken\":\"token\"", credentials.m_credentials);
        }
        Assert.Equal((1, 1), (_platform.Prompts, _platform.Starts));
    }

    [Fact]
    public async Task A_refused_sign_in_says_why()
    {
        _platform.Answer = GamesPlatform.SignInStatus.Canceled;
        var (credentials, error) = await new AndroidGameService().GetNetworkCredentialsAsync();
        Assert.Null(credentials);
        Assert.Contains("Canceled", error);
        Assert.Equal((null, ""), await new GuestGameService().GetNetworkCredentialsAsync());
    }
}
