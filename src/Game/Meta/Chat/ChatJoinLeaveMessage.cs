/*
 * Builds a low, centred chat box with one line of text on a rounded background.
 */
using Engine.Ui;
using Game.Floor;
using Game.Ui;

namespace Game.Meta;

/// Somebody came or went.
public sealed partial class ChatJoinLeaveMessage : ChatMessage
{
    private LocalizedTextLabel _text = null!;
    private Image _bgImage = null!;

    public override float SpacingY => 15;

    public static ChatJoinLeaveMessage Create(Transform parent)
    {
        var box = parent.AddRect("Came or went").Place(new Vector2(0.5f, 1), Vector2.Zero, new Vector2(560, 48));
        var line = box.Object.Add<ChatJoinLeaveMessage>();
        line._bgImage = box.Object.Add<Image>(image => (image.CornerRadius, image.TakesHits) = (20, false));
        // The text neither wraps nor reads tags. A long line shrinks, down to size 18, instead of
        // growing past the 48 high box.
        line._text = GameKit.Print(box, 26);
        (line._text.IsRich, line._text.Wraps, line._text.SmallestSize) = (false, false, 18);
        return line;
    }
}
