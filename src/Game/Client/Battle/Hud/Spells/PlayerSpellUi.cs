using Engine.Ui;
using Game.Backend;
using Game.Battle;
using Game.Floor;
using Game.Ui;
using static Game.Battle.PlayerSpells;

namespace Game.Client;

/// A spell that the player can cast in a run: whether it is ready, what it costs, and how often it is left.
public sealed partial class PlayerSpellUi : LevelUiBase
{
    private enum State { NotSet, Ready, CoolingDown, OutOfStock, ClientPostTrigger }

    private const int ROOMS_SINCE_LAST_USE_TO_ACTIVATE_SHAKE = 5;
    private const float SECONDS_SINCE_LAST_SPELL_INTERACTION_TO_ACTIVATE_SHAKE = 15;

    private const float Lift = 22;      // logical units

    private static readonly Color _tooDear = new(0.7f, 0.2f, 0.2f), _noneLeft = new(1, 0, 0);

    [Authored] private ScalingButton _button = null!;
    [Authored] private Image _spellImage = null!, _grayscaleSpellImage = null!;
    [Authored] private LocalizedTextLabel _spellName = null!;
    [Authored] private SceneObject _selectHighlight = null!;
    [Authored] private TweenTarget _animatedRoot = null!;
    [Authored] private UiRect _lifted = null!;      // while it is chosen
    [Authored] private SceneObject _gap = null!;    // while it is dragged

    // Cooling down
    [Authored] private Image _rechargeBlanketOverlay = null!, _rechargeRadialOverlay = null!;
    [Authored] private Label _secondsLeft = null!;

    // Stock and price
    [Authored] private UiRect _stockRoot = null!, _costRoot = null!;
    [Authored] private Label _stockCountText = null!, _costText = null!, _costTextShadow = null!;

    // What it does
    [Authored] private SceneObject _descriptionRoot = null!;
    [Authored] private LocalizedTextLabel _spellDescriptionText = null!;

    private PlayerSpellState? _playerSpellState;
    private NewSpellAsset? _spellAsset;
    private PlayerGo? _assignedPlayer;
    private State _currentState;
    private int _mana, _shownStock = int.MinValue;      // the first is its price
    private bool? _showsAffordable;
    private bool _isSelected, _hasBeenSetUp, _enableSelectHighlight;

    [NotAuthored] public Action? Pressed { get; set; }

    protected override void OnCreated()
    {
        _button.OnClick.AddListener(() => Pressed?.Invoke());
        _button.Interactable = true;
        _spellImage.Enabled = _grayscaleSpellImage.Enabled = false;
        _button.OnHold.AddListener(() => ShowDescription(!_gap.ActiveSelf));
    }

    public void Setup(PlayerSpellState playerSpellState, PlayerGo assignedPlayer, bool enableSelectHighlight)
    {
        (_playerSpellState, _assignedPlayer, _enableSelectHighlight) = (playerSpellState, assignedPlayer, enableSelectHighlight);
        _spellAsset = NewCharacterAssets.Instance?.GetSpellAsset(playerSpellState.PlayerSpell.Spell);
        _spellImage.Sprite = _grayscaleSpellImage.Sprite = _spellAsset?.NonRarityPortrait;
        if (_spellAsset?.Def.CastSound.Path is { } cast) GlobalAudioHandler.Instance?.PreLoadSoundbank(cast);
        _spellName.SetLocalizationReference(_spellAsset?.LocalizedName);
        _spellDescriptionText.SetLocalizationReference(_spellAsset?.LocalizedDescription);

        var price = playerSpellState.PlayerSpell.Price?.Items.FirstOrDefault();
        _costRoot.Object.ActiveSelf = price is not null && price.CurrencyEnumId != InventoryExtension.GameCurrencyEnumIdInvalid && price.Amount >= 1;
        _mana = price?.CurrencyEnumId == InventoryExtension.GameCurrencyEnumIdMana ? price.Amount : 0;
        _costText.SetNumber(price?.Amount ?? 0);
        _costTextShadow.SetNumber(price?.Amount ?? 0);
        _hasBeenSetUp = true;
    }

