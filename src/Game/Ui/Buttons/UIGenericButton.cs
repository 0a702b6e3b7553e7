using Game.Floor;

namespace Game.Ui;

/// For whoever exchanges what the button scales. A press survives that it is switched off.
public class UIGenericButton : PressableButton;

/// With a caption that its users set.
public class UITextButton : UIGenericButton
{
    public LocalizedTextLabel Text { get; set; } = null!;
}

/// With a picture that its users load.
public class UIAsyncImageButton : UIGenericButton
{
    public AsyncImageLoader AsyncImage { get; set; } = null!;
}
