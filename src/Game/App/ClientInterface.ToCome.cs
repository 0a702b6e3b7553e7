/*
 * Answers requests for tutorials, dialogues and reminders with neutral results: commands have
 * empty bodies, questions return false, and requests for objects return null. Callers can
 * therefore run their usual path, provided that they accept null. Server selection is the
 * exception, as it opens a message box.
 */
using Google.Protobuf.Collections;
using Proto;
using Tutorial = Proto.Tutorial.Tutorial;

namespace Game.App;

/// Tutorials and dialogues are not there yet: what is asked of them does nothing.
public sealed partial class ClientInterface
{
    public void ShowDevServerSelectionModal(string message, bool showCloseButton)
    {
        var box = MessageBoxSmallModal.Open(asSystem: true).SetMessage_DevOnly(message, "There is no other server to select yet.");
        // Without a close button the caller can't go on from here, so closing the box restarts the
        // game. With one, closing it just returns to what was there.
        if (!showCloseButton) box.OnClosedCallback += () => Init.RestartGame("server selection", true);      // the login has stopped for it
    }

    public void ShowTutorialAboveModals(bool above) { }
    public void FadeOutSpot() { }
    public void MoveSpotTo(Vector2 center, Vector2 size, float alpha, float squircleness) { }
    /// <summary>
    /// No box is made, so a buttonAction given to the variant below is never called; nothing may
    /// depend on it.
    /// </summary>
    public SceneObject? NewMessageBox(string text, Vector2 pos, Vector2 pivot, float width, float height, int horAlign) => null;
    public SceneObject? NewMessageBoxWithButton(string text, Vector2 pos, Vector2 pivot, string buttonText, Action buttonAction, float width, float height, int horAlign) => null;
    public SceneObject? NewMessageBoxV2(Vector2 pos, Vector2 pivot, float width, TutorialMessageBoxConfig config) => null;
    public void HideHandAnim() { }
    public void ShowHandClick(Vector2 pos, float initDelay) { }
    public void ShowHandDrag(Vector2 from, Vector2 to, float initDelay, float dragDuration, float repeatDelay) { }
    public void ShowHandHold(Vector2 pos, float initDelay) { }

    public void SetTutorials(IList<Tutorial> tutorials) { }
    public void SetInventoryEventListener() { }
    public void SetTutorialCheckPending() { }
    public void StopTutorial() { }
    /// <summary>
    /// False lets code that waits for the end of a tutorial go on.
    /// </summary>
    public bool TutorialInProgress() => false;

    public void SetDialogues(RepeatedField<Dialogue> dialogues) { }
    public void SetDialoguesCheckPending() { }
    public bool DialogueInProgress() => false;
    public void AdvanceDialogue() { }

    public void SetReminders(RepeatedField<Reminder> gameConfigurationReminders) { }
    public void DismissReminder() { }

    public SceneObject? FindSceneObjectWithId(UIElementId elementId) => null;

    /// <summary>
    /// The out values have to be assigned in any case; false tells the caller that the empty
    /// rectangle is not a position.
    /// </summary>
    public bool GetSpotRect(UIElementId elementId, bool useParentRect, out Rect rect, out float squircleness)
    {
        (rect, squircleness) = (default, 0);
        return false;
    }

    public bool IsMultiSalvageInProgress() => false;
}
