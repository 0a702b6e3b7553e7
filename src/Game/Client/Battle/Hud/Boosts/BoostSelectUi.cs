/*
 * Runs one selection, in which the player takes a set number of boosts from an offer.
 * SetupBoostSelection stores the offer, chooses the display mode, then calls MakeOptions and
 * StartSelecting in that order, because a spin needs a card that is set up. Update slides the
 * window in through Place, which also corrects the header. Presses come back to OnPressOption,
 * which shrinks _remainingOptionUis and counts down _numStillToChoose until the state turns to
 * Hidden.
 */
using Game.Battle;
using Game.Floor;
using Proto;

namespace Game.Client;

/// Lets the player pick some of the boosts that a run offers. Up to three wait below the room, which stays open for placing heroes; more take the screen.
public sealed partial class BoostSelectUi : LevelUiBase
{
    private enum State { NotSet, Hidden, SelectingBoosts }
    public enum DisplayMode { Mini, FullWindow }

    private const int MostInMini = 3;
    private const float SlideTime = 0.5f;      // seconds
    private const float HeaderDrop = 60;       // logical units

    [Authored] private LocalizedTextLabel _title = null!, _numToChooseText = null!;
    [Authored] private BoostOptionUi _boostOptionTemplate = null!;
    [Authored] private UiRect _boostOptionsRoot = null!;
    [Authored] private UiRect _header = null!;      // stays at the top of the screen while the window slides
    [Authored] private float _headerBelowTop = 132;      // logical units

    private State _currentState;
    private DisplayMode _displayMode;
    private PlayerGo? _assignedPlayer;

    // The selection that runs
    private BoostSelectionKey? _selectionKey;
    private List<BoostInstance> _boostInstances = [];
    /// <summary>
    /// With 2 to choose and 1 taken before, _numStillToChoose starts at 1.
    /// </summary>
    private int _numToChooseForSelection, _numStillToChoose, _selectionIdx, _selectionsCount;
    private bool _showBoostVisuals;

    private readonly List<BoostOptionUi> _optionUis = [],
        _remainingOptionUis = [];      // all that were ever made; those that can be picked, as the server counts them
    private TimelineAnim? _boxMovementAnim;

    public bool IsSelecting => _currentState == State.SelectingBoosts;
    /// <summary>
    /// Cards already taken have left the list, so their NotInteractable state does not hold this
    /// back.
    /// </summary>
    public bool HasComeToRest => IsSelecting && _remainingOptionUis.TrueForAll(option => option.CanBePicked);      // all reels show their offers
    public BoostSelectionKey? SelectionKey => _selectionKey;
    public DisplayMode GetDisplayMode() => _displayMode;
    public float WindowHeight => _displayMode == DisplayMode.Mini ? 300 : 600;      // logical units, as its place
    public float WindowYPosition => _displayMode == DisplayMode.Mini ? 16 : 400;
    public BoostOptionUi.AnimationType AnimationType =>
        _displayMode == DisplayMode.Mini ? BoostOptionUi.AnimationType.ReelSpin : BoostOptionUi.AnimationType.None;
    public float DelayPerBoost => _displayMode == DisplayMode.Mini ? 0.25f : 0;      // seconds
    public bool PlaceHeroesAfterSelection => _displayMode == DisplayMode.FullWindow;
    public bool ShouldDisableHeroPlacement() => _currentState == State.SelectingBoosts && _displayMode == DisplayMode.FullWindow;

    private GameModePlacementRpg? Run => _assignedPlayer?.PlacementRpg;

    public void SetupBoostSelection(PlayerGo assignedPlayer, BoostSelectionKey key, List<BoostInstance> boosts, int numToChoose, int numAlreadyChosen,
        int selectionIdx, int selectionsCount, bool showBoostVisuals)
    {
        (_assignedPlayer, _selectionKey, _boostInstances, _showBoostVisuals) = (assignedPlayer, key, boosts, showBoostVisuals);
        (_numToChooseForSelection, _numStillToChoose, _selectionIdx, _selectionsCount) =
            (numToChoose, numToChoose - numAlreadyChosen, selectionIdx, selectionsCount);
        // Has to come before the height, slide and text below, which depend on the mode. Three
        // boosts give Mini, four give FullWindow.
        _displayMode = boosts.Count > MostInMini ? DisplayMode.FullWindow : DisplayMode.Mini;
        _title.SetLocalizationReference(LocalizationEntries.UI_SELECT_BOOSTS);
        Rect.SetHeight(WindowHeight);
        // Built anew because its ends depend on the mode: Mini goes from -300 to 16, FullWindow
        // from -600 to 400.
        _boxMovementAnim = new TimelineAnim();
        _boxMovementAnim.AddKey(0, 0, -WindowHeight);
        _boxMovementAnim.AddKey(0, SlideTime, WindowYPosition);
        ShowNumToChoose();
        MakeOptions();
        StartSelecting();
    }

