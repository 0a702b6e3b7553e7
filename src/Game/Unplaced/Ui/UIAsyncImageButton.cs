namespace Game.Ui;

/// With a picture that its users load.
public class UIAsyncImageButton : UIGenericButton
{
    public AsyncImageLoader AsyncImage { get; set; } = null!;
}
