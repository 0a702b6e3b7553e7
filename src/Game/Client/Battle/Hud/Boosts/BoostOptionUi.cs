/*
 * Drives one boost card from being filled to being pressed. Setup stores the offer, its boosts and
 * its targets, and fills the reel, plate, texts and portraits. It must come before a spin, since
 * it creates _spinAnim. After that SetState handles each change of phase: it keeps visibility,
 * button and darkening in step and calls BeginSpin or EndSpin. A press hands _index to the owner's
 * handler, and the owner renumbers the card as others are taken.
 */
using Engine.Ui;
using Game.Battle;
using Game.Floor;
using Game.Ui;
using Proto;
using Proto.GameData.Boosts;
using BoostTools = Game.Battle.BoostTools;
using TeamId = Game.Battle.CombatMaths.TeamId;

namespace Game.Client;

/// One boost to pick: a reel spins until it shows, then its card can be pressed.
public sealed partial class BoostOptionUi : LevelUiBase
{
    public enum State { NotSet, Deactivated, Hidden, NotInteractable, Spinning, Interactable }
    public enum AnimationType { None, ReelSpin }

    private const float PortraitFadeTime = 0.5f;      // seconds

    [Authored] private List<BoostInstanceUi> _boostInstanceUis = [];      // from the top of the strip; the second one is the offer
    [Authored] private LocalizedTextLabel _boostNameText = null!;
    [Authored] private ScalingButton _button = null!;
    [Authored] private UiRect _contentRoot = null!;
    [Authored] private Image _darkening = null!;
    [Authored] private List<Image> _portraitImages = [];

    [Authored] private Image _plate = null!;      // of its rarity

    // How long it lasts, or which grade it has
    [Authored] private CanvasGroup _aside = null!;      // both
    [Authored] private BoostTimeUi _time = null!;
    [Authored] private UiRect _levelMarksRoot = null!;
    [Authored] private BoostLevelMarkUi _levelMarkTemplate = null!;
    private readonly List<BoostLevelMarkUi> _levelMarks = [];

    // What it does
    [Authored] private UiRect _lowerDescriptionRoot = null!, _lowerDescriptionAnimRoot = null!;
    [Authored] private LocalizedTextLabel _lowerDescriptionText = null!;

    // Reel
    [Authored] private UiRect _scrollable = null!;
    private Material _blurMaterialCopy = null!;
    private TimelineAnim? _spinAnim;
    private float _spinDelay;
    private readonly List<string> _boostNamesToShow = [];
    private int _shownName = -1;

    private State _currentState;
    private BoostInstance _boostInstance = new();
    private List<Boost> _boosts = [];
    private IReadOnlyList<CharacterHypothesis> _potentialTargets = [];
    /// <summary>
    /// Place among the options still open, or -1 when the card stands for none of them.
    /// </summary>
    private int _index = -1;
    private Action<int>? _clickHandler;
    private readonly List<Sprite> _characterSprites = [];
    private LevelGo _level = null!;
    private TeamId _activatedByTeam;

    public BoostInstance BoostInstance => _boostInstance;
    public bool CanBePicked => _currentState == State.Interactable;

    protected override void OnCreated()
    {
        // Added once: it reads the handler and the index at the time of the press, so Setup can
        // replace both.
        _button.OnClick.AddListener(() => _clickHandler?.Invoke(_index));
        CreateBlur();
    }

