using Proto;

namespace Game.Battle;

/// Plays for bots, and for whoever lets the battle play itself.
public sealed partial class PlayerGo
{
    public void SetUpBotObjects()
    {
        var config = LevelScene.GameConfiguration?.World?.BotGameplay;
        var personality = BotPersonalities.Create(BotTemplate, config, out _botTemplateId);
        _botData = new BotData();
        _botCalibration = config?.Calibration;
        _botActionPicker = new BotActionPicker(personality, config, this);
        _botActionRunner = new BotActionRunner(this);
        _botSlingshot = new BotSlingshot(this);
        _botEmoter = new BotEmoter(this);
    }

    /// For developers: a client's own player is played as if autoplay were on.
    [NotAuthored] public bool ClientUseBotInArena { get; set; }

    internal bool IsPlayedByClient => Autoplay is { Active: true } || ClientUseBotInArena;

    /// The server plays for bots, a client for its own player while autoplay is on.
    private void TickBot()
    {
        if (_botActionPicker is not { } picker || _botActionRunner is not { } runner) return;
        bool isAutoplay = IsClient && IsLocalPlayer && IsPlayedByClient;
        if (!isAutoplay && !(IsServer && IsBot))
        {
            runner.CancelIfRunning();
            return;
        }
        picker.SetGameProperties(CameraRectForAutoPlay, true, true);
        picker.Tick();
        if (picker.GetBotAction() is { IsNone: false } action)
            runner.RunBotAction(action, isAutoplay ? runner.CreateAutoPlayParams(action) : runner.CreateArenaBotParams(action));
        runner.Tick();
        if (IsServer) _botSlingshot?.Tick();
    }

    internal void ShowEmote(EmoteId emote) => OnCmdShowEmoteIcon(emote);
}
