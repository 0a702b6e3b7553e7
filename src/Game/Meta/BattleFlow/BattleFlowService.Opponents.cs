using Proto.Api.Game;
using MatchType = Proto.Api.Game.StartMatchmakingRequest.Types.MatchType;

namespace Game.Meta;

/// Battles against another player's team.
public sealed partial class BattleFlowService
{
    public void PlayLevel(FriendlyMatchData match) =>
        Look(MatchType.ClanFriendly, new() { OwnerPlayerId = match.PlayerInfo?.PlayerId ?? "", Cookie = match.Cookie });

    /// An empty key takes whoever is there.
    public void PlayAgainst(string playerKey, MatchType type) => Look(type, playerKey.Length == 0 ? null : new() { OwnerPlayerId = playerKey });

    private static void Look(MatchType type, StartMatchmakingRequest.Types.FriendlyMatchParams? friend) =>
        NetManager.ShowMatchmakingModal(new BattleClientLevelFlow { Pvp = new() { MatchType = type, FriendlyMatchParams = friend } });
}
