using Engine.Ui;
using Game.Backend;
using Game.Client;
using Game.Floor;
using Game.Ui;
using Proto.Api.Game;

namespace Game.Meta;

/// Asks for a kind word in the store, not too early and not too often. The backend counts how often.
[Dialog("System/RateTheGameModal")]
public sealed class RateTheGameModal : Modal
{
    private bool _rated;
    private ScalingButton _rateButton = null!;
    private ClientLevelFlow? _flow;
    private string _matchId = "";

    private static Game.Backend.Player Player => Rozaru.Player.Get()!;
    private static float SessionMinutes => Player.GetSecondsSinceLogin() / 60;

    public static bool ShouldOpen()
    {
        if (Player is not { RateTheGame: { } record, MetaGameSetup.RateTheGame: { } rules }) return false;
        int logins = Player.TotalNumLogins, newLogins = logins - record.TotalLoginsAtLastAsk;
        bool hasntRated = !record.HasRated, askedFewTimes = record.NumTimesAsked < rules.MaxNumTimesToAsk;
        bool longTimeSinceLastAsk = record.NumTimesAsked == 0 || newLogins >= rules.MinLoginsSinceLastAsk;
        bool sessionIsLongEnough = SessionMinutes >= rules.MinSessionTimeMinutes, loggedInEnoughTimes = logins >= rules.MinTotalLogins;
        EngineConsole.Info($"""
            Test should open rate-the-game modal:
            hasntRated = {hasntRated}
            askedFewTimes = {askedFewTimes}, numTimesAsked = {record.NumTimesAsked}
            longTimeSinceLastAsk = {longTimeSinceLastAsk}, loginsSinceLastAsked = {newLogins}
            sessionIsLongEnough = {sessionIsLongEnough}, sessionMinutes = {SessionMinutes}
            loggedInEnoughTimes = {loggedInEnoughTimes}, numLogins = {logins}
            completedRequiredLevel = True, levelRef = {rules.CampaignLevelRef}
            """);
        return hasntRated && askedFewTimes && longTimeSinceLastAsk && sessionIsLongEnough && loggedInEnoughTimes;
    }

    public static RateTheGameModal Open(ClientLevelFlow? flow, string matchId)
    {
        var opened = UIModalService.Open<RateTheGameModal>();
        (opened._flow, opened._matchId) = (flow, matchId);
        return opened;
    }

    protected override void Build()
    {
        var frame = DialogFrame.Build(this, hasCloseButton: true);
        frame.Title.SetLocalizationReference(LocalizationEntries.UI_RATE_GAME_TITLE);
        Kit.Picture(frame.AddRoom("Star", 170), "star", 2);
        frame.AddMessage().SetLocalizationReference(LocalizationEntries.UI_RATE_GAME_DESC);
        _rateButton = frame.AddButton<ScalingButton>("go", 1, LocalizationEntries.UI_LOVE_IT);
    }

    protected override void OnFirstFrame()
    {
        _rateButton.Interactable = true;
        _rateButton.OnClick.AddListener(OnRatePressed);
        base.OnFirstFrame();
    }

    public void OnRatePressed()
    {
        _rated = true;
        Close();
        Player.OpenStorePage();
    }

    public override void OnClosing()
    {
        Ask.Quietly(Player.APIClient.Queue(Operations.RatedTheGame, new() { Rated = _rated }), reply =>
        {
            if (reply.RateTheGame is { } record) Player.RateTheGame = record;
        }, mustArrive: true);
        if (_flow is not null) Report(_flow);
        base.OnClosing();
    }

    private void Report(ClientLevelFlow flow) => Rozaru.Analytics.Get()?.SendGameEvent("rate_game", new()
    {
        ["rated"] = _rated,
        ["game_mode"] = Rozaru.GameModes.Get()?.GetAnalyticsNameForMode(flow.GameplayConfig?.GameModeSlot ?? default) ?? "",
        ["num_times_asked"] = Player.RateTheGame.NumTimesAsked + 1,
        ["logins_since_last_ask"] = Player.TotalNumLogins - Player.RateTheGame.TotalLoginsAtLastAsk,
        ["session_minutes"] = SessionMinutes,
        ["num_logins"] = Player.TotalNumLogins,
        ["play_id"] = _matchId,
    });
}
