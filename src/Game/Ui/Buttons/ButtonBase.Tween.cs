/*
 * Runs the optional tween of a button that can be pressed: built on creation, restarted or rewound
 * when `Interactable` is set, killed at the end. Without a tween asset there is no sequence, and
 * nothing happens.
 */
namespace Game.Ui;

public abstract partial class ButtonBase
{
    /// Moves while the button waits to be pressed.
    private void BuildInteractableTween() => _interactableSequence = _interactableTween?.CreateSequence(Transform);

    private void PlayInteractableTween(bool isInteractable)
    {
        if (_interactableSequence is not { } sequence) return;
        bool isPlaying = !sequence.IsDone;
        // Compares with the old `_interactable`: what is already on and playing, or already off
        // and done, is left alone.
        if (isInteractable ? _interactable && isPlaying : !_interactable && !isPlaying) return;
        if (isInteractable) sequence.Restart();
        else sequence.Rewind();
    }

    private void DropInteractableTween()
    {
        _interactableSequence?.Kill();
        (_interactableTween, _interactableSequence) = (null, null);
    }
}
