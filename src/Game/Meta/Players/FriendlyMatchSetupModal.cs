using Game.Floor;
using Game.Ui;
using MatchType = Proto.Api.Game.StartMatchmakingRequest.Types.MatchType;

namespace Game.Meta;

/// Looks for somebody to play with.
[Dialog("Multiplayer/FriendlyMatchSetupModal")]
public sealed class FriendlyMatchSetupModal : Modal
{
    private ScalingButton _arenaMode1Button = null!, _arenaMode2Button = null!;
    private MatchType _matchType;

    public static FriendlyMatchSetupModal Open() => UIModalService.Open<FriendlyMatchSetupModal>();

    protected override void Build()
    {
        var frame = DialogFrame.Build(this, hasCloseButton: true);
        frame.Title.SetLocalizationReference(LocalizationEntries.UI_FRIENDLY_BATTLE_TITLE);
        frame.AddMessage().SetLocalizationReference(LocalizationEntries.MENU_FRIENDLY_MESSAGE);
        _arenaMode1Button = Choice(LocalizationEntries.MENU_ARENA_CLAN, MatchType.ClanFriendly);
        _arenaMode1Button.Transform.Parent!.Object.ActiveSelf = ClanScreens.Player.IsClanMember;
        _arenaMode2Button = Choice(LocalizationEntries.MENU_ARENA_WORLD, MatchType.WorldFriendly);
        frame.Buttons.Object.ActiveSelf = false;

        ScalingButton Choice(LocalizedKey caption, MatchType type)
        {
            var button = GameKit.Button(frame.AddRoom($"{type}", 124), "go", caption, () =>
            {
                Close();
                Rozaru.BattleFlow.Get()?.FindOpponent(type);
            });
            button.Rect.Fill();
            return button;
        }
    }

    public void Setup(MatchType matchType) => _matchType = matchType;
}
