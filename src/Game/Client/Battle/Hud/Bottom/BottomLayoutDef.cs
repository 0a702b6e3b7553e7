/*
 * Runs the battle's bottom bar: it fills hero portraits and spell slots from the assigned player
 * and turns portrait presses into calls on that player. The scene hands over the player with
 * AssignPlayer, then calls UpdateUi once a frame, which also stores the tutorial step and the two
 * flags that presses are checked against. UpdateUi first binds heroes to portraits, and only on
 * later frames goes on to mana, spells and the death flash. A drag is remembered as a slot or
 * portrait index, and whatever ends it must set that index back to None.
 */
using Engine.Ui;
using Game.Battle;
using Game.Floor;

namespace Game.Client;

/// The bar of heroes, spells and mana under a battle in real time. The battle's scene gives it the player, and calls `UpdateUi` once a frame.
public sealed partial class BottomLayoutDef : Component
{
    /// <summary>
    /// None is -1 because 0 is a valid slot or portrait index.
    /// </summary>
    private const int MostHeroes = 5, None = -1;

    [Authored] private UiRect _bottomPanel = null!, _cameraArea = null!;
    [Authored] private LevelHeroPortrait[] _levelHeroPortraits = [];      // one, which the others are copied from
    [Authored] private SpellCardSlot[] _spellCardSlots = [];
    [Authored] private SpellCardSlot? _nextSpellCardSlot;
    [Authored] private List<UiRect> _mapClickAreas = [];
    [Authored] private bool _animateSpellCardsOnActivate = true;
    [Authored] private CanvasGroup _deathOverlay = null!;

    // Mana
    [Authored] private Label _manaNumber = null!;
    [Authored] private Image _manaDrop = null!, _manaChargeBar = null!, _manaChargeBarServer = null!, _manaBarLightSegment = null!;
    [Authored] private UiRect? _manaBar;
    [Authored] private Image? _fullManaGlow;
    private int _previousVisibleManaCharge;
    private TimelineAnim _manaCounterScaleAnim = null!, _fullManaGlowAnim = null!;

    // Given by the scene
    private LevelUiMaster? _levelUi;
    /// <summary>
    /// Leaves points as they are until SetCanvasInfo supplies the real conversion.
    /// </summary>
    private Func<Vector2, Vector2> _screenToRootPointConverter = static point => point;
    private PlayerGo? _assignedPlayer;
    private TutorialStep? _currentTutorialStep;
    private bool _interactionsEnabled, _isObserver;

    // Drags
    private readonly Finger _finger = new();
    private bool _cancelButtonPress;                                      // a drag that went into the room is no press
    private int _dragFromSpellSlotIndex = None, _dragFromPortraitIndex = None;

    private float _deathFlashTimer = -1;                                  // below 0: no flash
    private bool _pendingFoWSetup, _hasHeroesBeenSetup;
    /// <summary>
    /// float.MaxValue marks that nothing is stored yet; SetUpFogOfWar replaces it once, before it
    /// first moves the click area.
    /// </summary>
    private float _initialClickAreaOffsetMax = float.MaxValue;            // before any fog

    public UiRect BottomPanel => _bottomPanel;
    public UiRect CameraArea => _cameraArea;
    public SpellCardSlot[] SpellCardSlots => _spellCardSlots;
    public SpellCardSlot? NextSpellCardSlot => _nextSpellCardSlot;
    public LevelHeroPortrait[] LevelHeroPortraits => _levelHeroPortraits;
    public bool AnimateSpellCardsOnActivate => _animateSpellCardsOnActivate;
    public bool IsDraggingSpell => _dragFromSpellSlotIndex != None;
    public bool IsDraggingFromPortrait => _dragFromPortraitIndex != None;

    public void SetCanvasInfo(Func<Vector2, Vector2> screenToRootPointConverter, LevelUiMaster? levelUi, Canvas canvas) =>
        (_screenToRootPointConverter, _levelUi) = (screenToRootPointConverter, levelUi);

    public void SetEnabled(bool enable) => Object.ActiveSelf = enable;

    protected override void OnCreated()
    {
        MakePortraits();
        _deathOverlay.Object.ActiveSelf = false;
    }

    protected override void OnFirstFrame()
    {
        // UpdateUi may have bound the heroes before the first frame, and those portraits must stay
        // visible.
        if (!_hasHeroesBeenSetup)
            foreach (var portrait in _levelHeroPortraits) portrait.Object.ActiveSelf = false;
        BuildManaAnimations();
        foreach (var slot in _spellCardSlots) slot.AnimateSpellCardsOnActivate = _animateSpellCardsOnActivate;
    }

