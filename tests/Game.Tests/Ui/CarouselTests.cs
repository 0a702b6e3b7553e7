using Engine;
using Engine.Ui;
using Game.Ui;

/// Pages that snap into place.
public sealed class CarouselTests : IDisposable
{
    private const float Page = 400;      // logical units

    private readonly ContentFolder _content = new(("Carousel.template", """
        /Carousel
            UiRect SizeDelta = 400 200
            ScrollView Content = Row, IsHorizontal = true, IsVertical = false
            UICarousel MainScroll = ., InfiniteScroll = true
            /Row
                UiRect AnchorMin = 0 0.5, AnchorMax = 0 0.5, Pivot = 0 0.5, SizeDelta = 1200 200
        """));

    public void Dispose() => _content.Dispose();

    [Fact]
    public void Behind_the_last_page_comes_the_first()
    {
        var carousel = Assets.LoadNow<Template>("Carousel").Result!.Instantiate<UICarousel>(Canvas.Create("Canvas").Transform);
        var pages = new List<SceneObject>();
        SceneObject? inFront = null;
        carousel.OnSlideSelected = page => inFront = page;
        for (int i = 0; i < 3; i++)
        {
            pages.Add(carousel.Transform.Find("Row")!.AddRect($"Page {i}").Place(new Vector2(0, 0.5f), new Vector2(i * Page, 0),
                new Vector2(Page, 200)).Object);
            carousel.AddSlide(pages[i], null, -1);
        }
        carousel.Init(pages[2]);
        Assert.Equal(pages[2], inFront);

        carousel.SetFocusToSlide(3, animated: true);
        Assert.True(_content.Host.RunUntil(() => carousel.CurrentSlideIndex == 3 && inFront == pages[0] && PlaceOf(0) == 0));
        Assert.Equal((Page, -Page), (PlaceOf(1), PlaceOf(2)));

        float PlaceOf(int page) => MathF.Round((MiddleOf((UiRect)pages[page].Transform) - MiddleOf(carousel.Rect)) / Interface.Current.Scale);
        static float MiddleOf(UiRect rect) => rect.PointToWorld(rect.Area.Center).X;
    }
}
