/*
 * Watches the matchmaking of one fixed level and writes what arrives to the screen and the
 * console. The first frame opens the socket and sets its callbacks, Update drives it, and it is
 * closed with the scene; without a player only the heading is shown.
 */
using Engine.Ui;
using Game.Backend;
using Game.Floor;
using Game.Ui;
using Proto.Api.Game;

namespace Game.DevTools;

/// Listens to the matches that wait for players.
public sealed class DevScratchScene : SceneRoot
{
    private const string Level = "cmp.last_free_city.a";

    private WebSocketClient? _sock;
    private LocalizedTextLabel _said = null!;

    protected override void OnFirstFrame()
    {
        base.OnFirstFrame();
        _said = GameKit.Text(Canvas.Create("Matches", scene: Scene).Transform, 28);
        _said.Rect.Fill(40, 40, 40, 40);
        _said.SetNonLocalizedText($"Matches that wait for players in {Level}:");
        if (Rozaru.Player.Get() is not { } player) return;
        _sock = player.APIClient.WatchMatchmaking(Player.GetServerTag(), Proto.GameplayConfig.Types.GameModeType.PlacementRpg, Level);
        _sock.OnConnectSuccess = () => Say("OnConnectSuccess");
        _sock.OnNetworkError = () => Say("OnNetworkError");
        _sock.OnRecv = bytes =>
        {
            Say("OnRecv");
            // One message may name several levels or none; with none, only "OnRecv" is written.
            foreach (string level in bytes.As<WatchMatchmakingUpdate>().LevelsWithPendingMatches) Say($"LevelRef: {level}");
        };
    }

    private void Say(string text)
    {
        EngineConsole.Info(text);
        // Appends to what is already shown, so the text grows for as long as the scene lives.
        _said.SetNonLocalizedText($"{_said.Text}\n{text}");
    }

    protected override void Update() => _sock?.Update();
    protected override void OnDestroyed() => _sock?.Close();
}
