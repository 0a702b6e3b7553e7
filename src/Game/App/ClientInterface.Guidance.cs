/*
 * Passes requests for tutorials, dialogues and reminders from code that does not know the client
 * to the runners and the UI that carry them out. SetTutorials, called after a login, creates the
 * missing runners and overlays in the shell's scene. The other calls reach those through Instance
 * with a null check: before they exist, a command does nothing and a request for an object returns
 * null. So SetTutorials should come before SetDialogues and SetReminders, whose data would
 * otherwise be dropped.
 */
using Game.Client;
using Game.DevTools;
using Game.Floor;
using Game.Meta;
using Google.Protobuf.Collections;
using Proto;
using Tutorial = Proto.Tutorial.Tutorial;

namespace Game.App;

/// Tutorials, dialogues and reminders, and the sheets that they draw on.
public sealed partial class ClientInterface
{
    public void ShowDevServerSelectionModal(string message, bool showCloseButton) => DevServerSelectionModal.Open(message, showCloseButton);

    // In pixels of the window
    public void ShowTutorialAboveModals(bool above) => TutorialUI.Instance?.ShowTutorialAboveModals(above);
    public void FadeOutSpot() => TutorialUI.Instance?.FadeOutSpot();
    public void MoveSpotTo(Vector2 center, Vector2 size, float alpha, float squircleness) => TutorialUI.Instance?.MoveSpotTo(center, size, alpha, squircleness);
    /// <summary>
    /// The result is null when there is no TutorialUI, so callers must be ready for no box at all.
    /// </summary>
    public SceneObject? NewMessageBox(string text, Vector2 pos, Vector2 pivot, float width, float height, int horAlign) =>
        TutorialUI.Instance?.NewMessageBox(text, pos, pivot, width, height, horAlign);

    public SceneObject? NewMessageBoxWithButton(string text, Vector2 pos, Vector2 pivot, string buttonText, Action buttonAction, float width, float height,
        int horAlign) =>
        TutorialUI.Instance?.NewMessageBoxWithButton(text, pos, pivot, buttonText, buttonAction, width, height, horAlign);

    public SceneObject? NewMessageBoxV2(Vector2 pos, Vector2 pivot, float width, TutorialMessageBoxConfig config) =>
        TutorialUI.Instance?.NewMessageBoxV2(pos, pivot, width, config);
    public void HideHandAnim() => TutorialUI.Instance?.HandAnim.ClearAnim();
    public void ShowHandClick(Vector2 pos, float initDelay) => TutorialUI.Instance?.HandAnim.Click(pos, initDelay);

    /// After each login. What draws is made with the first.
    public void SetTutorials(IList<Tutorial> tutorials)
    {
        // Without a shell there is no scene to draw in, so nothing is created, but the tutorials
        // are still handed over below.
        if (Shell.Instance is { Scene: var scene })
        {
            // Each one is tested by itself, so a second login keeps what exists and fills in just
            // what is missing.
            if (ReminderRunner.Instance is null) ReminderRunner.Create(scene);
            if (TutorialUI.Instance is null) TutorialUI.Create(scene);
            if (DialogueRunner.Instance is null) DialogueRunner.Create(scene);
            if (TouchPingUI.Instance is null) TouchPingUI.Create(scene);
        }
        // Comes after the creation, so the UI is there if the runner begins a tutorial at once.
        TutorialRunner.Instance.SetTutorials(tutorials);
    }

    public void SetInventoryEventListener() => TutorialRunner.Instance.SetInventoryEventListener();
    public void SetTutorialCheckPending() => TutorialRunner.Instance.SetTutorialCheckPending();
    public void StopTutorial() => TutorialRunner.Instance.StopTutorial();
    public bool TutorialInProgress() => TutorialRunner.Instance.TutorialInProgress;

    public void SetDialogues(RepeatedField<Dialogue> dialogues) => DialogueRunner.Instance?.SetDialogues(dialogues);
    public void SetDialoguesCheckPending() => DialogueRunner.Instance?.SetDialogueCheckPending();
    /// <summary>
    /// A missing runner counts as no dialogue, so nobody waits for one.
    /// </summary>
    public bool DialogueInProgress() => DialogueRunner.Instance is { IsShowingDialogue: true };

    public void SetReminders(RepeatedField<Reminder> gameConfigurationReminders) => ReminderRunner.Instance?.SetReminders(gameConfigurationReminders);
    public void DismissReminder() => ReminderRunner.Instance?.OnReminderDismiss();

    public SceneObject? FindSceneObjectWithId(UIElementId elementId) => TutorialHelper.FindSceneObjectWithId(elementId);

    /// Nothing of the game takes several things apart at once.
    public bool IsMultiSalvageInProgress() => false;
}
