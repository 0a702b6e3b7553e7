using Game.Backend;
using Game.Client;
using Game.Floor;
using Proto;
using Proto.Api.Game;
using static Proto.Api.Game.GameModeStartRequest.Types;

namespace Game.Meta;

/// Asks the backend for a battle, and opens it.
public sealed partial class BattleFlowService
{
    public void PlayLevel(BattleStartRequest request)
    {
        if (request.activeGameModeWrapper is { } mode && !IsStartUnderWay) MissingCurrencyModal.AskIfShort(mode.GetCost(), () => Play(request, mode));
    }

    private void Play(BattleStartRequest request, ActiveGameModeWrapper mode)
    {
        if (IsStartUnderWay) return;
        if (mode.SlotId == Globals.ArenaGameModeSlotId)
        {
            FindOpponent(mode, StartMatchmakingRequest.Types.MatchType.Standard, null);
            return;
        }
        if (!mode.SlotId.IsValid)
        {
            if (_player!.Get()!.Developer) PlayLevelByGameModeDev(mode.GameModeId);
            return;
        }
        if (AskFor(request, mode) is not { } start)
        {
            _logger?.Error("No dungeon to play??");
            return;
        }
        if (GetDungeonNode(request) is { } node) QueueStoryAction(node.StartStoryId, Shell.Instance!.LoadingScreen.ShowScreen);
        QueueStart(new BattleClientLevelFlow(request), start, isDevFlow: false);
    }

    private static GameModeStartRequest? AskFor(BattleStartRequest request, ActiveGameModeWrapper mode) => request switch
    {
        { areaIndexOverride: >= 0, dungeonIndexOverride: >= 0 } => new()
        {
            RequestType = RequestType.BySlot, SlotId = mode.SlotId, SelectAreaIndex = request.areaIndexOverride,
            SelectDungeonIndex = request.dungeonIndexOverride,
            SelectUsage = request.areaIndexOverride == mode.LatestPointer.CurrentDungeonAreaIdx
                ? SelectedUsage.OverrideSelectedPointer : SelectedUsage.SetSelectedPointer,
        },
        { homeBaseObjectUid: not 0 } =>
            new() { RequestType = RequestType.HomeBaseObject, HomeBaseCityUid = request.homeBaseCityId, HomeBaseElementUid = request.homeBaseObjectUid },
        { questId.IsValid: true } => new() { RequestType = RequestType.Quest, QuestId = request.questId },
        _ when mode.GetSelectedNode() is not null => new() { RequestType = RequestType.BySlot, SlotId = mode.SlotId },
        _ => null,
    };

    /// A second tap would be paid for too.
    private bool IsStartUnderWay => _startUnderWay is { } start && Shell.Instance!.GameActions.Holds(start);

    private void QueueStart(ClientLevelFlow flow, GameModeStartRequest start, bool isDevFlow)
    {
        if (isDevFlow || _player!.Get()!.AllowCheats)
            start.Dev = new DevArgs { DevFlow = isDevFlow, DevRequests = CreateDevRequests(),
                DevServerInCloudOverride = _saveGame!.Get()!.Load().Dev.ServerInCloudOverride };
        var actions = Shell.Instance!.GameActions;
        actions.Queue(_startUnderWay = CreateLevelStartAction(flow, start, null));
        actions.Start(false);
    }

    public GameActionBase CreateLevelStartAction(ClientLevelFlow flow, GameModeStartRequest req, List<ForcedBoost>? forcedBoostsHack) =>
        new GameActionCallback(action =>
    {
        UnfinishedRun.Of().Note();
        var (init, call) = (Shell.Instance!, _player!.Get()!.APIClient.Queue(Operations.GameModeStart, req));
        init.LoadingScreen.ShowScreen();
        _startUnderWay = init.GameActions.QueueAfter(Ask.InTurn(call, reply =>
        {
            flow.OnStartLevel(reply.GameplayConfig, forcedBoostsHack, reply.MatchId);
            if (reply.CloudAssignment is { } assignment) ClientLevelScene.LoadScene(assignment, flow, null);
            else ClientLevelScene.LoadScene(flow, reply.MatchId);
        }, failed: () =>
        {
            init.LoadingScreen.HideScreen();
            GlobalAudioHandler.Instance?.EnterMenu(false);      // the loading screen has silenced it
        }), action);
    });

    // Developers

    public void PlayLevelByGameModeDev(GameModeAssetId id) =>
        QueueStart(new BattleClientLevelFlow(), new GameModeStartRequest { GameModeId = id }, isDevFlow: true);
    public static GameplayConfigDevRequests? CreateDevRequests() => null;
}
