using Game.Floor;

namespace Game.Ui;

public sealed partial class MessageBoxLargeModal
{
    /// Each is "Table/entry", or an entry of the general table.
    public MessageBoxLargeModal SetLocalizedMessage(string title, string message) =>
        this.Say(TitleText, (LocalizedKey)title, []).Say(BodyText, (LocalizedKey)message, []);
}
