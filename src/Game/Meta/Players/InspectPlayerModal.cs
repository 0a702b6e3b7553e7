using Game.Backend;
using Game.Client;
using Game.Floor;
using Game.Ui;
using Proto;
using Proto.Api.Game;

namespace Game.Meta;

/// Who somebody is: the player, or another one.
[Dialog("Player/InspectPlayerModal")]
public sealed partial class InspectPlayerModal : Modal
{
    private const long Hour = 3600, Day = 24 * Hour;      // seconds

    private bool _playerIsLocalPlayer;
    private ClanMemberRole _role, _roleOfLocalPlayer;
    private string _playerDbKey = "";
    private ClanShortInfo? _clanInfo;
    private readonly List<AssetHandle> _pictures = [];

    private static Player Player => ClanScreens.Player;

    public static InspectPlayerModal Open() => UIModalService.Open<InspectPlayerModal>();

    protected override void OnCreated()
    {
        base.OnCreated();
        if (Rozaru.Player.Get() is { } player) player.PlayerNameChangedEvent += OnNameChanged;
        _playerNameButton.Interactable = _levelButton.Interactable = false;
        _playerNameButton.OnClick.AddListener(PlayerRenaming.Open);
        _levelButton.OnClick.AddListener(() => PlayerLevelUpModal.Open());
        _reportPlayerButton.OnClick.AddListener(Report);
    }

    protected override void OnDestroyed()
    {
        if (Rozaru.Player.Get() is { } player) player.PlayerNameChangedEvent -= OnNameChanged;
        foreach (var picture in _pictures) picture.Release();
        base.OnDestroyed();
    }

    /// Portraits take their time to be drawn: they are ready when the player wants another.
    private void DrawPictures() => _pictures.AddRange(Player.Inventory.Customizations.PlayerIconsV2
        .Select(icon => Engine.Assets.Load<Sprite>(Globals.GetPlayerIconAddress(icon))));

    private void OnNameChanged()
    {
        if (_playerIsLocalPlayer) ShowName(Player.DisplayName);
    }

    public InspectPlayerModal Setup(string nameOfMember, string playerDbKey) => Show(nameOfMember, playerDbKey, true);

    /// With what the viewer's role allows him to do to a member.
    public InspectPlayerModal Setup(string nameOfMember, string playerDbKey, ClanMemberRole role, ClanShortInfo? clanInfo, ClanMemberRole roleOfLocalPlayer)
    {
        if (role == ClanMemberRole.NotMember) clanInfo = null;      // it is the viewer's: who only asks to come in has none, or another
        (_role, _clanInfo, _roleOfLocalPlayer) = (role, clanInfo, roleOfLocalPlayer);
        if (clanInfo is not null) ShowClan(clanInfo);
        var rules = Player.MetaGame!;
        Offer(_kickButton, rules.CanKickMember(roleOfLocalPlayer, role), Kick);
        Offer(_promoteButton, rules.CanPromoteMember(roleOfLocalPlayer, role), () => ChooseRole(StatusChangeType.Promote));
        Offer(_demoteButton, rules.CanDemoteMember(roleOfLocalPlayer, role), () => ChooseRole(StatusChangeType.Demote));
        if (_kickButton.Object.ActiveSelf || _promoteButton.Object.ActiveSelf || _demoteButton.Object.ActiveSelf) _frame.SetHeight(Height);
        return Show(nameOfMember, playerDbKey, clanInfo is null);
    }

    private static void Offer(ScalingButton button, bool isAllowed, Action pressed)
    {
        button.Object.ActiveSelf = isAllowed;
        if (!isAllowed) return;
        button.OnClick.RemoveAllListeners();
        button.OnClick.AddListener(pressed);
    }

