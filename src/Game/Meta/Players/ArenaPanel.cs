using Game.Floor;
using MatchType = Proto.Api.Game.StartMatchmakingRequest.Types.MatchType;

namespace Game.Meta;

/// Where players meet: their place on the trophy road, the next opponent, and the battles so far.
public sealed partial class ArenaPanel : MainMenuPanelBase
{
    protected override void OnCreated()
    {
        base.OnCreated();
        BuildLook();
        _fightButton.OnClick.AddListener(() => Rozaru.BattleFlow.Get()?.FindOpponent(MatchType.Standard));
        _historyButton.OnClick.AddListener(() => ArenaHistoryModal.Open().Setup(ClanScreens.OwnKey, true));
        _friendsButton.OnClick.AddListener(PlayWithFriends);
        _banner.SetOnClickCallback(() => PushStack<TrophyProgressPanel>());
    }

    /// Whoever comes back from a battle finds the page open, without entering it.
    protected override void OnFirstFrame()
    {
        base.OnFirstFrame();
        _keys.Setup(0);
    }

    public override void OnEnter()
    {
        base.OnEnter();
        _keys.Setup(0);
    }

    /// Without a clan, with whoever likes to.
    private static void PlayWithFriends() =>
        FriendlyMatchListModal.Open().Setup(ClanScreens.Player.IsClanMember ? MatchType.ClanFriendly : MatchType.WorldFriendly);
}
