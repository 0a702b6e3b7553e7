using Game.Floor;

namespace Game.Ui;

/// With a caption that its users set.
public class UITextButton : UIGenericButton
{
    public LocalizedTextLabel Text { get; set; } = null!;
}
