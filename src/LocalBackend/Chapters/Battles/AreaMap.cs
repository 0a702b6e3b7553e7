/*
 * Answers three operations on a game mode's map: choosing an area, trading at a place, and
 * collecting a checkpoint of the mode's totalizer. Each finds mode and progress through GameModes
 * by the slot in the request, checks what was asked, and only then changes the player's data.
 */
using Core;
using Proto;
using Proto.Api.Game;
using static LocalBackend.Refusal;
using Kind = Proto.InventoryTransaction.InventoryTransactionType;
using Node = Proto.GameData.GameMode.DungeonNode.Types.NodeType;

namespace LocalBackend;

/// Places on the map: which is chosen, trades, and checkpoints of a mode.
internal sealed class AreaMap : Chapter
{
    private readonly GameModes _modes;

    public AreaMap(Session session, GameModes modes) : base(session)
    {
        _modes = modes;
        On(Operations.GameModeSetPointer, ChooseArea);
        On(Operations.GameModeTrade, Trade);
        On(Operations.GameModeTotalizerConsume, CollectModeCheckpoint);
    }

    private GameModeSetPointerResponse ChooseArea(GameModeSetPointerRequest request)
    {
        var (mode, progress) = (_modes.ModeOf(request.SlotId), _modes.ProgressOf(request.SlotId));
        Require(GameRecords.HasAreas(mode) && Records.AreaOf(mode, request.DungeonAreaIdx) is not null && request.DungeonAreaIdx >= 0, Error.InvalidData,
            $"There is no area {request.DungeonAreaIdx}.");
        // The area of LatestPointer is the furthest one allowed: with 4 there, areas 0 to 4 can be
        // chosen and 5 is refused.
        Require(request.DungeonAreaIdx <= progress.LatestPointer.CurrentDungeonAreaIdx, Error.NotUnlocked, "The player hasn't come that far yet.");
        // Selects the first node without a completion, and the last one if all before it are done.
        // Of five nodes with 0 and 1 completed, next stops at 2. A node without progress yields
        // null, which ends the loop too.
        int last = Records.AreaOf(mode, request.DungeonAreaIdx)!.Nodes.Count - 1, next = 0;
        while (next < last
            && GameModes.FindDungeon(progress, new() { CurrentDungeonAreaIdx = request.DungeonAreaIdx, CurrentDungeonIdx = next })?.Completions > 0)
            next++;
        progress.SelectedPointer = new() { CurrentDungeonAreaIdx = request.DungeonAreaIdx, CurrentDungeonIdx = next };
        return new();
    }

    private GameModeTradeResponse Trade(GameModeTradeRequest request)
    {
        var (mode, progress) = (_modes.ModeOf(request.SlotId), _modes.ProgressOf(request.SlotId));
        // A copy, so that the place of this trade stays put when the selected pointer changes.
        var place = _modes.WithinAreas(mode, progress.SelectedPointer).Clone();
        if (_modes.NodeAt(mode, progress, place) is not { NodeType: Node.Trade, TradeNode: { } trade })
            throw new Refusal(Error.InvalidItem, "Nobody trades here.");
        Require(_modes.IsOpen(mode, progress, place), Error.NotUnlocked, "The player hasn't come that far yet.");
        var dungeon = _modes.DungeonAt(mode, progress, place);
        Require(dungeon.Completions == 0, Error.RewardAlreadyCollected, "This trade is done.");
        // Paid after all checks and before the completion is set: if paying throws, the trade
        // stays open.
        Session.Pay(trade.Cost, Kind.TradePayment);
        dungeon.Completions = 1;
        _modes.MoveOn(request.SlotId, mode, progress, place);
        return new() { ChestRewards = { Session.Grant(trade.Reward).ChestRewards } };
    }

    private ConsumeGameModeTotalizerCheckpointResponse CollectModeCheckpoint(ConsumeGameModeTotalizerCheckpointRequest request)
    {
        var (mode, progress) = (_modes.ModeOf(request.SlotId), _modes.ProgressOf(request.SlotId));
        Require(request.GameModeId == mode.Header.Id, Error.ClientDataMismatch, "Another game mode runs in this slot.");
        // A mode without a totalizer hands in id 0.
        var payout = Session.CollectCheckpoint(progress.Totalizer, mode.Totalizer?.TotalizerId ?? 0, request.CheckpointPointer);
        // Described after collecting, so the client gets the changed state.
        return new() { Payout = payout, ActiveGameMode = _modes.Describe().GameModes.First(active => active.SlotId == request.SlotId) };
    }
}