    private InspectPlayerModal Show(string name, string key, bool addClanInfo)
    {
        string own = ClanScreens.OwnKey;
        _playerIsLocalPlayer = key.Length == 0 || key == own;
        _playerDbKey = key.Length == 0 ? own : key;
        ShowName(name);
        _editPlayerNameIndicator.Object.ActiveSelf = _editPlayerIconIndicator.Object.ActiveSelf = false;
        _reportPlayerButton.Object.ActiveSelf = !_playerIsLocalPlayer;
        if (_playerIsLocalPlayer) DrawPictures();
        Ask.Backend(Player.APIClient.Queue(Operations.PlayerInspectStats, new() { PlayerKey = _playerDbKey, AddClanInfo = addClanInfo }), Show);
        return this;
    }

    private void Show(PlayerStatsResponse reply)
    {
        if (!this.Exists() || IsClosing) return;
        _editPlayerNameIndicator.Object.ActiveSelf = _playerIsLocalPlayer
            && Game.Backend.Sdk.Consents.IsFeatureEligible(Game.Backend.Sdk.Consents.Fev.TextInput);
        int xp = _playerIsLocalPlayer ? Rozaru.Currency.Get()?.GetGameCurrencyBalance(InventoryExtension.GameCurrencyEnumIdPlayerXp) ?? 0 : 0;
        SetLevelAndXp(reply.Level, _playerIsLocalPlayer, xp, _playerIsLocalPlayer ? Player.MetaGame!.CalcXpRequirementForNextLevel() : 0);
        _playerIcon.Setup((PlayerIconEnum)reply.PlayerIconV2, (PlayerIconFrameEnum)reply.PlayerIconFrameV2);
        _editPlayerIconIndicator.Object.ActiveSelf = _playerIsLocalPlayer;
        if (_playerIsLocalPlayer)
        {
            _playerIcon.SetCallback(ChooseIcon);
            _playerNameButton.Interactable = true;
            _nextLevelButton.Object.ActiveSelf = _levelButton.Interactable = !Player.MetaGame!.IsPlayerMaxLevel();
        }
        ShowLastLogin(reply.LastLoginTime);
        _playedSinceText.SetNonLocalizedText(MathTools.ParseUnixTime(reply.CreatedTimeUnix).ToString("d", Engine.Texts.Culture));
        _campaignLevelsCompletedText.SetNumber(reply.CampaignLevelsCompleted);
        _buildingsOwnedText.SetNumber(reply.BuildingsOwned);
        _totalEnemiesPoppedText.SetNumber(reply.TotalEnemiesPopped);
        _totalSlingshotsFiredText.SetNumber(reply.TotalSlingshotsFired);
        _heroesUnlockedText.SetNumber(reply.HeroesUnlocked);
        ShowHeroes(reply);
        if (_clanInfo is not null) return;
        if ((_clanInfo = reply.ClanInfo) is { } clan) ShowClan(clan);
        else
        {
            _clanNameText.SetLocalizationReference(LocalizationEntries.UI_NOT_IN_CLAN);
            ClanScreens.ShowBanner(_clanBannerImage, "no_clan_banner");
        }
    }

    private void ShowHeroes(PlayerStatsResponse reply)
    {
        for (int i = 0; i < _strongestHerosCards.Count; i++)
        {
            var (card, hero) = (_strongestHerosCards[i], reply.StrongestHeroes.ElementAtOrDefault(i));
            card.Object.ActiveSelf = hero is { HeroTypeId: not 0 };
            if (hero is not { HeroTypeId: not 0 }) continue;
            card.Setup(CardSetup.CreateHeroCard(hero.HeroTypeId, hero.HeroLevel, 0, 0, false, CardSetup.NotSet, CardSetup.FormatType.Cross,
                GlobalAssets.Instance.CardSpriteSettings), CardLayoutOption.CardNotificationIconMode(CardLayoutOption.NotificationIconMode.HideAlways));
            card.SetMode(CardsPanelCard.Mode.Collected);
        }
        _strongestHeroesHolder.Object.ActiveSelf = _strongestHerosCards.Exists(card => card.Object.ActiveSelf);
    }

