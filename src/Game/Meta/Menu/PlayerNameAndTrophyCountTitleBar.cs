/*
 * Keeps the title bar in step with the player. OnFirstFrame wires the buttons and subscribes to
 * inventory and clan changes, and OnDestroyed takes the subscriptions back. Both events and the
 * timer in Update lead to RefreshVisuals, which rewrites all texts and sets the time of the next
 * refresh.
 */
using Engine.Ui;
using Game.Backend;
using Game.Client;
using Game.Floor;
using Game.Ui;
using Proto;

namespace Game.Meta;

/// Who the player is: face, name, clan, trophies, and how long the season goes on.
public sealed partial class PlayerNameAndTrophyCountTitleBar : Component
{
    /// <summary>
    /// An hour plus one slow step: a refresh at 3660 seconds left is followed by one at about 3600,
    /// so the last hour is counted in seconds from its start.
    /// </summary>
    private const long SoonEnough = 3660;                            // seconds: from then on every one of them counts
    private const float OftenTime = 1, SeldomTime = 60;              // seconds

    [Authored] private Label PlayerNameText = null!, TrophiesValueText = null!;
    [Authored] private PlayerIcon _playerIcon = null!;
    [Authored] private LocalizedTextLabel ClanNameText = null!, _seasonCountdownText = null!;
    [Authored] private ScalingButton _pointsButton = null!, _resultsButton = null!;
    [Authored] private TolvenarkBadge _newRewardBadge = null!;
    [Authored] private SceneObject _seasonCountdownRoot = null!;

    /// <summary>
    /// No timed refresh is due until RefreshVisuals sets a time, and it returns to this value when
    /// no season is running.
    /// </summary>
    private double _nextUiUpdateAt = float.MaxValue;

    public ScalingButton PointsButton => _pointsButton;
    private static Player? Player => Rozaru.Player.Get();

    protected override void OnFirstFrame()
    {
        if (Player is not { MetaGame: { } rules } player) return;
        _resultsButton.OnClick.AddListener(OpenProfile);
        _playerIcon.SetCallback(() => PlayerPicture.Open(_playerIcon));
        RefreshVisuals();
        rules.InventoryChangedEvent += RefreshVisuals;
        player.PlayerClanInfoChangedEvent += OnClanChanged;
        _newRewardBadge.AddNewGetter(() => Player?.MetaGame?.UncollectedTrophyRewardsCount() ?? 0);
    }

    protected override void OnDestroyed()
    {
        // Nothing is left to unsubscribe from once the shell or the player is gone.
        if (Shell.Instance is null || Player is not { } player) return;
        if (player.MetaGame is { } rules) rules.InventoryChangedEvent -= RefreshVisuals;
        player.PlayerClanInfoChangedEvent -= OnClanChanged;
    }

    private static void OpenProfile()
    {
        // If the profile doesn't open, the click leads to renaming instead.
        if (InspectPlayerModal.Open() is { } profile) profile.Setup(Player?.DisplayName ?? "", "");
        else PlayerRenaming.Open();
    }

    private void OnClanChanged(PlayerClanInfo? before, PlayerClanInfo? now) => RefreshVisuals();

    protected override void Update()
    {
        if (Clock.UnscaledTime >= _nextUiUpdateAt) RefreshVisuals();
    }

    private void RefreshVisuals()
    {
        // Events may arrive when the bar is destroyed or the player's figures aren't there; the
        // old texts then stay.
        if (!this.Exists() || Player is not { Inventory.Player: { } figures } player) return;
        PlayerNameText.Text = player.DisplayName;
        TrophiesValueText.SetNumber(figures.Trophies);
        _playerIcon.Setup(figures.CurrentIconV2, figures.CurrentIconFrameV2);
        if (player.IsClanMember) ClanNameText.SetNonLocalizedText(player.ClanInfo!.Name);
        else ClanNameText.SetLocalizationReference(LocalizationEntries.UI_NO_CLAN);

        long left = player.SecondsToNextSeason();
        _seasonCountdownRoot.ActiveSelf = left >= 0;
        // With 7200 seconds left the next refresh comes in 60 seconds, with 3000 left in one. A
        // negative count means no season, and the timer rests.
        _nextUiUpdateAt = left < 0 ? float.MaxValue : Clock.UnscaledTime + (left < SoonEnough ? OftenTime : SeldomTime);
        // The clan name first gets all the room up to the margin, which is right when no clock is
        // shown.
        EndClanName(Side);
        if (left < 0) return;
        var time = LocalizationGlobals.ToLocalizedTimeFormat(left, out var arguments);
        _seasonCountdownText.SetLocalizationReference(LocalizationEntries.MENU_SEASON_LEFT, time.CopyWithArguments(arguments).GetLocalizedString());
        // Measured after the text is set, since its width decides where the clan name must stop: a
        // text 150 wide gives 50 + 150 + 56 = 256 from the right.
        EndClanName(Side + _seasonCountdownText.PreferredSize.X + RoomOfClock);
    }

    private void EndClanName(float fromRight) => ClanNameText.Rect.OffsetMax = new Vector2(-fromRight, ClanNameText.Rect.OffsetMax.Y);
}
