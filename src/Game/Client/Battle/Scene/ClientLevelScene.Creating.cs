using Game.Battle;
using Game.Floor;
using Game.Ui;

namespace Game.Client;

/// Sets the stage, before anybody is there.
public sealed partial class ClientLevelScene
{
    protected override void OnCreated()
    {
        _instance = this;
        Host.KeepsAwake = true;      // many only watch
        Shell.Instance?.SetCanvasCamera(_canvas, UiSortingOrder.SceneRoot);
        if (Shell.IsItSasfe) Shell.ClientInterface.IsInLevelScene = true;
        ReportLoading("CLS:Create");
        CrashReporter.SetCustomKey("last_dungeon_id", _nextStartArgs is null ? "unknown" : NameOfDungeon(_nextStartArgs));
        Rozaru.GameTime.Get()?.Clear();
        Rozaru.SmokeTest.Get()?.OnLoadClientLevelScene();

        _levelUi = Object.GetInChildren<LevelUiMaster>(inactiveToo: true);
        _shock = new Shock();
        _levelTutorialRunner = new SceneObject("LevelTutorialRunner", Transform).Add<LevelTutorialRunner>();
        _tickManager = new TickManager(this);
        _syncedObjectPool = new SyncedObjectPool(Transform, SyncedObjectTypes.Instance, false);
        _effectPool = new EffectPool(EffectParent);
        _effectPool.SetClientLevelScene(this);
        _skeletalAnimations = new LevelSkeletalAnimations(_skeletalAnimsRect, _effectPool, _skeletalLocalizedTextsPool);
        _uiEvents = new LevelUiEvents(this);
        if (_camera is not null) BattleView.MainCamera = _camera;
        SimpleAudio_Manager.instance?.PlayMusic("battle_theme");
    }

    private static string NameOfDungeon(StartArgs args) =>
        Rozaru.GameData.Get()?.GetPrintableName((RawAssetId)(args.GameplayConfig?.ParamsPlacementRpg?.DungeonId2 ?? 0)) ?? "unknown";

    protected override void OnFirstFrame()
    {
        ReportLoading("CLS:Start");
        if (_gridOverlayTemplate is not null) (_gridOverlay = Copy(_gridOverlayTemplate)).Transform.LocalPosition = Vector3.Zero;
        if (_canvas is not null)
        {
            _bottomLayout?.SetCanvasInfo(ScreenToRootPoint, _levelUi, _canvas);
            _levelUi?.PlacementLayout?.SetCanvasInfo(ScreenToRootPoint, _levelUi, _gridOverlay, _canvas);
        }
        (_startArgs, _nextStartArgs) = (_startArgs ?? _nextStartArgs ?? new StartArgs(), null);
        SetUpEmotes();

        _podName = _startArgs.MatchmakingMatch?.Assignment?.Addr?.AgonesGameServerName ?? "";
        if (_podName.Length > 0) Log.Init?.Log($"Connected to server pod name {_podName}");
        CrashReporter.SetCustomKey("match_server_name", _podName);

        if (_levelIdText is not null) _levelIdText.Text = "Playing: <waiting for server>";
        _levelCaptionText = _levelCaptionMaster?.Object.GetInChildren<LocalizedTextLabel>(inactiveToo: true);
        if (_levelCaptionMaster is not null) _levelCaptionMaster.Object.ActiveSelf = false;
        _levelUi?.AutoPlayUi?.AddOnClickListener(OnAutoStateButtonClicked);
        _levelUi?.GameSpeedButton?.OnClick.AddListener(OnGameSpeedButtonClicked);
        if (_levelUi?.SkipTutorialButton is { } skip)
        {
            skip.OnClick.AddListener(OnSkipTutorial);
            skip.Object.ActiveSelf = false;
        }
        Rozaru.TopBar.Get()?.SetSceneLayoutConfig(false, null);
        StartRoutine(AsyncInit());
    }

    private void SetUpEmotes()
    {
        if (_emoteSelector is null) return;
        _emoteSelector.Object.ActiveSelf = false;      // until the battle turns out to be a match
        _emoteSelector.EmoteSelected += SendMultiplayerEmote;
    }

    private T Copy<T>(T template) where T : Component
    {
        var made = template.Object.Copy(Transform);
        made.ActiveSelf = true;
        return made.Get<T>()!;
    }

    private static void ReportLoading(string step) => Rozaru.Profiling.Get()?.LoadingEvent(step);
}
