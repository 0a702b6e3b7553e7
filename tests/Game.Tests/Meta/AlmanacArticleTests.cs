/*
 * Opens an almanac article whose video has a still picture on a local fake server, and checks that
 * a reply which isn't a picture costs only the picture. The constructor sets up the shared modal
 * service and a decoder of the test's own, and Dispose takes the service down before the host.
 */
using System.Text;
using Engine;
using Engine.Ui;
using Game.App;
using Game.Floor;
using Game.Meta;
using Game.Tests.App;
using Game.Ui;
using Article = Proto.Config.Almanac.Types.Article;

[Collection("Player")]
public sealed class AlmanacArticleTests : IDisposable
{
    private readonly Host _host = new();

    public AlmanacArticleTests()
    {
        Shell.ClientInterfaceFactory ??= ClientInterface.GetInstance;
        // The modal service is shared by the whole process, so one left by other code has to go
        // before this one is set.
        Rozaru.Modals.DestroyService();
        Rozaru.Modals.SetService(new UIModalService(new SceneObject("Modals").Transform, new PlainCanvases()));
        _host.SetPart<IPictureDecoder>(new Decoder());
    }

    public void Dispose()
    {
        Rozaru.Modals.DestroyService();
        _host.Dispose();
    }

    private sealed class Decoder : IPictureDecoder
    {
        /// <summary>
        /// Only the exact text "picture" decodes. Anything else throws, with the name in the
        /// message that the test later expects to read.
        /// </summary>
        public (Vector2Int Size, Color32[] Pixels) Decode(byte[] file, string name) =>
            Encoding.UTF8.GetString(file) == "picture" ? (new Vector2Int(4, 2), new Color32[8]) : throw new AssetException($"{name} is no picture.");
    }

    /// An exception would send the player to the start of the game.
    [Theory]
    [InlineData("picture", true)]
    [InlineData("<html>", false)]
    public void A_video_has_its_still_picture_or_does_without(string reply, bool isShown)
    {
        // The server answers 200 in both cases, so it is the content that fails and not the
        // request.
        using var site = new FakeBackend(200, Encoding.UTF8.GetBytes(reply));
        var faults = new List<(ConsoleKind Kind, string Text)>();
        EngineConsole.Written += Listen;
        var written = new Article { Id = "a", Content = { new Article.Types.Content { Video = new() { Height = 200, ThumbnailUrl = site.Address } } } };
        var article = AlmanacArticleModal.Open().SetAlmanac(new Proto.Config.Almanac { Articles = { written } });
        article.SelectArticle("a");
        var picture = article.Object.GetAllInChildren<Image>().Single(image => image.Object.Name == "Image");
        // Either outcome ends the wait, so the failing case doesn't have to run into a time limit.
        Assert.True(_host.RunUntil(() => picture.Sprite is not null || faults.Count > 0));
        EngineConsole.Written -= Listen;
        Assert.Equal(isShown, picture.Sprite is not null);
        // A bad picture must be reported exactly once, as an error with this text. An exception
        // would arrive as another kind or wording and fail here.
        Assert.Equal(isShown ? [] : [(ConsoleKind.Error, $"{site.Address} is no picture.")], faults);

        void Listen(string text, string stack, ConsoleKind kind)
        {
            // The console is shared, so only messages that name this server count.
            if (text.Contains(site.Address)) faults.Add((kind, text));
        }
    }
}
