/*
 * Exposes the speaker's rectangle and advances dialogue through the button's own handler.
 */
namespace Game.Meta;

public sealed partial class DialogueRunner
{
    public UiRect SpeakerRectTransform => _speakerImage.Rect;

    public void AdvanceDialogue() => OnNextStepButtonPressed();
}