    private void ShowNumToChoose()
    {
        // Selections count from 0, so the last of 3 is number 2. A selection resumed with picks
        // already made is not first and gets the MORE wording.
        bool isFirst = _numStillToChoose == _numToChooseForSelection, isLast = _selectionIdx >= _selectionsCount - 1;
        var text = (isFirst, isLast, _displayMode) switch
        {
            (true, false, _) => LocalizationEntries.UI_PICK_N,
            (true, true, DisplayMode.Mini) => LocalizationEntries.UI_PICK_N_TO_START,
            (true, true, _) => LocalizationEntries.UI_PICK_N_TO_PLACE,
            (false, false, _) => LocalizationEntries.UI_PICK_N_MORE,
            (false, true, DisplayMode.Mini) => LocalizationEntries.UI_PICK_N_MORE_TO_START,
            _ => LocalizationEntries.UI_PICK_N_MORE_TO_PLACE,
        };
        _numToChooseText.SetLocalizationReference(text, _numStillToChoose);
    }

    private void MakeOptions()
    {
        while (_optionUis.Count < _boostInstances.Count) _optionUis.Add(_boostOptionTemplate.Object.Copy(_boostOptionsRoot).Get<BoostOptionUi>()!);
        _boostOptionTemplate.Object.ActiveSelf = false;

        // Without a placement run there are no heroes, so no card has targets.
        var heroes = Run?.HypothesizeHeroesAliveAtNextPlacementPhase().ToList() ?? [];
        _remainingOptionUis.Clear();
        for (int i = 0; i < _optionUis.Count; i++)
        {
            var option = _optionUis[i];
            // Cards left from a larger earlier offer are kept for reuse and switched off.
            if (i >= _boostInstances.Count)
            {
                option.Deactivate();
                continue;
            }
            option.Object.ActiveSelf = true;      // the copy is created before it is told anything
            option.Setup(_boostInstances[i], i, OnPressOption, null, heroes, _assignedPlayer!.Team, _assignedPlayer.LevelGo!);
            // Puts the card into its finished look. With ReelSpin, StartSelecting then takes it on
            // to Spinning; with None it simply stays as it is.
            option.SetClickable();
            _remainingOptionUis.Add(option);
        }
    }

    private void StartSelecting()
    {
        _currentState = State.SelectingBoosts;
        GlobalAudioHandler.Instance?.HoldSongDown(true);
        _boxMovementAnim!.Restart();
        // Placed at once, so that the window does not wait at its old spot for the next Update.
        Place();
        // In Mini, three cards start at 0, 0.25 and 0.5 seconds.
        for (int i = 0; i < _boostInstances.Count; i++) _optionUis[i].StartSpin(AnimationType, i * DelayPerBoost);
    }

    protected override void Update()
    {
        if (_currentState != State.SelectingBoosts || _boxMovementAnim is not { Animating: true } slide) return;
        slide.Update();
        Place();
    }

    private void Place()
    {
        // The header starts 60 units too high and comes down in the first half of the slide, as
        // progress counts double.
        float bottom = _boxMovementAnim!.GetValue(0), drop = HeaderDrop * (1 - Ease.OutBack.At(_boxMovementAnim.Progress * 2));
        Rect.AnchoredPosition = new Vector2(0, bottom);
        // The header moves with the window, so bottom is taken off again: once drop is 0, a parent
        // 1000 high gives 852 at bottom 16, and the two add up to 868 at any other bottom as well.
        // A parent that is no UiRect gives 0.
        _header.AnchoredPosition = new Vector2(0, (Transform.Parent as UiRect)?.Height - _headerBelowTop - bottom + drop ?? 0);
    }
}
