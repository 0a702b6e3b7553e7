using Engine.Ui;
using Game.Battle;
using Game.Floor;
using Game.Ui;
using Bar = Engine.Ui.ProgressBar;
using StartArgs = MatchServer.StartArgs;

namespace Game.Client;

/// What surrounds a recording: who fights, how much is left of each team, the time, a pause that is only a pause, and the way out.
public sealed class RecordingUi : Component
{
    private const float StripHeight = 253, Face = 100;      // logical units
    private const float TimeToRead = 1.5f;                  // seconds, after the last picture

    private ClientLevelScene _scene = null!;
    private PlaybackReaderBase _recording = null!;
    private Bar _time = null!;
    private readonly Bar?[] _health = new Bar?[2];
    private readonly float[] _fullHealth = new float[2];      // of all that were seen
    private Label _now = null!;
    private Image _pauseIcon = null!;
    private bool _isPaused, _isOver;
    private float _timeAtEnd;      // seconds

    public static RecordingUi Create(LevelUiMaster ui, ClientLevelScene scene, PlaybackReaderBase recording)
    {
        var made = ui.Transform.AddRect("Recording").Fill().Object.Add<RecordingUi>(made => (made._scene, made._recording) = (scene, recording));
        made.Build(ui);
        return made;
    }

    private void Build(LevelUiMaster ui)
    {
        var players = _recording.GetMeta()?.StartArgs?.Players ?? [];
        for (int side = 0; side < Math.Min(players.Count, 2); side++) AddPlayer(players[side], side);
        if (players.Count > 1)
        {
            var swords = Kit.Picture(Transform, "page-battle", 0.9f);
            swords.Rect.Center(new Vector2(0.5f, 1), new Vector2(0, -66), swords.Rect.Size);
        }

        var strip = Kit.Frame(Transform, "nav").Rect;
        strip.Bottom(StripHeight);
        _now = Number(new Vector2(0, 1), new Vector2(60, -70), 0);
        Number(new Vector2(1, 1), new Vector2(-60, -70), _recording.Duration);
        _time = Kit.Bar(strip, "bar-fill-mana");
        _time.Glide = 0;
        _time.Rect.Top(44, 48, 116);

        if (ui.PlaybackSpeedButton is { } speed)
        {
            speed.Transform.SetParent(strip, keepWorld: false);
            speed.Rect.Center(new Vector2(0.18f, 0), new Vector2(0, 80), speed.Rect.Size);
        }
        var pause = GameKit.Round<ScalingButton>(strip, "pause", TogglePause);
        pause.Rect.Center(new Vector2(0.5f, 0), new Vector2(0, 80), pause.Rect.Size);
        pause.Rect.LocalScale = new Vector3(1.25f, 1.25f, 1);
        _pauseIcon = pause.Object.GetAllInChildren<Image>().Last();
        var leave = GameKit.Button(strip, "stop", LocalizationEntries.UI_LEAVE_BATTLE, Leave);
        leave.Rect.Center(new Vector2(1, 0), new Vector2(-126, 80), new Vector2(204, 108));

        Label Number(Vector2 anchor, Vector2 place, float seconds)
        {
            var label = Kit.Text(strip, "", 32);
            label.Rect.Center(anchor, place, new Vector2(110, 44));
            Show(label, seconds);
            return label;
        }
    }

    private void AddPlayer(StartArgs.Types.Player player, int side)
    {
        float inward = side == 0 ? 1 : -1;
        var frame = Kit.Picture(Transform, "portrait", Face / 160);
        frame.Rect.Center(new Vector2(side, 1), new Vector2(inward * 64, -66), frame.Rect.Size);
        if (player.BattleLoadout?.Heroes is { Count: > 0 } heroes)
        {
            var picture = frame.Transform.AddRect("Face").Center(new Vector2(0.5f, 0.5f), new Vector2(0, 4), new Vector2(Face, Face) * 0.62f);
            picture.Object.Add<Image>(image =>
                (image.Sprite, image.KeepsAspect, image.TakesHits) =
                    (NewCharacterAssets.Instance?.GetCharacterPortrait(heroes[0].HeroId, "", false), true, false));
        }
        var name = Kit.Text(Transform, "", 34);
        (name.IsRich, name.Wraps, name.SmallestSize, name.Align) = (false, false, 20, side == 0 ? TextAlign.Left : TextAlign.Right);
        name.Text = player.DisplayName;
        name.Rect.Center(new Vector2(side, 1), new Vector2(inward * 220, -40), new Vector2(200, 48));
        var bar = _health[side] = Kit.Bar(Transform, side == 0 ? "bar-fill-mana" : "health-fill-foe");
        bar.Rect.Center(new Vector2(side, 1), new Vector2(inward * 220, -88), new Vector2(200 / 0.7f, 44));
        bar.Rect.LocalScale = new Vector3(inward * 0.7f, 0.7f, 1);      // it empties towards the outside
        bar.Value = 1;
    }

    protected override void Update()
    {
        _time.Value = _recording.Duration > 0 ? _recording.Position / _recording.Duration : 0;
        Show(_now, MathF.Min(_recording.Position, _recording.Duration));
        ShowHealth(0, CombatMaths.TeamId.AllHeroes);
        ShowHealth(1, CombatMaths.TeamId.AllEnemies);
        if (_recording.Position >= _recording.Duration && !_isPaused && (_timeAtEnd += Clock.UnscaledDelta) >= TimeToRead) Leave();
    }

    /// A battle that was cut off has no end of its own.
    private void Leave()
    {
        if (_isOver) return;
        _isOver = true;
        _scene.LevelGo.ClientFinalEndPoint();
    }

    /// Who has fallen is gone, and counts all the same.
    private void ShowHealth(int side, CombatMaths.TeamId team)
    {
        if (_health[side] is not { } bar) return;
        float left = 0, full = 0;
        foreach (var character in _scene.Registry.AllCharacters)
            if ((character.Team & team) != 0 && !character.IsDead()) (left, full) = (left + character.Hitpoints, full + character.MaxHitpoints);
        _fullHealth[side] = MathF.Max(_fullHealth[side], full);
        if (_fullHealth[side] > 0) bar.Value = left / _fullHealth[side];
    }

    public void TogglePause()
    {
        _isPaused = !_isPaused;
        _pauseIcon.Sprite = Kit.Piece(_isPaused ? "next" : "pause");
        if (_isPaused) Rozaru.GameTime.Get()?.SetTimeScale(GameTimeService.Requester.GamePaused, 0, 0);
        else Rozaru.GameTime.Get()?.CancelTimeScale(GameTimeService.Requester.GamePaused, 0);
    }

    protected override void OnDestroyed()
    {
        if (_isPaused) Rozaru.GameTime.Get()?.CancelTimeScale(GameTimeService.Requester.GamePaused, 0);
    }

    private static void Show(Label label, float seconds)
    {
        Span<char> text = stackalloc char[16];
        if (text.TryWrite($"{(int)(seconds / 60)}:{(int)(seconds % 60):00}", out int length)) label.SetText(text[..length]);
    }
}
