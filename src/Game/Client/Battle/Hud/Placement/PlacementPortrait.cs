/*
 * Shows the portrait of one character, given by Setup, and hides or shows the picture by its
 * state. PlacementRpgLayout sets the state, and reads it together with Character to tell whom a
 * touch on the portrait means.
 */
using Game.Battle;
using Game.Ui;

namespace Game.Client;

/// A hero that waits to be placed.
public sealed class PlacementPortrait : Component
{
    public enum State { NotSet, Hidden, ReadyToPlace }

    [Authored] private AsyncImageLoader _portrait = null!;

    private State _currentState;
    private CharacterGo? _character;

    public State CurrentState => _currentState;
    public CharacterGo? Character => _character;

    public void Setup(CharacterGo character)
    {
        _character = character;
        _portrait.SetStaticSprite(NewCharacterAssets.Instance?.GetCharacterPortrait(character.TypeId, character.VisualVariant, false));
        _portrait.SetFullAlpha();
        // SetState skips a state that is already set, so a portrait that was hidden before has to
        // be hidden here again.
        if (_currentState == State.Hidden) _portrait.Object.ActiveSelf = false;
    }

    public void SetState(State newState)
    {
        if (_currentState == newState) return;
        _currentState = newState;
        _portrait.Object.ActiveSelf = newState == State.ReadyToPlace;
    }
}
