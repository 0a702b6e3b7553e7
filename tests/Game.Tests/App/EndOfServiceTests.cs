using Engine;
using Game.App;
using Game.Backend;
using Game.Floor;
using Game.Ui;
using Google.Protobuf.WellKnownTypes;
using static Proto.Orrish.AppConfiguration.Types.Client.Types;
using SunsetState = Proto.Orrish.AppConfiguration.Types.Client.Types.Sunset.Types.SunsetState;

[Collection("Player")]
public sealed class EndOfServiceTests : IDisposable
{
    private readonly GameFolder _folder = new();
    private readonly Host _host = new();

    public EndOfServiceTests()
    {
        Shell.ClientInterfaceFactory = ClientInterface.GetInstance;
        var texts = Texts.Preload(LocalizationEntries.PreloadTables);
        Assert.True(_host.RunUntil(() => !texts.KeepWaiting));
        Rozaru.Time.SetService(new TimeService());
        Rozaru.SaveGame.SetService(new SaveGameService(), Rozaru.Time);
        Rozaru.Modals.SetService(new UIModalService(new SceneObject("Modals").Transform, new PlainCanvases()));
    }

    public void Dispose()
    {
        Rozaru.DestroyAll();
        _host.Dispose();
        _folder.Dispose();
    }

    private static SunsetService Start()
    {
        Rozaru.Sunset.DestroyService();
        Rozaru.Sunset.SetService(new SunsetService(), Rozaru.SaveGame);
        return Rozaru.Sunset.Get()!;
    }

    private static Timestamp In(int days) => Timestamp.FromDateTimeOffset(DateTimeOffset.UtcNow.AddDays(days));

    [Fact]
    public void The_plan_outlives_the_servers()
    {
        var service = Start();
        Assert.Equal((false, false, false), (service.ShouldBlockAtStartScreen(), service.ShouldDisableIap(), service.IsAfterServerExpiryDate()));
        service.OnSunsetConfigAvailable(new Sunset { State = SunsetState.SunsetNotice1, DisableIap = true, ExpectedShutdownDate = In(-1) });

        service = Start();
        Assert.Equal((false, true, true), (service.ShouldBlockAtStartScreen(), service.ShouldDisableIap(), service.IsAfterServerExpiryDate()));
        service.OnFailHelloAfterServerShutdown();
        var notice = (MessageBoxLargeModal)Rozaru.Modals.Get()!.GetTopModal(true)!;
        Assert.Equal((LocalizationEntries.MSG_SUNSET_NOTICE_3_TITLE.GetLocalizedString(), false), (notice.TitleText.Text, notice.OKButton.Object.ActiveSelf));

        service.OnSunsetConfigAvailable(null);
        Assert.False(Start().ShouldDisableIap());
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void The_start_waits_until_the_notice_is_read(bool isBlocking)
    {
        var service = Start();
        var end = In(30);
        service.OnSunsetConfigAvailable(new Sunset { State = SunsetState.SunsetNotice2, BlockAtStart = isBlocking, ExpectedShutdownDate = end,
            Notice2OverrideTitle = "raw:Farewell" });
        var start = _host.Routines.Start(null, service.OnStartGame());
        _host.Step(1);
        var notice = (MessageBoxLargeModal)Rozaru.Modals.Get()!.GetTopModal(true)!;
        Assert.Equal("Farewell", notice.TitleText.Text);
        Assert.Contains(end.ToDateTimeOffset().ToLocalTime().ToString("D", Texts.Culture), notice.BodyText.Text);

        if (notice.CanTriggerBackPress()) notice.OnBackPressed();
        for (int i = 0; i < 20; i++) _host.Step(0.1f);
        Assert.Equal(!isBlocking, start.IsDone);
    }
}
