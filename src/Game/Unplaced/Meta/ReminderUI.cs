namespace Game.Meta;

/// Knows how reminders' bubbles look, where they are authored.
public sealed class ReminderUI : Component
{
    [Authored] public Template? _reminderSpeechBubbleTemplate;
}
