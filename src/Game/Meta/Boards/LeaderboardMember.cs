using Engine.Ui;
using Game.Client;
using Game.Floor;
using Game.Ui;
using Proto;

namespace Game.Meta;

/// One player or clan on a board.
public sealed class LeaderboardMember : Component
{
    public enum EMemberType { Player, Clan }
    public sealed record MemberLayoutOptions(bool ShowIcon = true, bool ShowClanForPlayer = true);

    private const float NameLeft = 194, NameLeftWithoutIcon = 90;

    private Image _background = null!, _clanImage = null!;
    private RankMedal _medal = null!;
    private AsyncImageLoader _clanBanner = null!;
    private Label _rankText = null!, _nameText = null!, _scoreText = null!, _clanMembersText = null!;
    private PlayerIcon _playerIcon = null!;
    private LeaderboardEntry _entry = new();
    private EMemberType _memberType;
    private LeaderboardView.Params _boardParams = new();

    public static LeaderboardMember Create(Transform parent) =>
        SceneObject.Build("Member", parent, made => made.Add<LeaderboardMember>().BuildLook(), isRect: true).Get<LeaderboardMember>()!;

    private void BuildLook()
    {
        _background = Kit.Frame(Transform, "row");
        var row = _background.Rect.Fill();
        _rankText = Kit.Print(row, "", 32, isSecond: true);
        _rankText.Rect.Place(new Vector2(0, 0.5f), new Vector2(8, 3), new Vector2(80, 60));
        _medal = RankMedal.Create(row, new Vector2(48, 3), 72);
        _playerIcon = PlayerIcon.Create(row, 96);
        _playerIcon.Rect.Center(new Vector2(0, 0.5f), new Vector2(134, 2), new Vector2(96, 96));
        var banner = row.AddRect("Banner").Center(new Vector2(0, 0.5f), new Vector2(134, 2), new Vector2(76, 84));
        _clanImage = banner.Object.Add<Image>(image => (image.KeepsAspect, image.TakesHits) = (true, false));
        _clanBanner = banner.Object.Add<AsyncImageLoader>();
        _nameText = Kit.Print(row, "", 32);
        _nameText.Rect.Fill(NameLeft, 8, 170, 6);
        _scoreText = Kit.Print(row, "", 32);
        _scoreText.Rect.Place(new Vector2(1, 0.5f), new Vector2(-22, 3), new Vector2(150, 60));
        _clanMembersText = Kit.Print(row, "", 22, isSecond: true);
        _clanMembersText.Rect.Place(new Vector2(1, 0), new Vector2(-22, 8), new Vector2(150, 28));
        (_nameText.Align, _scoreText.Align, _clanMembersText.Align) = (TextAlign.Left, TextAlign.Right, TextAlign.Right);
        (_nameText.Wraps, _nameText.SmallestSize, _nameText.IsRich) = (false, 20, false);      // names are shown as they were typed
        row.Object.Add<ScalingButton>(button => (button.ScaledRoot, button.DownScale) = (row.Object, 0.98f)).OnClick.AddListener(OnTapped);
    }

    public void SetupBoardParams(LeaderboardView.Params boardParams) => _boardParams = boardParams;

    public void Setup(int rank, LeaderboardEntry entry, EMemberType memberType, MemberLayoutOptions options)
    {
        (_memberType, _entry) = (memberType, entry);
        bool isClan = memberType == EMemberType.Clan;
        var (player, clan) = (isClan ? null : entry.PlayerEntry?.PlayerData, isClan ? entry.ClanEntry?.ClanData : null);
        bool isOwn = isClan ? entry.ClanEntry is { } own && own.ClanKey.Length > 0 && own.ClanKey == Rozaru.Player.Get()?.ClanInfo?.ClanDbKey
            : entry.PlayerEntry is { } self && self.PlayerKey == Rozaru.Orrish.Get()?.GetPlayerId();
        _background.Sprite = Kit.Piece(isOwn ? "row-own" : "row");
        (_playerIcon.Object.ActiveSelf, _clanImage.Object.ActiveSelf) = (options.ShowIcon && player is not null, options.ShowIcon && clan is not null);
        if (player is not null && options.ShowIcon) _playerIcon.Setup((PlayerIconEnum)player.PlayerIconV2, (PlayerIconFrameEnum)player.PlayerIconFrameV2);
        if (clan is not null && options.ShowIcon) _clanBanner.LoadSpriteFromAddress(Globals.GetClanBannerImageAddress(clan.BannerIcon), false);
        _nameText.Rect.OffsetMin = _nameText.Rect.OffsetMin.WithX(options.ShowIcon ? NameLeft : NameLeftWithoutIcon);
        _nameText.Text = player?.PlayerName ?? clan?.ClanName ?? "";
        if (player is not null && options.ShowClanForPlayer)
            _nameText.Text += " · " + (player.ClanName.Length > 0 ? player.ClanName : LocalizationEntries.UI_NO_CLAN.GetLocalizedString());
        _clanMembersText.Text = clan is { MemberCount: > 0 } ? $"{clan.MemberCount}/50" : "";
        (_rankText.Text, _scoreText.Text) = (_medal.Show(rank) ? "" : $"{rank}", $"{entry.Score}");
    }

    private void OnTapped()
    {
        if (_memberType == EMemberType.Clan && _entry.ClanEntry is { } clan) LeaderboardClanContributionModal.Open()?.Setup(_boardParams.BoardId, clan.ClanKey);
        else if (_memberType == EMemberType.Player && _entry.PlayerEntry is { PlayerData: { } data } player)
            InspectPlayerModal.Open()?.Setup(data.PlayerName, player.PlayerKey);
    }
}
