using Engine.Ui;
using Game.Backend;
using Game.Floor;
using Game.Ui;
using Proto;
using Proto.Api.Game;
using Placement = Proto.Dialogue.Types.DialogueStep.Types.SpeakerPlacement;
using SpeakerAlignment = Proto.Dialogue.Types.DialogueStep.Types.SpeakerAlignment;

namespace Game.Meta;

/// Lets somebody speak over the game, line by line, when it is their moment.
public sealed partial class DialogueRunner : Component
{
    private const float SpeakerAnchorPosY = -65, BoxWidth = 0.7f, TextHeightPadding = 150, TextFade = 0.5f;

    private static DialogueRunner? _instance;
    private static readonly Placement _defaultPlacement = new() { Alignment = SpeakerAlignment.Center, Scale = 1 };
    private static readonly Trigger _onTheMap = new() { MainMenu = new() { Panel = MenuPanel.Battle } };

    private TutorialUI.MessageBox _messageBox = null!;
    private AsyncImageLoader _speakerImage = null!;
    private ScalingButton _nextStepButton = null!;
    private SceneObject _childrenSceneObject = null!;
    private readonly List<AsyncImageLoader> _customImagesInstances = [];
    private Canvas _canvas = null!;
    private IList<Dialogue>? _dialogues;
    private bool _dialogueTriggerPending, _inSyncWithServer;
    private Dialogue? _shownDialogue;
    private StoryId _toldEnd;      // the backend may not have heard of it yet
    private int stepIndex;

    public static DialogueRunner? Instance => _instance.Exists() ? _instance : null;
    public bool IsShowingDialogue => _shownDialogue is not null;

    /// Somebody speaks, or it isn't known yet whether somebody will.
    internal bool MayStillSpeak => IsShowingDialogue || _dialogueTriggerPending || _inSyncWithServer;

    /// Somebody wants to speak as soon as nothing else is shown, or a land's end is to be told.
    internal bool IsAwaited => _dialogueTriggerPending && !_inSyncWithServer && (FindNext() is not null || FindEnd() != 0);

    private static Game.Battle.AutoplayComponent? Autoplay => Game.Client.ClientLevelScene.FindCurrentClientScene()?.LocalPlayer?.Autoplay;

    public void SetDialogues(IList<Dialogue> dialogues) => (_dialogues, _toldEnd) = (dialogues, 0);
    public void SetDialogueCheckPending() => _dialogueTriggerPending = true;
    public void DevShowDialogue(Dialogue dialogue) => ShowDialogue(dialogue);
    public void ShowDialogueAboveModals(bool above) => _canvas.Order = (int)(above ? UiSortingOrder.TutorialsAboveModals : UiSortingOrder.TutorialsBelowModals);

    public static DialogueRunner Create(Scene scene) =>
        Canvas.Create("Dialogues", (int)UiSortingOrder.TutorialsAboveModals, scene).Object.Add<DialogueRunner>();

    protected override void OnCreated()
    {
        (_instance, _canvas) = (this, Get<Canvas>()!);
        BuildLook();
        ShowDialogueAboveModals(true);
    }

    protected override void OnDestroyed()
    {
        if (_instance == this) _instance = null;
    }

    protected override void Update()
    {
        if (_dialogues is null || Shell.Instance is not { } init) return;
        if (_shownDialogue is null)
        {
            if (IsAwaited) Autoplay?.TrySetNewState(false);      // it would start the room meanwhile
            if (!_dialogueTriggerPending || TutorialRunner.Instance.TutorialCheckPending || TutorialRunner.Instance.TutorialInProgress
                || init.GameActions.IsRunning || init.IsLoadingScene() || _inSyncWithServer)
                return;
            if (Game.Client.ClientLevelScene.FindCurrentClientScene()?.SkeletalAnimations?.IsShowing == true) return;      // a banner and a speaker take turns
            CheckForDialogue();
            _dialogueTriggerPending = false;
            return;
        }
        if (Host.Input.WasPressed(Key.Escape))
        {
            Host.Input.Use(Key.Escape);
            OnNextStepButtonPressed();
        }
        if (init.IsLoadingScene())
        {
            Log.MainMenu?.Warning("Dialog was in progress and scene is changing, hiding dialogue!");
            Hide();
        }
        if (_shownDialogue is not null && TutorialRunner.Instance.TutorialInProgress)
        {
            Log.MainMenu?.Error("Dialog was in progress and tutorial was shown, hiding dialogue!");
            Hide();
        }
    }

    /// A land ends once whoever was beaten there has nothing more to say. Newcomers and good advice come after it.
    private void CheckForDialogue()
    {
        var next = FindNext();
        bool isOfTheBeaten = next?.TriggerCondition.State.Any(static state => state.DungeonCompleted is not null) == true;
        if (!isOfTheBeaten && FindEnd() is not 0 and var end && Rozaru.BattleFlow.Get()!.QueueStoryAction(_toldEnd = end))
            Shell.Instance!.GameActions.Start(false);
        else if (next is not null) ShowDialogue(next);
    }

