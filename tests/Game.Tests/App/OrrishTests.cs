/*
 * Runs the sign-in service from start to account switch against a real host and a temporary game
 * folder. Start configures an integration and initializes it, and End keeps host and integration
 * moving until a task is done. Preferences outlive a single integration, so a second Start within
 * one test acts as the next launch on the same device. Troubled replaces the restore step to play
 * through failures.
 */
using Engine;
using Game.Backend;
using Game.Backend.Sdk;
using Game.Floor;
using static Game.Backend.IOrrishBase;
using SdkSession = Game.Backend.Sdk.Session;

[Collection("Player")]
public sealed class OrrishTests : IDisposable
{
    private readonly GameFolder _folder = new();
    private readonly Host _host = new();

    public void Dispose()
    {
        _host.Dispose();
        _folder.Dispose();
    }

    /// The publisher's service, with restores that fail as told.
    private sealed class Troubled(params SdkSession.ErrorCode?[] restores) : OrrishIntegration
    {
        /// <summary>
        /// Index of the next prepared answer. It moves on with each restore, so a test must supply
        /// as many answers as it causes restores.
        /// </summary>
        private int _restores;
        protected override Task<SdkSession.ErrorCode?> OrrishRestore() => restores.Length == 0 ? base.OrrishRestore() : Task.FromResult(restores[_restores++]);
    }

    /// <summary>
    /// Tasks finish only while the host steps and Update is called, so blocking on one directly
    /// would hang. GetAwaiter().GetResult() rethrows the task's own exception, where Result would
    /// wrap it in an AggregateException and defeat Assert.Throws.
    /// </summary>
    private T End<T>(OrrishIntegration orrish, Task<T> task)
    {
        Assert.True(_host.StepUntil(() =>
        {
            orrish.Update();
            return task.IsCompleted;
        }));
        return task.GetAwaiter().GetResult();
    }

    private OrrishIntegration Start()
    {
        var orrish = new Troubled();
        orrish.Configure("1.2.3", "tag", new IdentitySessionParameters { ClientId = "app", ClientSecret = "secret" });
        var task = orrish.InitAsync();
        // A second call during initialization joins the running one instead of registering twice.
        Assert.Same(task, orrish.InitAsync());
        Assert.False(orrish.Ready);
        Assert.Equal(InitResult.Ok, End(orrish, task));
        return orrish;
    }

    [Fact]
    public void Who_comes_back_soon_is_still_in_the_same_session()
    {
        var orrish = Start();
        string session = Preferences.Get(Analytics.SessionKey);
        ComeBack();
        Assert.Equal(session, Preferences.Get(Analytics.SessionKey));
        ComeBack(600);
        Assert.NotEqual(session, Preferences.Get(Analytics.SessionKey));

        void ComeBack(int later = 0)
        {
            orrish.OnApplicationFocus(false);
            // Shifts the stored time back between losing and regaining focus, so an absence of 600
            // is played without waiting for it.
            Preferences.Set(Analytics.SeenKey, Preferences.GetInt(Analytics.SeenKey) - later);
            orrish.OnApplicationFocus(true);
        }
    }

    [Fact]
    public void A_device_keeps_its_player()
    {
        Assert.Null(new OrrishIntegration().GetPlayerId());
        string? player = Start().GetPlayerId();
        Assert.NotNull(player);
        // A new object finds the same player, so the identity must come from the preferences and
        // not from memory.
        var again = Start();
        Assert.Equal(player, again.GetPlayerId());
        Assert.NotEqual("", again.GetAccessToken());
        // The encoded form is decoded before the search, since Base64 would hide the secret from a
        // plain text comparison.
        Assert.DoesNotContain("secret", again.GetAppEnv() + System.Text.Encoding.UTF8.GetString(Convert.FromBase64String(again.GetEncodedAppEnv())));
    }

    [Theory]
    [InlineData(SdkSession.ErrorCode.ErrorPlayerDeleted, InitResult.Ok)]      // a new one is registered
    [InlineData(SdkSession.ErrorCode.ErrorBanned, InitResult.Banned)]
    [InlineData(SdkSession.ErrorCode.ErrorNetworkFailure, InitResult.Retry)]
    public void A_failed_restore_has_an_answer(SdkSession.ErrorCode error, InitResult expected)
    {
        Start();
        Assert.Equal(expected, End(new Troubled(error), new Troubled(error).InitAsync()));
        // The first answer ends in a retry, so the next InitAsync starts afresh and takes the
        // second answer. That one has no InitResult and surfaces as an exception naming the error
        // code.
        var twice = new Troubled(SdkSession.ErrorCode.ErrorNetworkFailure, SdkSession.ErrorCode.ErrorInvalidParameters);
        End(twice, twice.InitAsync());
        Assert.Contains("ErrorInvalidParameters", Assert.Throws<InvalidOperationException>(() => End(twice, twice.InitAsync())).Message);
    }

    [Fact]
    public void A_sign_in_leads_back_to_its_player()
    {
        var orrish = Start();
        string? first = orrish.GetPlayerId();
        var credentials = DummyNetworkCredentialsBuilder.Create("ann");
        Assert.Equal(new FindPlayerResult(null, SdkSession.ErrorCode.ErrorPlayerNotFound), End(orrish, orrish.FindPlayer(credentials)));
        // Null means success here; only afterwards can the same credentials be found.
        Assert.Null(End(orrish, orrish.AddNetwork(credentials, false)));
        Assert.Equal(first, End(orrish, orrish.FindPlayer(credentials)).PlayerID);

        // Without the token the next start registers a new player, while the first one keeps its
        // link to "ann". Linking "ann" again therefore conflicts, and only switching leads back.
        Preferences.Delete("Orrish.refreshToken");
        var other = Start();
        Assert.NotEqual(first, other.GetPlayerId());
        Assert.Equal(Game.Backend.Sdk.Player.ErrorCode.ErrorConflict, End(other, other.AddNetwork(credentials, false)));
        Assert.Equal(OrrishErrorCodes.Success, End(other, other.SwitchAccount(credentials)));
        Assert.Equal(first, other.GetPlayerId());
        Assert.Equal((OrrishErrorCodes)301, End(other, other.SwitchAccount(DummyNetworkCredentialsBuilder.Create("bob"))));
        Assert.Equal(first, other.GetPlayerId());      // who plays goes on
        Assert.Equal((true, false), (other.IsCanceledError((OrrishErrorCodes)104), other.IsCanceledError((OrrishErrorCodes)100)));
    }
}
