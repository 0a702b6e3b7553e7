/*
 * Builds the chat row that invites clan members to a friendly match. Create makes the frame first
 * and then fills it with a name label, a title, a deletion notice and a join button, while height
 * and placing come from ChatMessage.
 */
using Engine.Ui;
using Game.Floor;
using Game.Ui;

namespace Game.Meta;

/// Somebody wants to play.
public sealed partial class ChatFriendlyMatchMessage : ChatMessage
{
    private LocalizedTextLabel _displayNameText = null!, _wantsToPlayText = null!, _deletedMessage = null!;
    private ScalingButton _joinButton = null!;

    public static ChatFriendlyMatchMessage Create(Transform parent)
    {
        // Both labels are 320 wide at an inset of 24, which leaves the right part of the 600 wide
        // row to the 220 wide button.
        var row = Kit.Frame(parent, "row").Rect.Place(new Vector2(0.5f, 1), Vector2.Zero, new Vector2(600, 130));
        return row.Object.Add<ChatFriendlyMatchMessage>(made =>
        {
            made._displayNameText = ClanScreens.Written(row, 32);
            made._displayNameText.Rect.Place(new Vector2(0, 1), new Vector2(24, -18), new Vector2(320, 44));
            made._wantsToPlayText = GameKit.Print(row, 24, LocalizationEntries.CHAT_FRIENDLY_TITLE, isSecond: true);
            made._wantsToPlayText.Rect.Place(new Vector2(0, 1), new Vector2(24, -66), new Vector2(320, 40));
            made._deletedMessage = GameKit.Print(row, 28, LocalizationEntries.CHAT_FRIENDLY_DELETED, isSecond: true);
            made._deletedMessage.Object.ActiveSelf = false;
            made._joinButton = GameKit.Button(row, "go", LocalizationEntries.UI_JOIN);
            made._joinButton.Rect.Place(new Vector2(1, 0.5f), new Vector2(-12, 2), new Vector2(220, 120));
        });
    }
}