    private Dialogue? FindNext() => !DebugGlobals.EnableTutorials || Rozaru.Player.Get()?.Inventory is not { } inventory ? null
        : _dialogues?.FirstOrDefault(dialogue => !inventory.HasSeenDialogue(dialogue.Id) && TutorialHelper.IsTriggerTrue(dialogue.TriggerCondition));

    private StoryId FindEnd() =>
        DebugGlobals.EnableTutorials && TutorialHelper.IsTriggerTrue(_onTheMap) && Rozaru.BattleFlow.Get()?.FindUntoldEnd() is { } end && end != _toldEnd ? end : 0;

    private void ShowDialogue(Dialogue dialogue)
    {
        if (dialogue.Steps.Count == 0) return;
        (_shownDialogue, stepIndex) = (dialogue, -1);
        _childrenSceneObject.ActiveSelf = true;
        PlaceSkip();
        Autoplay?.TrySetNewState(false);
        if (TutorialHelper.IsRoomFought) Rozaru.GameTime.Get()?.SetTimeScale(GameTimeService.Requester.TutorialMove, 0, 0);      // nobody fights behind it
        Advance();
    }

    private void Advance()
    {
        var step = _shownDialogue!.Steps[++stepIndex];
        _messageBox.SetSize(BoxWidth * Host.Screen.Size.X, -1, TextHeightPadding);
        _messageBox.CrossFadeTextAlpha(0, 0);
        _messageBox.SetDialogueText(step.Text, 0);
        _messageBox.CrossFadeTextAlpha(1, TextFade);
        if (step.SpeakerCase == Dialogue.Types.DialogueStep.SpeakerOneofCase.CustomSpeaker)
        {
            _speakerImage.LoadSpriteFromAddress(Globals.GetSpeakerPortrait(step.CustomSpeaker), true);
            ShowName($"who:{step.CustomSpeaker.ToString().ToLowerInvariant()}");
        }
        Place(_speakerImage.Rect, step.SpeakerPlacement);
        ShowProgress(_shownDialogue.Steps.Count);

        foreach (var image in _customImagesInstances) image.Object.ActiveSelf = false;
        for (int i = 0; i < step.CustomImages.Count; i++)
        {
            if (i == _customImagesInstances.Count) _customImagesInstances.Add(AddCustomImage());
            var (slot, wanted) = (_customImagesInstances[i], step.CustomImages[i]);
            slot.Object.ActiveSelf = true;
            slot.LoadSpriteFromAddress(wanted.ImageAddress, true, () =>
            {
                if (!slot.Exists() || slot.Image is not { } image) return;
                image.SetNativeSize();
                Place(image.Rect, wanted.Placement);
            });
        }
    }

    private static void Place(UiRect rect, Placement? placement)
    {
        placement ??= _defaultPlacement;
        rect.Pivot = placement.Alignment switch
        {
            SpeakerAlignment.Left => new Vector2(1, 0),
            SpeakerAlignment.Right => Vector2.Zero,
            SpeakerAlignment.Center or SpeakerAlignment.Invalid => new Vector2(0.5f, 0),
            _ => rect.Pivot,
        };
        float scale = placement.Scale > 0 ? placement.Scale : 1;
        rect.LocalScale = new Vector3(placement.FlippedHorizontally ? -scale : scale, scale, scale);
        rect.AnchoredPosition = new Vector2(placement.OffsetX, placement.OffsetY + SpeakerAnchorPosY);
    }

    public void OnNextStepButtonPressed()
    {
        if (_shownDialogue is not { } dialogue) return;
        if (stepIndex + 1 < dialogue.Steps.Count) Advance();
        else Dismiss(dialogue);
    }

    /// Reads no further, and counts as read.
    public void Skip()
    {
        if (_shownDialogue is { } dialogue) Dismiss(dialogue);
    }

    private void Dismiss(Dialogue dialogue)
    {
        Hide();
        MainMenuScene.Instance?.AwaitRest();
        if (Rozaru.Player.Get() is not { } player) return;
        _inSyncWithServer = true;
        // Not in turn: the next one follows at once.
        var call = player.APIClient.Queue(Operations.DismissDialogue, new() { DialogueId = dialogue.Id });
        call.OnFailure = _ =>
        {
            _inSyncWithServer = false;
            return OnFailureResult.IgnoreError;
        };
        call.OnSuccess = reply =>
        {
            _inSyncWithServer = false;
            if (Ask.ErrorOf(reply!) is { } error)
            {
                // Asked for again, it would open as often as it is refused.
                Shell.Instance?.GameActions.QueueFront(new GameActionWaitForModal(ErrorBroker.ReportServerError(error, call)));
                return;
            }
            player.UpdateInventoryByServer(reply!.Inventory, "Dialogue dismissed");
            _dialogueTriggerPending = true;
        };
    }

    private void Hide()
    {
        _shownDialogue = null;
        Rozaru.GameTime.Get()?.CancelTimeScale(GameTimeService.Requester.TutorialMove, 0);
        _childrenSceneObject.ActiveSelf = false;
    }
}
