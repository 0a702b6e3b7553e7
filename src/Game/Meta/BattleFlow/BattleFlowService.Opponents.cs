using Proto.Api.Game;
using MatchType = Proto.Api.Game.StartMatchmakingRequest.Types.MatchType;

namespace Game.Meta;

/// Battles against another player's team.
public sealed partial class BattleFlowService
{
    public void PlayLevel(FriendlyMatchData match) =>
        NetManager.ShowMatchmakingModal(new BattleClientLevelFlow { Pvp = new() { MatchType = MatchType.ClanFriendly, FriendlyMatchParams = new() { OwnerPlayerId = match.PlayerInfo?.PlayerId ?? "", Cookie = match.Cookie } } });
}
