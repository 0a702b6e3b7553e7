/*
 * Puts a LoadoutView into a 560 by 200 chat box, which ChatMessage then lets the chat stack like
 * its other boxes.
 */
namespace Game.Meta;

/// A team that somebody shares.
public sealed partial class ChatLoadoutMessage : ChatMessage
{
    private LoadoutView _loadoutView = null!;

    public static ChatLoadoutMessage Create(Transform parent)
    {
        var box = Engine.Ui.UiRectPlacing.AddRect(parent, "Team");
        box.SizeDelta = new Vector2(560, 200);
        return box.Object.Add<ChatLoadoutMessage>(made => made._loadoutView = box.Object.Add<LoadoutView>());
    }
}
