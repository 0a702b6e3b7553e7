/*
 * Opens the end modal of a battle, or leaves the scene again if there is none. Open puts the flow
 * and the result into static fields before it loads the scene, OnCreated reads them, and
 * OnDestroyed empties them.
 */
using Game.Floor;
using Game.Ui;
using Proto.Level.GameResult;

namespace Game.Meta;

/// After a battle: shows what it brought, or goes back at once where the mode has nothing to show.
public sealed class PostRunSummaryScene : SceneRoot
{
    private static BattleClientLevelFlow? _battleClientLevelFlow;
    private static ResolvedGameResult? _resolvedGameResult;

    private BattleEndModal? _modal;

    public static void Open(BattleClientLevelFlow flow, ResolvedGameResult? result)
    {
        (_battleClientLevelFlow, _resolvedGameResult) = (flow, result);
        Shell.Instance!.LoadScene(Globals.POST_RUN_SUMMARY_SCENE_PATH, false);
    }

    protected override void OnCreated()
    {
        GlobalAudioHandler.Instance?.EnterMenu(false);
        if (_battleClientLevelFlow is { GameplayConfig.GameModeId: not VantorTools.InvalidRawAssetId } flow)
            Rozaru.BattleFlow.Get()?.OpenBattleEndModal(flow, _resolvedGameResult, out _modal);
        // No modal means no flow, an invalid mode id, or a service that opened none. Without this
        // way out, the player would be left in an empty scene.
        if (_modal is not null || Shell.Instance is not { } init) return;
        init.GameActions.Queue(new GameActionPopSceneStackAndLoadAndWait());
        init.GameActions.Start(false);
    }

    protected override void OnDestroyed() => (_battleClientLevelFlow, _resolvedGameResult) = (null, null);
}
