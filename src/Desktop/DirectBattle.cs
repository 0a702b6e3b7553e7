/*
 * Step runs in the input phase of each frame between Follow and Leave. It waits until the main
 * menu is ready, lets Start open the recording or dungeon, and from then on presses the start
 * buttons whenever the run reaches a new state. If an outcome is given, Decide forces it during
 * the fight.
 */
using Engine;
using Game.Battle;
using Game.Client;
using Game.Floor;
using Game.Meta;
using Game.Ui;
using static Proto.GameData.GameMode.VictoryConditions.Types;

/// For those who work on battles: opens one as soon as the menu stands, and goes on to the fight by itself if asked.
internal sealed class DirectBattle(HurriedClock clock, string? dungeon, string? recording, bool fights, int room, string? outcome = null)
{
    private const int TimeToRest = 10;         // frames in the menu, which has things to show

    private const int TimeToEnd = 60;          // frames of fighting before the outcome is declared

    private const int TimeToPonder = 240;      // frames before a boost is taken

    /// <summary>
    /// With neither to open, Start is never called, and only a run opened by other means is carried
    /// on.
    /// </summary>
    private bool _isStarted = dungeon is null && recording is null;
    private int _rested, _pondered, _fought;
    /// <summary>
    /// The last situation reacted to, so that a button is pressed once and not in each frame.
    /// </summary>
    private (IPlacementStateHandler.State State, int Room, int Attempt) _answered;

    /// The player can do something.
    public bool HasBegun => _answered.State == (fights ? IPlacementStateHandler.State.Battle : IPlacementStateHandler.State.Placement);

    public void Follow(Host host) => host.At(FramePhase.Input, Step);
    public void Leave(Host host) => host.NoLongerAt(FramePhase.Input, Step);

    private void Step()
    {
        // The counter comes last, so it grows only in frames where the menu is ready.
        if (!_isStarted && Shell.Instance is { GameActions.IsRunning: false } init && !init.IsLoadingScene()
            && SceneRoot.Of(Host.Current.Scenes.Active) is Game.Meta.MainMenuScene menu && menu.IsAsyncInitComplete() == SceneRoot.InitCompleteResult.Ready
            && ++_rested == TimeToRest)
            Start();
        if (ClientLevelScene.FindCurrentClientScene() is not { AsyncLoadingDone: true, LocalPlayer: { PlacementRpg: { } run } player })
        {
            if (_isStarted) Host.Current.Scenes.FindFirst<StorySequencePlayer>()?.PlayerInitiatedSkipStep();      // stories are for players
            return;
        }
        if (fights && run.IsSelectingBoost())
        {
            // Equality instead of "at least" presses once per choice; the count is reset when the
            // choice is over.
            if (++_pondered == TimeToPonder) ClientLevelScene.FindCurrentClientScene()!.LevelUi?.BoostSelectUi?.PressRandomBoosts();
            return;
        }
        _pondered = 0;
        // Fires at 60, 120 and so on without a reset, so that later rooms are decided too.
        if (outcome is not null && ServerLevelScene.Instance is not null && run.CurrentState == IPlacementStateHandler.State.Battle
            && ++_fought % TimeToEnd == 0)
            Decide((GameModePlacementRpg)ServerLevelScene.Instance!.GameMode);
        // Room and attempt belong to it: placement in the next room, or in a second try, is a new
        // situation though the state is the same.
        var now = (run.CurrentState, run.CurrentRoomIndex, run.CurrentRoomAttemptIndex);
        if (now == _answered) return;
        _answered = now;
        if (run.CurrentState == IPlacementStateHandler.State.TeamSelection) player.HandleTeamSelectorStartButton();
        if (fights && run.CurrentState == IPlacementStateHandler.State.Placement) player.HandlePlacementStartButton();
    }

    private void Decide(GameModePlacementRpg battle)
    {
        clock.Ahead += TimeSpan.FromMinutes(1);      // the backend believes in no victory that is faster than its rooms
        if (outcome == "lost") battle.AbortLevel(CombatMaths.TeamId.HeroesA);
        else if (outcome == "beaten") battle.KillAllCharactersInTeamMask(CombatMaths.TeamId.AllHeroes, "asked for");
        else battle.DebugSatisfyVictoryConditions(DebugOption.CheatWin);
    }

    private void Start()
    {
        _isStarted = true;
        Rozaru.Modals.Get()?.CloseAllModal(instantClose: true, includeSystem: false);      // gifts wait for another visit
        if (recording is not null)
        {
            Shell.ClientInterface.ShowPlayback(new Shell.PlaybackStartArgs { Uri = recording, ClientIndexToWatch = 0 });
            return;
        }
        // The name is tried as a game mode slot first, then as a trial battle, whose rooms count
        // from 0: room 1 is passed as 0. If that fails too, the game ends, since there is nothing
        // to show.
        if (Rozaru.GameData.Get()!.Enums.GetEnumValueId(Proto.GameData.GameDataEnums.Types.EnumType.GameModeSlot, dungeon!, out var slot))
        {
            Rozaru.BattleFlow.Get()!.PlayLevel(BattleFlowService.BattleStartRequest.CreateFromGameMode(Rozaru.GameModes.Get()!.GetActiveGameMode(slot)!));
            return;
        }
        if (!Game.DevTools.TrialBattle.Start(dungeon!, room - 1)) Host.Current.IsQuitting = true;
    }
}