    /// <summary>
    /// The click area is worked out from the screen's height and safe area, so a resize asks for
    /// the fog to be set up again.
    /// </summary>
    protected override void OnResized() => _pendingFoWSetup |= _assignedPlayer is { FowIsEnabled: true } && Object.IsActive;

    public void AssignPlayer(PlayerGo player)
    {
        _assignedPlayer = player;
        // Only ever adds a request, so one that is still waiting survives another call.
        _pendingFoWSetup |= player is { FowIsEnabled: true, IsLocalPlayer: true };
    }

    /// Once a frame.
    public void UpdateUi(TutorialStep? currentTutorialStep, bool interactionsEnabled, bool isObserver)
    {
        (_currentTutorialStep, _interactionsEnabled, _isObserver) = (currentTutorialStep, interactionsEnabled, isObserver);
        // Comes before the check for an active bar, so that fog is set up even while the bar is
        // hidden.
        if (_pendingFoWSetup && !isObserver && _assignedPlayer is { } covered) SetUpFogOfWar(covered);
        if (!Object.IsActive) return;
        if (!_hasHeroesBeenSetup)
        {
            // Tried again each frame until the heroes can be bound; mana, spells and the flash
            // wait until then.
            SetUpPortraits();
            return;
        }
        if (_assignedPlayer is not { } player) return;
        UpdateManaBar(player);
        UpdateSpellBar(player);
        FadeDeathFlash();
    }

    // Heroes

    private void MakePortraits()
    {
        // A lone authored portrait is multiplied: itself and 4 copies make MostHeroes. Several
        // authored ones are kept as they are.
        if (_levelHeroPortraits is not [var first]) return;
        first.Object.ActiveSelf = false;
        _levelHeroPortraits = [first, .. Enumerable.Range(1, MostHeroes - 1).Select(_ => first.Object.Copy().Get<LevelHeroPortrait>()!)];
    }

    private void SetUpPortraits()
    {
        if (_assignedPlayer?.ControlledCharacters.Characters is not { Count: > 0 } heroes) return;
        // Binds all heroes or none: if one does not exist yet, the whole set-up waits for the next
        // frame.
        foreach (var hero in heroes)
            if (!hero.Exists()) return;

        for (int i = 0; i < heroes.Count && i < _levelHeroPortraits.Length; i++)
        {
            // The callback needs its own copy of the index. The loop has a single i, so with three
            // heroes every press would otherwise report 3.
            var (portrait, index) = (_levelHeroPortraits[i], i);
            portrait.Object.ActiveSelf = true;
            portrait.SetHero(heroes[i]);
            if (heroes[i].SpecialAbility is null) continue;
            // Listeners add up, so old ones go first; otherwise one press would use the ability
            // twice.
            portrait.ClearButtonCallbacks();
            portrait.SetButtonCallback(() => OnClickPortrait(index));
        }
        _hasHeroesBeenSetup = heroes.Count <= _levelHeroPortraits.Length;
    }

    public void OnClickPortrait(int index)
    {
        if (!_interactionsEnabled || _isObserver || _levelHeroPortraits[index].Hero is not { } hero || _assignedPlayer is not { } player) return;
        if (_currentTutorialStep is { HeroAbilitiesAllowed: false }) return;
        // A forced step lets through only its own hero, and only if it has no target; a step with
        // a target can't be met by a press.
        if (_currentTutorialStep is ForcedHeroAbility forced && (forced.HeroId != hero.TypeId || forced.HasTarget)) return;
        // Checked before _cancelButtonPress, so a cancelled press still revives. A dead hero whose
        // ability takes no target goes on to the ordinary click below.
        if (hero.IsDead() && IsTargetable(hero))
        {
            player.HandlePortraitClickRevive(hero);
            return;
        }
        if (_cancelButtonPress) return;
        player.BotActionRunner?.CancelIfRunning();
        player.HandlePortraitClick(hero, AimResult.NoneResults);
    }

    private static bool IsTargetable(CharacterGo hero) => hero.Def.GetTargetableSpecialAbilityType(hero.GetCurVariation()) != CharacterDef.TargetableType.None;

    // Spells

    public bool CanCastSpell(NewSpellAsset spell) =>
        _assignedPlayer?.CanCastSpell(spell.Def) == true && _currentTutorialStep is not { SpellsAllowed: false }
        && (_currentTutorialStep is not ForcedSpell forced || forced.SpellId == spell.Def.Id);

