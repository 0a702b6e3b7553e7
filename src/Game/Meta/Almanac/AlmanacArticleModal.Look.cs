using Engine.Ui;
using Game.Floor;
using Game.Ui;

namespace Game.Meta;

public sealed partial class AlmanacArticleModal
{
    private const float PageHeight = 760;

    private LocalizedTextLabel _articleTitle = null!;
    private UiRect _articleContent = null!;
    private ScrollView _scroll = null!;

    protected override void Build()
    {
        var frame = DialogFrame.Build(this, hasCloseButton: true, width: 700);
        (_articleTitle, frame.Body.Padding) = (frame.Title, new Vector4(42, 64, 42, 84));
        frame.Buttons.Object.ActiveSelf = false;
        _scroll = Kit.Scroll(frame.AddRoom("Page", PageHeight), 20);
        _articleContent = _scroll.Content!;
        _videoPlayer = Object.Add<VideoPlayer>();
        _videoPlayer.Failed += OpenVideoElsewhere;
        _articleContent.Object.Get<Column>()!.Padding = new Vector4(8, 20, 8, 4);
    }

    private void ClearContent()
    {
        foreach (var old in _articleContent.Children.ToList()) old.Object.Destroy();
    }

    private void AddTitle(LocalizedKey text) => GameKit.Print(_articleContent, 36, text);

    private LocalizedTextLabel AddText(LocalizedKey text)
    {
        var label = GameKit.Print(_articleContent, 30, text);
        label.Align = TextAlign.Left;
        return label;
    }

    private void AddImage(string address, float height)
    {
        var well = _articleContent.AddRect("Picture");
        well.Object.Add<LayoutElement>(element => element.Preferred = new Vector2(-1, height));
        well.Object.Add<Image>(image => (image.Color, image.CornerRadius, image.TakesHits) = (Color.Parse("#BDE9FF"), 26, false));
        var picture = well.AddRect("Image").Fill(12, 10, 12, 10);
        picture.Object.Add<Image>(image => (image.TakesHits, image.KeepsAspect) = (false, true));
        picture.Object.Add<AsyncImageLoader>().LoadSpriteFromAddress(address, true);
    }
}
