/*
 * Shows one spell card and moves it between four states: empty, too dear, affordable and being
 * dragged. SetSpellData and SetUnassigned fill or empty the slot, SetCostMet follows the mana, and
 * StartPlacing and EndPlacing frame a drag. They all go through SetState, which sets visibility,
 * material, position and animation. While a card is being placed, changes in cost must not alter
 * its state, as that would pull it from the finger.
 */
using Engine.Ui;
using Game.Battle;
using Game.Floor;

namespace Game.Client;

/// A spell in the hand of a player who pays with mana. It lights up when the mana suffices, and follows the finger that drags it.
public sealed partial class SpellCardSlot : Component
{
    public enum State { NotSet, CostNotMet, CostMet, Placing }

    private const float Rise = 10;      // logical units

    private static readonly Material _greyscale = new("Grey");

    [Authored] private Image _cardFront = null!;
    [Authored] private Label _manaCost = null!;
    [Authored] private Label? _spellName;
    [Authored] private UiRect _selectableArea = null!;

    private TimelineAnim _cardMovementTimelineAnim = null!;
    private Vector3 _initialPosition, _initialScale, _readyPosition;
    /// <summary>
    /// Starts as something other than NotSet, because SetState ignores a state already held and the
    /// first call in OnCreated would then not hide the card.
    /// </summary>
    private State _state = State.Placing;
    private bool _costMet;

    public bool CostMet => _costMet;
    public UiRect SelectableArea => _selectableArea;
    [NotAuthored] public bool AnimateSpellCardsOnActivate { get; set; }

    protected override void OnCreated()
    {
        // Works this early only because NotSet touches neither the stored position nor the
        // animation, which are set further down.
        SetState(State.NotSet, false);
        _costMet = false;
        (_initialPosition, _initialScale) = (Rect.LocalPosition, Rect.LocalScale);
        _readyPosition = _initialPosition + new Vector3(0, Rise, 0);

        _cardMovementTimelineAnim = new TimelineAnim(MoveCard);
        // Track 0 is the share of the way up, track 1 the scale: the card swells to 1.1 by 0.2 and
        // is back to 1 by 0.4, while the rise lasts until 0.8.
        _cardMovementTimelineAnim.AddKey(0, 0.2f, 0.3f, Easing.CubicEaseOut);
        _cardMovementTimelineAnim.AddKey(0, 0.8f, 1);
        _cardMovementTimelineAnim.AddKey(1, 0.2f, 1.1f);
        _cardMovementTimelineAnim.AddKey(1, 0.4f, 1);
    }

    private void MoveCard(TimelineAnim anim)
    {
        // Starts from where the card is now, so each update covers a share of the way that is
        // left; a value of 1 lands exactly on the raised position.
        Rect.LocalPosition = Vector3.Lerp(Rect.LocalPosition, _readyPosition, Maths.Clamp01(anim.GetValue(0)));
        Rect.LocalScale = _initialScale * anim.GetValue(1);
    }

    public void SetSpellData(NewSpellAsset spell, Sprite? cardFront, bool costMet, bool isGameplayRunning)
    {
        _costMet = costMet;
        _cardFront.Sprite = cardFront;
        _manaCost.SetNumber(spell.Def.ManaCost);
        if (_spellName is { } name) name.Text = spell.LocalizedName.GetLocalizedString();
        // A card in mid-drag keeps its state. The new _costMet is stored all the same, and
        // EndPlacing picks the state from it.
        if (_state != State.Placing) SetState(costMet ? State.CostMet : State.CostNotMet, isGameplayRunning);
        var audio = GlobalAudioHandler.GetOrCreate();
        if (spell.Def.CastSound.IsSet) audio.PreLoadSoundbank(spell.Def.CastSound.Path!);
        if (spell.Def.HitSound.IsSet) audio.PreLoadSoundbank(spell.Def.HitSound.Path!);
    }

    public void SetUnassigned(bool isGameplayRunning)
    {
        SetState(State.NotSet, isGameplayRunning);
        _costMet = false;
    }

    /// In its own touchable area: where a hand takes the card.
    public Vector2 BotStartDragPos => _selectableArea.Area.Center;

    public void StartPlacing() => SetState(State.Placing, false);

    public void EndPlacing(bool success)
    {
        // A spell that was cast leaves the slot empty until the next one is dealt; a failed drag
        // puts the card back.
        if (success) SetUnassigned(false);
        else SetState(_costMet ? State.CostMet : State.CostNotMet, false);
    }

    public void SetCostMet(bool costMet, bool isGameplayRunning)
    {
        // Ignored for empty slots and during a drag, when _costMet keeps its old value. The first
        // call after the drag catches up.
        if (costMet == _costMet || _state is not (State.CostNotMet or State.CostMet)) return;
        _costMet = costMet;
        SetState(costMet ? State.CostMet : State.CostNotMet, isGameplayRunning);
        // Reached only when the cost has just become met, so the sound plays once and not on each
        // frame.
        if (costMet && isGameplayRunning) AudioWrapper.Instance?.PostEvent("play_ui_game_spell_ready");
    }

    public void SetState(State state, bool isGameplayRunning)
    {
        // Setting the same state again does nothing, so the rise isn't restarted by repeated
        // calls.
        if (state == _state) return;
        _state = state;
        Show(state != State.NotSet);
        switch (state)
        {
            case State.NotSet: break;
            case State.CostNotMet:
                _cardFront.Material = _greyscale;
                (Rect.LocalPosition, Rect.LocalScale) = (_initialPosition, _initialScale);
                break;
            case State.CostMet:
                _cardFront.Material = null;
                // Back to the resting place first, so that the rise begins there even after a
                // drag. The animation also sets the scale; without it the scale is restored by
                // hand.
                Rect.LocalPosition = _initialPosition;
                if (AnimateSpellCardsOnActivate) _cardMovementTimelineAnim.Start();
                else Rect.LocalScale = _initialScale;
                break;
            case State.Placing:
                // A running rise would go on setting the position and fight the drag.
                if (AnimateSpellCardsOnActivate) _cardMovementTimelineAnim.Stop();
                break;
            default: throw new ArgumentOutOfRangeException(nameof(state), state, "A spell card has no such state.");
        }
    }

    public void Show(bool show) => Object.ActiveSelf = show;

    protected override void Update() => UpdateAnimation();
    public void UpdateAnimation() => _cardMovementTimelineAnim.Update();
}
