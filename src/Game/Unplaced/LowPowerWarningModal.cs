/*
 * Wires the play button to run the caller's action and then close the modal.
 */
namespace Game.Meta;

public sealed partial class LowPowerWarningModal
{
    public void Setup(Action onClickPlay)
    {
        // Drops the listeners of an earlier Setup, so a reused modal runs only the latest action.
        _playButton.OnClick.RemoveAllListeners();
        _playButton.OnClick.AddListener(onClickPlay);
        _playButton.OnClick.AddListener(Close);
    }
}