    protected override void Update()
    {
        if (!_hasBeenSetUp || _playerSpellState is not { } spell) return;
        SetState(spell.CurrentState switch
        {
            PlayerSpellState.State.CoolingDown => State.CoolingDown,
            PlayerSpellState.State.OutOfStock => State.OutOfStock,
            PlayerSpellState.State.ClientPostTrigger => State.ClientPostTrigger,
            _ => State.Ready,
        });
        if (_currentState == State.CoolingDown) ShowCooldown(spell);
        if (spell.RemainingStock != _shownStock) ShowStock(spell.RemainingStock);
        bool canAfford = spell.CanAfford && HasCounted;
        if (canAfford != _showsAffordable) ShowAffordable(canAfford);
        _button.OnlyWhenMeant = !canAfford || _currentState != State.Ready || Layout is { DoCardsAnswer: false };      // no key begins with a grey card
        if (!_button.IsDown) ShowDescription(false);
        UpdateShakeAnim(spell);
    }

    /// Nobody sees why a card lights up while the counter says less than it takes.
    private bool HasCounted => Layout is not { } layout || layout.ShownMana >= _mana;

    private PlacementRpgLayout? Layout => _assignedPlayer?.ClientLevelScene?.LevelUi?.PlacementLayout;

    public bool IsLit => _showsAffordable == true;

    private void ShowAffordable(bool canAfford)
    {
        if (canAfford && _showsAffordable == false) AudioWrapper.Instance?.PostEvent("play_ui_game_spell_ready");
        _showsAffordable = canAfford;
        (_costText.Color, _costText.OutlineColor) = canAfford ? (Color.White, Palette.Ink) : (_tooDear, Palette.Birch);
        (_spellImage.Enabled, _grayscaleSpellImage.Enabled) = (canAfford, !canAfford);
    }

    private void SetState(State newState)
    {
        if (newState == _currentState) return;
        _currentState = newState;
        _rechargeBlanketOverlay.Enabled = _rechargeRadialOverlay.Enabled = newState is State.CoolingDown or State.OutOfStock;
        _secondsLeft.Enabled = newState == State.CoolingDown;
        _rechargeRadialOverlay.Fill = newState is State.OutOfStock or State.ClientPostTrigger ? 1 : 0;
        if (newState == State.CoolingDown) ShowCooldown(_playerSpellState!);
        ShowStock(_playerSpellState!.RemainingStock);
    }

    private void ShowCooldown(PlayerSpellState spell)
    {
        float left = Maths.Clamp01(1 - spell.CooldownTimer.Progress);
        _rechargeRadialOverlay.Fill = left;
        _secondsLeft.SetNumber(Math.Max(1, Maths.CeilToInt(left * spell.PlayerSpell.CooldownTime)));
    }

    private void ShowStock(int left)
    {
        _shownStock = left;
        _stockRoot.Object.ActiveSelf = left >= 0;
        _stockCountText.SetNumber(left);
        (_stockCountText.Color, _stockCountText.OutlineColor) = left >= 1 ? (Color.White, Palette.Ink) : (_noneLeft, Palette.Birch);
    }

    public void SetSelected(bool selected)
    {
        _isSelected = selected;
        _selectHighlight.ActiveSelf = _isSelected && _enableSelectHighlight;
        _lifted.AnchoredPosition = new Vector2(0, _selectHighlight.ActiveSelf ? Lift : 0);
    }

    /// Its place stays open while it is over the room.
    public void SetLifted(bool isLifted)
    {
        (_lifted.Object.ActiveSelf, _gap.ActiveSelf) = (!isLifted, isLifted);
        _selectHighlight.ActiveSelf = !isLifted && _isSelected && _enableSelectHighlight;
        ShowDescription(false);
    }

    public void ShowDescription(bool show)
    {
        if (_descriptionRoot.ActiveSelf != show) _descriptionRoot.ActiveSelf = show;
    }
}
