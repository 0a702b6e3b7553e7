using Game.Floor;
using Game.Ui;
using Proto.Config;

namespace Game.Meta;

/// One article of the almanac. Its links open further ones on top.
[Dialog("Misc/AlmanacArticleModal", TapOutsideToClose = true)]
public sealed partial class AlmanacArticleModal : Modal
{
    private Almanac _almanac = new();
    private string _currentArticleId = "";
    private double _analyticsViewStartTime;

    public static AlmanacArticleModal Open() => UIModalService.Open<AlmanacArticleModal>();

    public AlmanacArticleModal SetAlmanac(Almanac almanac)
    {
        _almanac = almanac;
        return this;
    }

    protected override void OnFirstFrame()
    {
        base.OnFirstFrame();
        _analyticsViewStartTime = Clock.UnscaledTime;
        if (Rozaru.Player.Get()?.GameConfiguration.World?.Almanac is { } almanac) _almanac = almanac;
        StopVideo();
    }

    protected override void Update()
    {
        base.Update();
        ShowVideo();
    }

    public void SelectArticle(string articleId)
    {
        StopVideo();
        if (_almanac.Articles.FirstOrDefault(known => known.Id == articleId) is not { } article)
        {
            EngineConsole.Error($"unknown articleId \"{articleId}\"");
            return;
        }
        _currentArticleId = articleId;
        ClearContent();
        bool hasTitle = false;
        foreach (var part in article.Content)
            switch (part.ContentCase)
            {
                case Almanac.Types.Article.Types.Content.ContentOneofCase.Title when !hasTitle:
                    _articleTitle.SetLocalizationReference(TextOf(part.Title.Text));
                    hasTitle = true;
                    break;
                case Almanac.Types.Article.Types.Content.ContentOneofCase.Title: AddTitle(TextOf(part.Title.Text)); break;
                case Almanac.Types.Article.Types.Content.ContentOneofCase.Text:
                    AddText(TextOf(part.Text.Text_)).GetOrAddTextLinkClickHandler().OnLinkClicked += OpenLink; break;
                case Almanac.Types.Article.Types.Content.ContentOneofCase.Image: AddImage(part.Image.Addressable, part.Image.Height); break;
                case Almanac.Types.Article.Types.Content.ContentOneofCase.Video: AddVideo(part.Video); break;
            }
        _scroll.Position = Vector2.Zero;
    }

    private static LocalizedKey TextOf(string id) => LocalizedKey.FromFullId(id, LocalizationEntries.LOC_ALMANAC_TEXTS);

    private void OpenLink(string articleId) => Open().SetAlmanac(_almanac).SelectArticle(articleId);

    public override void OnBackPressed()
    {
        base.OnBackPressed();
        Close();
    }

    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        Rozaru.Analytics.Get()?.SendGameEvent("almanac_article",
            new() { ["article_id"] = _currentArticleId, ["duration"] = Clock.UnscaledTime - _analyticsViewStartTime });
    }
}
