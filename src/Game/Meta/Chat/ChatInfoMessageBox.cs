/*
 * Builds a clickable chat row with an icon and a line of plain text. It leaves Resize as
 * ChatMessage has it, so its Height stays what the rect had on creation.
 */
using Engine.Ui;
using Game.Floor;
using Game.Ui;

namespace Game.Meta;

/// What a member of the clan has reached or found.
public sealed partial class ChatInfoMessageBox : ChatMessage
{
    private LocalizedTextLabel _messageText = null!;
    private Image _messageIcon = null!;

    public override float SpacingY => 15;

    public static ChatInfoMessageBox Create(Transform parent)
    {
        var row = Kit.Frame(parent, "row").Rect.Place(new Vector2(0.5f, 1), Vector2.Zero, new Vector2(600, 92));
        // The button goes on before the message component, because ChatMessage.OnCreated looks for
        // one to hook OnClicked to.
        row.Object.Add<ScalingButton>(button => button.DownScale = 0.97f);
        return row.Object.Add<ChatInfoMessageBox>(made =>
        {
            made._messageIcon = row.AddRect("Icon").Place(new Vector2(0, 0.5f), new Vector2(16, 2), new Vector2(60, 60))
                .Object.Add<Image>(image => (image.KeepsAspect, image.TakesHits) = (true, false));
            made._messageText = GameKit.Print(row, 26);
            made._messageText.Rect.Fill(88, 10, 20, 8);
            (made._messageText.IsRich, made._messageText.SmallestSize) = (false, 18);
        });
    }
}
