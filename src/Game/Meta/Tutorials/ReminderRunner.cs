using Engine.Ui;
using Game.Backend;
using Game.Floor;
using Game.Ui;
using Proto;
using Proto.Api.Game;

namespace Game.Meta;

/// Says now and then, in a small bubble, what the player may have forgotten.
public sealed class ReminderRunner : Component
{
    private const float ReminderCheckIntervalSeconds = 3, DismissBubbleDelaySeconds = 0.5f;

    private static ReminderRunner? _instance;

    private ReminderSpeechBubble? _cachedBubble;
    private Reminder? _shownReminder;
    private float _reminderCheckTimer, _dismissBubbleTimer;
    private IList<Reminder>? _reminders;
    private bool _isDismissingReminder;

    public static ReminderRunner? Instance => _instance.Exists() ? _instance : null;

    public static ReminderRunner Create(Scene scene) =>
        Canvas.Create("Reminders", (int)UiSortingOrder.TutorialsBelowModals, scene).Object.Add<ReminderRunner>();

    public void SetReminders(IList<Reminder> reminders) => _reminders = reminders;

    protected override void OnCreated() => _instance = this;

    protected override void OnDestroyed()
    {
        if (_instance == this) _instance = null;
    }

    protected override void Update()
    {
        if (IsSomebodySpeaking)
        {
            // One voice at a time: it comes again when there is silence.
            if (_shownReminder is not null && !_isDismissingReminder) ClearReminder();
            _reminderCheckTimer = ReminderCheckIntervalSeconds;
            return;
        }
        CheckForReminder();
        if (Shell.Instance?.IsLoadingScene() == true && _shownReminder is not null) ClearReminder();
    }

    private static bool IsSomebodySpeaking => TutorialRunner.Instance.TutorialInProgress || DialogueRunner.Instance is { IsShowingDialogue: true };

    private void CheckForReminder()
    {
        if (_reminders is not { Count: > 0 } || Shell.Instance is not { } shell || shell.IsLoadingScene()
            || Rozaru.Player.Get() is not { MetaGame: { } rules } player)
            return;
        if (_shownReminder is { } shown)
        {
            if (shown.TriggerCondition?.SceneCase != Trigger.SceneOneofCase.ModalOpen && Rozaru.Modals.Get()?.IsModalOpen() == true) return;
            if (shown.TriggerCondition?.MainMenu is { Panel: not MenuPanel.Any and var page } && MainMenuScene.Instance?.GetCurrentPanel() is var panel
                && (panel?.GetTutorialPanelId() != page || panel is BattlePanel { HasOpenList: true }))
            {
                OnReminderDismiss();      // the player has turned to another page, or to a list
                return;
            }
            if (!_isDismissingReminder) _cachedBubble?.Reposition();
            _dismissBubbleTimer += Clock.Delta;
            bool isActing = Host.Input.AnyKeyPressed || Host.Input.Pointers.Any(static pointer => pointer.Phase == PointerPhase.Pressed);
            if (_dismissBubbleTimer <= DismissBubbleDelaySeconds || !isActing) return;
            _dismissBubbleTimer = 0;
            OnReminderDismiss();
            return;
        }
        if (_isDismissingReminder || player.ServerTimeRaw < (player.Inventory?.ReminderTracking?.GlobalCooldownEnds ?? 0)) return;
        if ((_reminderCheckTimer -= Clock.Delta) > 0) return;
        _reminderCheckTimer = ReminderCheckIntervalSeconds;
        if (!DebugGlobals.EnableTutorials) return;

        Reminder? best = null;
        int priority = -1;
        foreach (var reminder in _reminders)
            if (reminder.Priority >= priority && !rules.IsReminderOnCooldown(reminder) && TutorialHelper.IsTriggerTrue(reminder.TriggerCondition))
                (best, priority) = (reminder, reminder.Priority);
        if (best is not null) ShowReminder(best);
    }

    public void ShowReminder(Reminder reminder)
    {
        (_shownReminder, _dismissBubbleTimer) = (reminder, 0);
        var bubble = GetOrInstantiateBubble();
        bubble.Setup(reminder.Bubble);
        bubble.DoPunch();
    }

    private ReminderSpeechBubble GetOrInstantiateBubble() => _cachedBubble ??= ReminderSpeechBubble.Create(Transform);

    public void OnReminderDismiss()
    {
        if (_isDismissingReminder || _shownReminder is not { } reminder || Rozaru.Player.Get() is not { } player) return;
        _cachedBubble?.Dismiss();
        _isDismissingReminder = true;
        Ask.Quietly(player.APIClient.Queue(Operations.DismissReminder, new() { ReminderId = reminder.Id }), _ => Clear(), Clear,
            refused: error => Log.MainMenu?.Warning($"Dismissing reminder returned error: {error.Error}"));

        void Clear()
        {
            if (this.Exists()) ClearReminder();
        }
    }

    private void ClearReminder()
    {
        (_shownReminder, _isDismissingReminder) = (null, false);
        if (_cachedBubble is { } bubble) bubble.Object.ActiveSelf = false;
    }
}
