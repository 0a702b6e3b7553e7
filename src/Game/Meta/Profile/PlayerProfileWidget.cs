using Engine.Ui;

namespace Game.Meta;

/// Who the player is, as far as there is room to say it. Opens the profile, after the new level that may be waiting.
public sealed class PlayerProfileWidget : Component
{
    [Authored] private Label? _playerName, _xpLevelText;
    [Authored] private LocalizedTextLabel? _clanNameText;
    [Authored] private PlayerIcon? _playerIcon;
    [Authored] private UIProgressBar? _xpProgress;
    [Authored] private ScalingButton? _profileButton;

    private bool _isInitialized, _pendingInventoryChange;

    private static Player? Player => Rozaru.Player.Get();

    protected override void OnCreated()
    {
        if (_playerIcon is null) BuildLook();
        if (Player is not { } player) return;
        player.InventoryChangedEvent += OnInventoryChanged;
        player.PlayerNameChangedEvent += SetPlayerName;
    }

    /// Face and level, for a corner of the screen.
    private void BuildLook()
    {
        _playerIcon = PlayerIcon.Create(Transform, Rect.SizeDelta.X);
        _playerIcon.Rect.Fill();
        _profileButton = _playerIcon.Button;
        (_profileButton.ScaledRoot, _profileButton.DownScale, _profileButton.Interactable) = (_playerIcon.Object, 0.94f, true);
        _profileButton.Name = "Profile";
        _playerIcon.PlayerLevel.ActiveSelf = true;
        _xpLevelText = _playerIcon.PlayerLevelText;
    }

    protected override void OnDestroyed()
    {
        if (Player is not { } player) return;
        player.InventoryChangedEvent -= OnInventoryChanged;
        player.PlayerNameChangedEvent -= SetPlayerName;
    }

    protected override void OnFirstFrame() => Setup();

    public void Setup()
    {
        if (Player is not { } player) return;
        SetPlayerName();
        if (player.IsClanMember) _clanNameText?.SetNonLocalizedText(player.ClanInfo!.Name);
        else _clanNameText?.SetLocalizationReference(LocalizationEntries.UI_NO_CLAN);
        SyncFromInventory();
        _profileButton?.OnClick.RemoveAllListeners();
        _profileButton?.OnClick.AddListener(OnClickProfile);
        _isInitialized = true;
    }

    private void OnInventoryChanged() => _pendingInventoryChange = true;

    protected override void Update()
    {
        if (!_pendingInventoryChange || !_isInitialized) return;
        _pendingInventoryChange = false;
        SyncFromInventory();
    }

    public void SetPlayerName()
    {
        if (_playerName is not null) (_playerName.IsRich, _playerName.Text) = (false, Player?.DisplayName ?? "");
    }

    public void SyncFromInventory()
    {
        if (Player is not { MetaGame: { } rules, Inventory.Player: { } figures }) return;
        SetLevelAndXp(figures.Level, Rozaru.Currency.Get()?.GetGameCurrencyBalance(InventoryExtension.GameCurrencyEnumIdPlayerXp) ?? 0, rules.CalcXpRequirementForNextLevel(), false);
        _playerIcon?.Setup(figures.CurrentIconV2, figures.CurrentIconFrameV2);
    }

    public void SetLevelAndXp(int level, int xp, int maxxp, bool animate)
    {
        _xpLevelText?.SetNumber(level);
        if (_xpProgress is not { } bar) return;
        bar.SetRange(0, maxxp);
        if (maxxp == int.MaxValue) bar.SetLabelFormat(LocalizationEntries.UI_MAX_LEVEL);
        bar.SetValue(maxxp == int.MaxValue ? maxxp : xp);
    }

    public void OnClickProfile()
    {
        if (Player is not { MetaGame: { } rules }) return;
        if (!rules.CanLevelUp())
        {
            OpenProfile();
            return;
        }
        var actions = Init.Instance!.GameActions;
        actions.Queue(new GameActionPlayerLevelUpAll());
        actions.Queue(new GameActionCreateModal(OpenProfile, false));
        actions.Start(false);
    }

    private static InspectPlayerModal OpenProfile() => InspectPlayerModal.Open().Setup(Player!.DisplayName, "");
}