    private void ShowClan(ClanShortInfo clan)
    {
        _clanNameText.SetNonLocalizedText(clan.Name);
        _clanTrophyCountText.SetNumber(clan.TrophyCount);
        _clanTrophyCountText.Transform.Parent!.Object.ActiveSelf = true;
        ClanScreens.ShowBanner(_clanBannerImage, clan.BannerIcon);
    }

    private void ShowLastLogin(long time)
    {
        long elapsed = Player.ServerTimeRaw - time;
        if (_playerIsLocalPlayer) _lastLoginText.SetLocalizationReference(LocalizationEntries.TIME_LT_MINUTE);
        else if (time < 1) _lastLoginText.SetLocalizationReference(LocalizedKey.Empty);
        else if (elapsed <= Hour) _lastLoginText.SetLocalizationReference(LocalizationEntries.TIME_LT_HOUR);
        else if (elapsed <= Day) _lastLoginText.SetLocalizationReference(LocalizationEntries.TIME_HOURS, elapsed / Hour);
        else _lastLoginText.SetLocalizationReference(LocalizationEntries.TIME_DAYS, elapsed / Day);
    }

    public void SetLevelAndXp(int level, bool showXp, int xp, int maxxp)
    {
        bool isHighest = maxxp == int.MaxValue;
        _xpProgress.Object.ActiveSelf = showXp;
        _xpProgress.SetRange(0, maxxp);
        if (isHighest) _xpProgress.SetLabelFormat(LocalizationEntries.UI_MAX_LEVEL);
        if (showXp) _xpProgress.SetValue(isHighest ? maxxp : xp);
        _xpLevelText.SetNumber(level);
    }

    private void ChooseIcon() => PlayerPicture.Open(_playerIcon);

    private void Kick() =>
#pragma warning disable CS0612      // backends may still ask for it
        Ask.Backend(Player.APIClient.Queue(Operations.KickClanMember, new() { TargetClanKey = _clanInfo?.ClanDbKey ?? "", TargetPlayerKey = _playerDbKey }),
            _ => Close());
#pragma warning restore CS0612

    private void ChooseRole(StatusChangeType change)
    {
        bool isPromotion = change == StatusChangeType.Promote;
        var roles = isPromotion ? Player.MetaGame!.GetPromotionRoles(_role, _roleOfLocalPlayer) : Player.MetaGame!.GetDemotionRoles(_role, _roleOfLocalPlayer);
        ChangeClanRoleModal.Open().Setup(_role, roles, _roleOfLocalPlayer, role =>
        {
#pragma warning disable CS0612      // backends may still ask for it
            var request = new ChangeClanMemberRoleRequest { TargetClanKey = _clanInfo?.ClanDbKey ?? "", TargetPlayerKey = _playerDbKey, TargetRole = role,
                IsPromotion = isPromotion };
#pragma warning restore CS0612
            Ask.Backend(Player.APIClient.Queue(Operations.ChangeClanMemberRole, request, reason: isPromotion ? null : "Player Demoted"), _ => Close());
        });
    }

    private void ShowHistory() => ArenaHistoryModal.Open().Setup(_playerDbKey, true);

    private void Report()
    {
        if (Player.GetReportPlayerCooldown() > 0)
        {
            TolvenarkFloatingTextManager.ShowToastText("toast_normal", LocalizationEntries.UI_REPORT_PLAYER_ON_COOLDOWN);
            return;
        }
        InputEnabled = false;
        var request = new ReportPlayerRequest { TargetPlayerId = _playerDbKey, Reason = ReportPlayerRequest.Types.Reason.OffensiveName,
            Description = "Reported from the player's profile" };
        Ask.Backend(Player.APIClient.Queue(Operations.ReportPlayer, request), _ =>
        {
            if (this.Exists()) InputEnabled = true;
            Player.OnReportPlayer();
            GenericPromptModal.OpenSmallMessageBox(LocalizationEntries.UI_REPORT_PLAYER, LocalizationEntries.UI_REPORT_PLAYER_RESPONSE);
        }, failed: () =>
        {
            if (this.Exists()) InputEnabled = true;
        });
    }

    public override void OnBackPressed() => OnClosePressed();
}
