/*
 * Declares what shared code may ask of the client: creating services, opening modals, getting
 * transports for battles and playback, and steering tutorials and dialogues. Callers depend on
 * these signatures alone and need no reference to the client's own classes. A nullable result is
 * part of the contract, and callers have to deal with the null.
 */
using Game.Backend;
using Game.Battle;
using Game.Client;
using Google.Protobuf.Collections;
using Proto;
using Proto.Level.GameResult;
using Proto.Matchmaker;
using Tutorial = Proto.Tutorial.Tutorial;

namespace Game.Floor;

/// How code that battle servers share reaches features that only the client has.
public partial interface IClientInterface
{
    IGameService GetDefaultGameService();
    IGameService GetGuestGameService();
    AnalyticsBase CreateAnalytics();
    IOrrishBase CreateOrrish();
    /// <summary>
    /// Returns nothing, unlike its neighbours, so the caller gets no instance to hold on to.
    /// </summary>
    void CreateShopService();

    /// Once a frame.
    void UpdateServices();

    void ShowSettingsModalLevelMode();
    bool RateTheGameModalShouldOpen();
    void ShowDevServerSelectionModal(string message, bool showCloseButton);

    IClientTransport PlaybackClientTransport(PlaybackReaderBase playbackReader);
    /// <summary>
    /// Null means that there is no transport for this assignment, so check before connecting.
    /// </summary>
    IClientTransport? NetManagerGetMatchTransport(PlayerAssignment assignment);
    /// <summary>
    /// The cookie is assigned even when the result is null; look at the transport first.
    /// </summary>
    IClientTransport? NetManagerStartEmbeddedServer(GameplayConfig config, out byte[] cookie);
    void ShowPlayback(Shell.PlaybackStartArgs playbackArgs);
    void CloseSettingsModal();

    // The tutorial's overlay, in pixels
    void ShowTutorialAboveModals(bool above);
    void FadeOutSpot();
    void MoveSpotTo(Vector2 center, Vector2 size, float alpha, float squircleness);
    /// <summary>
    /// The object returned is the caller's handle on the box, and null leaves nothing to handle.
    /// </summary>
    SceneObject? NewMessageBox(string text, Vector2 pos, Vector2 pivot, float width, float height, int horAlign);
    SceneObject? NewMessageBoxWithButton(string text, Vector2 pos, Vector2 pivot, string buttonText, Action buttonAction, float width, float height,
        int horAlign);
    SceneObject? NewMessageBoxV2(Vector2 pos, Vector2 pivot, float width, TutorialMessageBoxConfig config);

    void SetTutorials(IList<Tutorial> tutorials);
    void SetInventoryEventListener();
    void SetTutorialCheckPending();
    void SetDialoguesCheckPending();
    void DismissReminder();
    void StopTutorial();
    void SetReminders(RepeatedField<Reminder> gameConfigurationReminders);
    void SetDialogues(RepeatedField<Dialogue> dialogues);
    /// <summary>
    /// Null when there is no object for the id, which a caller has to expect.
    /// </summary>
    SceneObject? FindSceneObjectWithId(UIElementId elementId);
    bool TutorialInProgress();
    bool DialogueInProgress();
    bool IsMultiSalvageInProgress();

    void HideHandAnim();
    void ShowHandClick(Vector2 pos, float initDelay);

    /// <summary>
    /// The result may be null, so an implementation must cope with a battle that has none.
    /// </summary>
    void OpenPostRunSummaryScene(ClientLevelFlow battleClientLevelFlow, ResolvedGameResult? resolvedGameResult);

    /// While a battle is on the screen.
    bool IsInLevelScene { get; set; }
}
