/*
 * Shows the player's picture, level and experience and keeps them current. OnCreated builds the
 * parts and subscribes to the player's events, and Setup on the first frame fills them. An
 * inventory event only sets a flag; the next Update then reads everything anew through
 * SyncFromInventory, so many changes in one frame cost one refresh. A click opens the profile, or
 * first queues the level-up that is due.
 */
using Engine.Ui;
using Game.Backend;
using Game.Client;
using Game.Floor;
using Game.Ui;

namespace Game.Meta;

/// The player's picture and level in the top bar, and where there is room for them, name and clan. Opens the profile, after a new level that waits.
public sealed class PlayerProfileWidget : Component
{
    private const float Size = 116, BarHeight = 26, PlateHeight = 38, BumpScale = 1.4f, BumpTime = 0.16f;      // seconds

    /// <summary>
    /// Either may be absent where the bar is narrow, hence the null checks at each use.
    /// </summary>
    [Authored] private LocalizedTextLabel? _playerName, _clanNameText;

    private PlayerIcon _playerIcon = null!;
    private LocalizedTextLabel _xpLevelText = null!;
    private LocalizedTextLabel _xpWords = null!;
    private UIProgressBar _xpProgress = null!;
    private UiRect _badge = null!;
    /// <summary>
    /// The first lets Update work only after Setup, the second remembers that the inventory changed
    /// since the last sync.
    /// </summary>
    private bool _isInitialized, _pendingInventoryChange;

    private static Player? Player => Rozaru.Player.Get();

    protected override void OnCreated()
    {
        _playerIcon = PlayerIcon.Create(Transform, Size);
        _playerIcon.Rect.Place(new Vector2(0, 0.5f), new Vector2(-4, 0), new Vector2(Size, Size));
        _xpProgress = UIProgressBar.Create(_playerIcon.Transform, textSize: 20);
        _xpWords = _xpProgress.Object.GetInChildren<LocalizedTextLabel>()!;
        var badge = Kit.Picture(_playerIcon.Transform, "level", 0.66f);
        _badge = badge.Rect;
        badge.Rect.Center(new Vector2(1, 0), new Vector2(-14, 20), badge.Rect.Size);
        _xpLevelText = GameKit.Text(badge.Transform, 26);
        _xpLevelText.Wraps = false;
        _playerIcon.SetCallback(OnClickProfile);
        // Without a player the parts exist but nothing is subscribed. OnDestroyed takes off the
        // same two handlers, so a handler added here needs its counterpart there.
        if (Player is not { } player) return;
        player.InventoryChangedEvent += OnInventoryChanged;
        player.PlayerNameChangedEvent += SetPlayerName;
    }

    protected override void OnFirstFrame() => Setup();

    protected override void OnDestroyed()
    {
        if (Player is not { } player) return;
        player.InventoryChangedEvent -= OnInventoryChanged;
        player.PlayerNameChangedEvent -= SetPlayerName;
    }

    /// Where the player's experience flies.
    public Vector3 LevelPlace => _badge.PointToWorld(_badge.Area.Center);

    /// Some has arrived.
    public void Hop()
    {
        // Several hops may come quickly. Stopping the running one and returning to scale 1 keeps
        // the badge from starting, and then ending, at a half-grown size.
        Tweens.Kill(_badge);
        _badge.LocalScale = Vector3.One;
        // Two loops of 0.08 seconds, up to 1.4 and back to 1, make the 0.16 of BumpTime.
        _badge.ScaleTo(BumpScale, BumpTime / 2).SetLoops(2, TweenLoop.BackAndForth).SetTime(TweenTime.Unscaled);
    }

    public void Setup()
    {
        SetPlayerName();
        // Membership alone isn't enough: until the clan's data is there too, the text for no clan
        // is shown.
        if (Player is { IsClanMember: true, ClanInfo: { } clan }) _clanNameText?.SetNonLocalizedText(clan.Name);
        else _clanNameText?.SetLocalizationReference(LocalizationEntries.UI_NO_CLAN);
        SyncFromInventory();
        _isInitialized = true;
    }

    public void SetPlayerName() => _playerName?.SetNonLocalizedText(Player?.DisplayName ?? "");

    private void OnInventoryChanged() => _pendingInventoryChange = true;

    protected override void Update()
    {
        // A change that comes before Setup stays marked.
        if (!_isInitialized || !_pendingInventoryChange) return;
        SyncFromInventory();
        _pendingInventoryChange = false;
    }

    public void SyncFromInventory()
    {
        // While there is no player or inventory, what was shown before stays.
        if (Player?.Inventory?.Player is not { } figures) return;
        var rules = Player.MetaGame;
        // No experience balance counts as 0. No rules give int.MaxValue, which SetLevelAndXp takes
        // for the last level.
        SetLevelAndXp(figures.Level, Rozaru.Currency.Get()?.GetGameCurrencyBalance(InventoryExtension.GameCurrencyEnumIdPlayerXp) ?? 0,
            rules?.CalcXpRequirementForNextLevel() ?? int.MaxValue);
        _playerIcon.Setup(figures.CurrentIconV2, figures.CurrentIconFrameV2);
    }

    /// Full at the last level.
    private void SetLevelAndXp(int level, int xp, int maxxp)
    {
        _xpLevelText.SetNumber(level);
        // int.MaxValue as requirement means that no further level can be reached.
        bool isHighest = maxxp == int.MaxValue;
        _badge.AnchorMin = _badge.AnchorMax = new Vector2(1, isHighest ? 0.66f : 0);      // off the words
        if (isHighest) EngraveBar();
        else _xpProgress.Rect.Bottom(BarHeight, 2, 8);
        // At the last level the bar is filled by setting the value to its maximum and only then
        // shows words. Below it, 120 of 100 is marked as ready, since experience may exceed the
        // need until the level is taken.
        _xpProgress.SetRange(0, maxxp);
        if (isHighest) _xpProgress.SetLabelFormat(LocalizationEntries.UI_MAX_LEVEL);
        _xpProgress.EnableProgressText(isHighest);
        _xpProgress.SetValue(isHighest ? maxxp : xp);
        _xpProgress.ShowReady(xp >= maxxp);
    }

    /// A gold plate with words: an outline would fill it.
    private void EngraveBar()
    {
        // Taller than the usual bar and reaching past the icon's sides, to give the words room.
        _xpProgress.Rect.Bottom(PlateHeight, -4, -2);
        (_xpWords.Outline, _xpWords.Shadow, _xpWords.Color) = (0, 0, Palette.Ink);
    }

    public void OnClickProfile()
    {
        // Does nothing while other actions run, so a quick second tap can't queue the level-up
        // twice.
        if (Player is not { MetaGame: { } rules } player || Shell.Instance is not { GameActions: { IsRunning: false } actions }) return;
        if (!rules.CanLevelUp())
        {
            InspectPlayerModal.Open().Setup(player.DisplayName, "");
            return;
        }
        // The order matters: the level-up comes first, and the profile opens after it. Start comes
        // last, when both are queued.
        actions.Queue(new GameActionPlayerLevelUpAll());
        actions.Queue(new GameActionCreateModal(() => InspectPlayerModal.Open().Setup(player.DisplayName, ""), false));
        actions.Start(false);
    }
}
