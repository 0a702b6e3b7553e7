/*
 * Gives other code its access to the running level on the client: camera settings, captions, race
 * title, network figures, bot actions and the state of the tutorial. Most members pass straight on
 * to BattleView, the net client, the tutorial runner or the caption widgets. Many of these parts
 * can be absent, and the members then do nothing or answer with a neutral value.
 */
using Engine.Ui;
using Game.Battle;
using Game.Floor;
using Game.Ui;
using Proto;
using static Game.Floor.ErrorBroker;

namespace Game.Client;

public sealed partial class ClientLevelScene
{
    public UiRect? RaceCounterMaster;

    /// <summary>
    /// The modal is built when the queue runs the action, so _podName is read at that time and not
    /// now. Without a Shell the error is dropped.
    /// </summary>
    public void AddNetworkErrorModalToQueue(ClientErrorCode code, string devMessage) =>
        Shell.Instance?.GameActions.Queue(new GameActionCreateModal(() => ReportClientError(code, _podName, devMessage), true));

    /// <summary>
    /// The camera settings are static and live in BattleView, so a change here is seen by each user
    /// of BattleView.
    /// </summary>
    public static float cameraAngle { get => BattleView.CameraAngle; set => BattleView.CameraAngle = value; }      // degrees

    public static float cameraFOV { get => BattleView.FieldOfView; set => BattleView.FieldOfView = value; }

    public static float cameraAboveGroundMinHeight { get => BattleView.SeenAbove; set => BattleView.SeenAbove = value; }      // world units

    public static float cameraBelowGroundMinHeight { get => BattleView.SeenBelow; set => BattleView.SeenBelow = value; }

    /// <summary>
    /// Area is in the local space of the rectangle, so the screen point must be converted before
    /// the test.
    /// </summary>
    public static bool IsScreenPointInArea(Vector2 screenPos, UiRect area) => area.Area.Contains((Vector2)area.PointToLocal(screenPos));

    public bool IsTutorial => _levelTutorialRunner.HasStep;

    public static Dictionary<string, object>? GenerateBattleEndAnalyticsEvent(string result) => null;

    public void PickAndRunBotAction(bool allowSpecials, bool allowSpells)
    {
        // Needs a local player with bot data, a picker and a runner; otherwise no action is taken.
        if (_localPlayer is not { BotData: not null, BotActionPicker: { } picker, BotActionRunner: { } runner }) return;
        // The picker must know the visible area and what is allowed before it is asked for an
        // action.
        picker.SetGameProperties(_localPlayer.ClientsLastVisibleCameraRect, allowSpells, allowSpecials);
        if (picker.GetBotAction() is { IsNone: false } action) runner.RunBotAction(action, runner.CreateAutoPlayParams(action));
    }

    public void UpdateDebugKeys() { }
    public void SetupDevString() { }
    public void OnCheatPressed() { }
    public void OnDebugPressed() { }

    /// <summary>
    /// Gives 0 while there is no net client, which a reader can't tell from a real zero.
    /// </summary>
    public void GetNetworkStats(out float rtt) => rtt = _netClient?.GetRoundtripTime() ?? 0;

    public void PreparePooledAsset(string id) => _poolIdsToPreload.Add(id);

    public void DisplayRaceTitle(string value, float fade)
    {
        if (RaceCounterMaster is not { } counter) return;
        // An empty text or a fade of 0 or less hides the whole counter, and its label is then left
        // untouched.
        counter.Object.ActiveSelf = value.Length > 0 && fade > 0;
        // Alpha is cut down to steps of 1/255: a fade of 0.5 gives 127/255, about 0.498.
        if (counter.Object.ActiveSelf && counter.Object.GetInChildren<Label>() is { } label)
            (label.Text, label.Color) = (value, Color.White with { A = (int)(fade * 255) / 255f });
    }

    public void SetLevelCaption(string title)
    {
        if (_levelCaptionMaster is not null) _levelCaptionMaster.Object.ActiveSelf = true;
        // Shows the title as it stands, whereas SetLocalizedLevelCaption hands over a key and its
        // arguments.
        _levelCaptionText?.SetNonLocalizedText(title);
    }

    public void SetLocalizedLevelCaption(LocalizedKey key, params object[] arguments)
    {
        if (_levelCaptionMaster is not null) _levelCaptionMaster.Object.ActiveSelf = true;
        _levelCaptionText?.SetLocalizationReference(key, arguments);
    }

    public static void CancelRecordingMode() => _instance?.PropagateRecordingMode(false, false, false);

    public static ClientLevelScene? Instance_Deprecated => _instance;

    public string ServerPodName => _podName;

    /// Whether the player came too late to have a part in the result.
    public bool LateJoinSafetyTestFailed() =>
        !_asyncInitDone || IsObserver || _localPlayer is not { ControlledCharacters.Characters.Count: > 0 } || _startArgs?.GameplayConfig is null
        || _levelGo is null
        || Shell.Instance is null || Rozaru.Player.Get() is not { Inventory: not null };

    public bool SkipTutorialAllowed => _levelTutorialRunner.SkipTutorialAllowed;
    public void MirrorWorld(int mirrorHeight) => _netClient?.SecretMirrorHeightSetter(mirrorHeight);
    /// <summary>
    /// Reads through LevelGo, so it needs a loaded level, unlike LateJoinSafetyTestFailed, which
    /// tests the _levelGo field for null.
    /// </summary>
    public AStar Pathfinder => LevelGo.PathFinder;
    public AStar PathFinder => Pathfinder;
    public Vector2 CameraPos => _cameraPos;
    public Vector2 CameraFocalPos => _cameraFocalPos;
    [NotAuthored] public bool ShowNetworkStats { get; set; }

    public sealed partial class StartArgs
    {
        public DevLaunchMechanism DevLaunchMechanism;
    }
}
