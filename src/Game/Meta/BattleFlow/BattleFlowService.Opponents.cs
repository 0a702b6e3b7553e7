using Game.Floor;
using Proto;
using Proto.Api.Game;
using MatchType = Proto.Api.Game.StartMatchmakingRequest.Types.MatchType;

namespace Game.Meta;

/// Battles against another player's team. They begin with the search for one.
public sealed partial class BattleFlowService
{
    public void PlayLevel(FriendlyMatchData match) =>
        FindOpponent(_player!.Get()!.IsClanMember ? MatchType.ClanFriendly : MatchType.WorldFriendly,
            new() { OwnerPlayerId = match.PlayerInfo?.PlayerId ?? "", Cookie = match.Cookie });

    /// `invitation`: somebody else's; none to look for whoever comes.
    public void FindOpponent(MatchType type, StartMatchmakingRequest.Types.FriendlyMatchParams? invitation = null)
    {
        if (_gameModes!.Get()!.GetActiveGameMode(Globals.ArenaGameModeSlotId) is { } arena) FindOpponent(arena, type, invitation);
        else _logger?.Error("There is no arena to meet an opponent in");
    }

    private void FindOpponent(ActiveGameModeWrapper arena, MatchType type, StartMatchmakingRequest.Types.FriendlyMatchParams? invitation)
    {
        var flow = new BattleClientLevelFlow(new BattleStartRequest(arena)) { Pvp = new() { MatchType = type, FriendlyMatchParams = invitation } };
        var team = _player!.Get()!.Inventory.Teams?.ActiveSlot ?? SavedLoadout.Types.SavedLoadoutSlot.One;
        flow.OnStartLevel(new GameplayConfig { GameModeSlot = arena.SlotId, ParamsPlacementRpg = new() { TeamSlot = team } }, null,
            "");      // until the match has one of its own
        UnfinishedRun.Of().Note();
        NetManager.ShowMatchmakingModal(flow);
    }
}