    private void UpdateSpellBar(PlayerGo player)
    {
        bool isRunning = player.LevelGo?.GameMode.LevelPhase.CurrentPhase == LevelPhase.Phase.Running;
        // A changed hand is dealt anew; on other frames only the cost state of the cards is
        // refreshed.
        if (player.SpellsChanged) DealSpells(player, isRunning);
        for (int i = 0; i < _spellCardSlots.Length; i++)
        {
            if (player.GetAssignedSpell(i) is not { } spell) continue;
            _spellCardSlots[i].SetCostMet(CanCastSpell(spell), isRunning);
            _spellCardSlots[i].UpdateAnimation();
        }
    }

    private void DealSpells(PlayerGo player, bool isRunning)
    {
        // Cleared here so that one change is dealt once and not on each following frame.
        player.SpellsChanged = false;
        bool hasAny = false;
        for (int i = 0; i < _spellCardSlots.Length; i++)
        {
            if (player.GetAssignedSpell(i) is { } spell) _spellCardSlots[i].SetSpellData(spell, spell.cardFront, CanCastSpell(spell), isRunning);
            else _spellCardSlots[i].SetUnassigned(isRunning);
            hasAny |= player.GetAssignedSpell(i) is not null;
        }
        // The next spell can't be cast yet, so it is shown as affordable whatever the mana is.
        if (player.GetNextSpell() is { } next) _nextSpellCardSlot?.SetSpellData(next, next.cardFront, true, isRunning);
        else _nextSpellCardSlot?.SetUnassigned(isRunning);
        ManaBarVisible = hasAny;
    }

    // Drags that something else ends

    public void OnOpenSettingsModal()
    {
        // The player hears that the drags failed before DropDrags runs, because the indices that
        // name the spell and the hero are lost there.
        if (_assignedPlayer is { } player)
        {
            if (IsDraggingSpell && player.GetAssignedSpell(_dragFromSpellSlotIndex) is { } spell)
                player.HandleSpellCardDragEnd(spell, _dragFromSpellSlotIndex, Vector2.Zero, false);
            if (IsDraggingFromPortrait && _levelHeroPortraits[_dragFromPortraitIndex].Hero is { } hero) player.HandlePortraitDragEnd(hero, Vector2.Zero, false);
        }
        DropDrags();
    }

    public void CleanupAfterGameplayContinue()
    {
        // A portrait drag may have begun an ability interaction on the player, which forgetting
        // the index alone would leave open.
        if (IsDraggingFromPortrait) _assignedPlayer?.CancelSpecialAbilityInteraction();
        DropDrags();
    }

    private void DropDrags()
    {
        // Must come before the reset, since IsDraggingSpell and the slot are both read from the
        // index.
        if (IsDraggingSpell) _spellCardSlots[_dragFromSpellSlotIndex].EndPlacing(false);
        _dragFromPortraitIndex = _dragFromSpellSlotIndex = None;
    }

    private void FadeDeathFlash()
    {
        if (_deathFlashTimer < 0) return;
        // The timer runs from 0 to 1 in half a second. Alpha falls slowly at first: after a
        // quarter of a second it is 1 - 0.5 * 0.5 = 0.75.
        _deathFlashTimer += 2 * Clock.Delta;
        _deathOverlay.Alpha = 1 - _deathFlashTimer * _deathFlashTimer;
        if (_deathFlashTimer < 1) return;
        _deathFlashTimer = -1;
        _deathOverlay.Object.ActiveSelf = false;
    }

    /// The band that the fog covers is not the room's to touch.
    private void SetUpFogOfWar(PlayerGo player)
    {
        // Returning here leaves the request pending, so it is tried again next frame until both
        // fog interface and configuration are there.
        if (_levelUi is not { FogOfWarUi: { } fog } || player.FogOfWarConfiguration is not { } configuration) return;
        _pendingFoWSetup = false;
        fog.Cover(player, _screenToRootPointConverter);
        if (_mapClickAreas is not [var area, ..]) return;
        if (configuration.Enabled)
        {
            // Stored once, so that repeated set-ups start from the authored edge and don't build
            // on an edge already lowered.
            if (_initialClickAreaOffsetMax == float.MaxValue) _initialClickAreaOffsetMax = area.OffsetMax.Y;
            float notch = (Host.Screen.Size.Y - Shell.SafeArea.YMax) / Host.Screen.Scale;
            // With a screen 2400 high, a safe area up to 2300 and a scale of 2, notch is 50. A fog
            // height of 300 then gives -250, which wins over an initial 0.
            area.OffsetMax = area.OffsetMax with { Y = MathF.Min(_initialClickAreaOffsetMax, notch - fog.HeightOf(configuration)) };
        }
        else if (_initialClickAreaOffsetMax != float.MaxValue) area.OffsetMax = area.OffsetMax with { Y = _initialClickAreaOffsetMax };
    }
}
