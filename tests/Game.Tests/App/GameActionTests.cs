using System.Reflection;
using Engine;
using Game.Backend;
using Game.Backend.Sdk;
using Game.Floor;
using Game.Meta;
using Proto.Orrish;

[Collection("Player")]
public sealed class GameActionTests : IDisposable
{
    private readonly Host _host = new();
    private readonly GameActionSequencer _actions = new();

    public void Dispose()
    {
        Rozaru.DestroyAll();
        _host.Dispose();
    }

    /// Frames of 0.1 s until the queue is empty.
    private int Run(GameActionBase action)
    {
        _actions.Queue(action);
        _actions.Start(false);
        for (int frame = 1; frame < 100; frame++)
        {
            _host.Step(0.1f);
            _actions.Update();
            if (!_actions.IsRunning) return frame;
        }
        return -1;
    }

    [Fact]
    public void Timeouts_count_real_frames()
    {
        Clock.Scale = 0;
        int called = 0;
        Assert.Equal(3, Run(new GameActionTimeout(0.25f)));
        Assert.Equal(1, Run(new GameActionTimeout(0)));
        Assert.Equal((3, 1), (Run(new GameActionDevTimeoutWithAction(0.25f, () => called++)), called));
    }

    [Fact]
    public void A_recording_without_a_proper_address_holds_nothing_up() =>
        Assert.Equal(1, Run(new GameActionShowPlayback(new Shell.PlaybackStartArgs { Uri = "http://[" })));

    private sealed class AnsweredCall : ApiCallBase
    {
        public AnsweredCall() : base("answered", new Uri("http://localhost/answered"), new Proto.Api.Game.EmptyRequest()) =>
            State = Game.Floor.Session.State.Success;
        public override OnFailureResult CallOnFailure() => OnFailureResult.IgnoreError;
        public override void CallOnSuccess() { }
        public override Google.Protobuf.IMessage NewResponse() => new Proto.Api.Game.EmptyRequest();
        public override System.Collections.IEnumerator RunAsync() { yield break; }
    }

    [Fact]
    public void A_handler_that_fails_holds_nothing_up()
    {
        int called = 0;
        _actions.Queue(new GameActionWaitForServer<AnsweredCall>(new AnsweredCall(), (_, _) =>
        {
            called++;
            throw new InvalidOperationException();
        }, null));
        _actions.Start(false);
        Assert.Throws<InvalidOperationException>(_actions.Update);
        _actions.Update();
        Assert.Equal((1, false), (called, _actions.IsRunning));
    }

    /// Only some of its adverts are ready, and each ends after a while.
    public class Adverts : DispatchProxy
    {
        public readonly List<string> Shown = [];
        private int _looks;

        protected override object? Invoke(MethodInfo? method, object?[]? arguments)
        {
            switch (method!.Name)
            {
                case nameof(IOrrishBase.IsAdReady): return (string)arguments![0]! != "empty";
                case nameof(IOrrishBase.AdState): return ++_looks < 3 ? Ads.State.Shown : Ads.State.Hidden;
                case nameof(IOrrishBase.ShowAd):
                    Shown.Add((string)arguments![0]!);
                    return (string)arguments[0]! != "broken";
                default: return method.ReturnType == typeof(bool) ? true : null;
            }
        }
    }

    [Theory]
    [InlineData("empty off good late", "good", 4)]
    [InlineData("broken good", "broken", 1)]
    [InlineData("empty off", "", 1)]
    public void The_first_advert_that_can_be_shown_is(string placements, string shown, int frames)
    {
        using var player = new MadeUpPlayer(host: _host);
        player.Player.Snapshot.AppConfiguration = new AppConfiguration { Client = new() { AdPlacementEnabled = { ["off"] = false } } };
        var adverts = DispatchProxy.Create<IOrrishBase, Adverts>();
        Rozaru.Orrish.SetService(adverts, Rozaru.Time);
        Assert.Equal(frames, Run(new GameActionShowInterstitialAd(placements.Split(' '))));
        Assert.Equal(shown, string.Join(' ', ((Adverts)(object)adverts).Shown));
    }

    private sealed class Reports : AnalyticsBase
    {
        public readonly List<int> Steps = [];
        public override void SendGameEvent(string type, Dictionary<string, object> evnt) => Steps.Add((int)evnt["sequence"]);
    }

    [Fact]
    public void New_players_are_followed_in_order()
    {
        GameFiles.Folder = Directory.CreateTempSubdirectory().FullName;
        Rozaru.Time.SetService(new TimeService());
        Rozaru.SaveGame.SetService(new SaveGameService(), Rozaru.Time);
        var reports = new Reports();
        Rozaru.Analytics.SetService(reports);
        var funnel = new OnboardingFunnel();
        funnel.OnStartGame();
        Assert.Empty(reports.Steps);

        foreach (var (field, value) in new[] { ("_completedOnboarding", false), ("_isInOnRailsPhase", true) })
            typeof(OnboardingFunnel).GetField(field, BindingFlags.Instance | BindingFlags.NonPublic)!.SetValue(funnel, value);
        funnel.OnIntroStoryStep(4, 9);
        funnel.OnIntroStoryStep(2, 9);      // too late
        funnel.OnCollectCardInChest();
        funnel.OnCollectCardInChest();
        Assert.True(funnel.IsOnRails);
        funnel.OnGenericStepCompleted(Proto.Tutorial.OnboardingStepId.IntroLevel2Start);
        Assert.Equal((false, true, true), (funnel.IsOnRails, funnel.IsOnboardingOngoing, Rozaru.SaveGame.Get()!.Load().Onboarding.HasBeenSetFree));
        funnel.OnGenericStepCompleted(Proto.Tutorial.OnboardingStepId.IntroLevel3GetReward);
        Assert.False(funnel.IsOnboardingOngoing);
        Assert.Equal([120, 1020, 1040, 1400, 1620], reports.Steps);
    }
}