    public void Setup(BoostInstance boostInstance, int index, Action<int> clickHandler, Action<int>? onHoldPressOption,
        IEnumerable<CharacterHypothesis> potentialTargets, TeamId activatedByTeam, LevelGo level)
    {
        (_boostInstance, _index, _clickHandler, _currentState) =
            (boostInstance, index, clickHandler, State.NotSet);      // what it showed before says nothing of this one
        // The hold handler is captured in its listener, so a reused card must drop the old one
        // first.
        _button.OnHold.RemoveAllListeners();
        if (onHoldPressOption is not null) _button.OnHold.AddListener(() => onHoldPressOption(_index));
        (_potentialTargets, _activatedByTeam, _level) = ([.. potentialTargets], activatedByTeam, level);
        var data = Rozaru.GameData.Get();
        // Without game data the list is empty, and the card gets the common plate and empty texts.
        _boosts = [.. data?.BoostTools.GetBoostsForBoostInstance(boostInstance) ?? []];
        // Made once and kept, as its keys depend on nothing but the number of slots.
        _spinAnim ??= CreateSpinAnim();
        FillReel(data);
        var halves = _boosts.ConvertAll(BoostTools.GetBoostDefForBoost);
        // The first boost's rarity decides the plate, whatever the others have.
        _plate.Sprite = Kit.Piece(halves.FirstOrDefault()?.Rarity switch { Rarity.Epic => "card-epic", Rarity.Rare => "card-rare", _ => "card-common" });
        _lowerDescriptionText.SetNonLocalizedText(
            data is null ? "" : BoostTools.GetBoostDescriptionString(boostInstance, _potentialTargets, activatedByTeam, level, data.BoostAssets));
        SetupDurationAndLevel();
        SetupPortraits();
    }

    /// <summary>
    /// A hero counts if at least one of the boosts accepts it. With three heroes, one match gives
    /// one portrait, while three matches give none. Heroes beyond the number of images are left
    /// out.
    /// </summary>
    private void SetupPortraits()
    {
        _characterSprites.Clear();
        if (ShouldShowCharacterPortraits())
            foreach (var hero in _potentialTargets)
                if (_boosts.Exists(boost =>
                    BoostTools.GetBoostDefForBoost(boost) is { } def && BoostTools.CharacterPassesBoostTargetFilter(hero, def.Target, _activatedByTeam, _level))
                    && NewCharacterAssets.Instance?.GetCharacterPortrait(hero.GetCharacterType(), "", false) is { } portrait)
                    _characterSprites.Add(portrait);
        if (_characterSprites.Count == _potentialTargets.Count) _characterSprites.Clear();      // it is for everybody

        for (int i = 0; i < _portraitImages.Count; i++)
        {
            bool isShown = i < _characterSprites.Count;
            _portraitImages[i].Object.ActiveSelf = isShown;
            // Starts transparent, to be faded in when SetState reaches Interactable.
            if (isShown) (_portraitImages[i].Sprite, _portraitImages[i].Alpha) = (_characterSprites[i], 0);
        }
    }

    /// <summary>
    /// A CharacterIcon boost can already put a hero on its face, so one such boost turns the
    /// portraits off for the whole card.
    /// </summary>
    public bool ShouldShowCharacterPortraits()
    {
        foreach (var boost in _boosts)
            if (BoostTools.GetBoostDefForBoost(boost)?.UiBackground == BoostDef.BoostUiBackground.CharacterIcon) return false;
        return true;
    }

    public void SetIndex(int index) => _index = index;
    public void Deactivate() => SetState(State.Deactivated);
    public void SetUnclickable() => SetState(State.NotInteractable);
    public void SetClickable() => SetState(State.Interactable);

    public void SetState(State state)
    {
        // Repeating a state does nothing, so effects such as the fade do not start again.
        if (state == _currentState) return;
        _currentState = state;
        Object.ActiveSelf = state != State.Deactivated;
        // Deactivated turns off the whole object, Hidden just its content.
        _contentRoot.Object.ActiveSelf = state != State.Hidden;
        _button.Interactable = state == State.Interactable;
        _darkening.Enabled = state == State.NotInteractable;
        if (state == State.Spinning)
        {
            BeginSpin();
            return;
        }
        _spinDelay = 0;
        if (state is not (State.NotInteractable or State.Interactable)) return;
        // Also runs for a card that never spun or was stopped midway, so the strip rests on the
        // offer either way.
        EndSpin();
        if (state == State.NotInteractable) return;
        SetupDurationAndLevel();
        // BeginSpin made the aside transparent, so it has to be brought back in full.
        SetDurationAndLevelAlpha(1);
        foreach (var portrait in _portraitImages)
            if (portrait.Object.ActiveSelf) portrait.FadeTo(1, PortraitFadeTime);
    }
}
