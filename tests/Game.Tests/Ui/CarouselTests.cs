/*
 * Checks that a carousel snaps to the right page after a drag and that it runs on endlessly past
 * its last page. The template is a horizontal scroll view one page wide over a row of three pages,
 * and the selection callback stores the page in front. Tests call Make first, then Init with the
 * page to start on, and step the host until the carousel has settled.
 */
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
            HitArea
            /Row
                UiRect AnchorMin = 0 0.5, AnchorMax = 0 0.5, Pivot = 0 0.5, SizeDelta = 1200 200
        """));

    public void Dispose() => _content.Dispose();

    private readonly List<SceneObject> _pages = [];
    private SceneObject? _inFront;

    private UICarousel Make()
    {
        var carousel = Assets.LoadNow<Template>("Carousel").Result!.Instantiate<UICarousel>(Canvas.Create("Canvas").Transform);
        carousel.OnSlideSelected = page => _inFront = page;
        for (int i = 0; i < 3; i++)
        {
            // Pages lie edge to edge at 0, 400 and 800, which fills the row's 1200 units.
            _pages.Add(carousel.Transform.Find("Row")!.AddRect($"Page {i}").Place(new Vector2(0, 0.5f), new Vector2(i * Page, 0),
                new Vector2(Page, 200)).Object);
            carousel.AddSlide(_pages[i], null, -1);
        }
        return carousel;
    }

    [Fact]
    public void A_page_that_is_drawn_right_into_its_place_is_the_chosen_one()
    {
        var carousel = Make();
        carousel.Init(_pages[0]);
        _content.Host.Step(0.02f);
        var finger = (Vector2)carousel.Rect.PointToWorld(carousel.Rect.Area.Center);
        for (int step = 0; step <= 30; step++)
        {
            // Twenty moves of 20 logical units, scaled to pixels, add up to exactly one page. The
            // finger then rests until step 30 lifts it, so no speed is left to carry the carousel
            // on.
            if (step is > 0 and <= 20) finger.X -= Page * Interface.Current.Scale / 20;      // then it rests
            _content.Host.Input.Touch(0, finger, isDown: step < 30);
            _content.Host.Step(0.02f);
        }
        for (int i = 0; i < 5; i++) _content.Host.Step(0.02f);
        Assert.Equal((1, _pages[1]), (carousel.CurrentSlideIndex, _inFront));
    }

    [Fact]
    public void Behind_the_last_page_comes_the_first()
    {
        var carousel = Make();
        carousel.Init(_pages[2]);
        Assert.Equal(_pages[2], _inFront);

        carousel.SetFocusToSlide(3, animated: true);
        // Index 3 is one past the last page and shows page 0. The index isn't wrapped back to 0.
        Assert.True(_content.Host.RunUntil(() => carousel.CurrentSlideIndex == 3 && _inFront == _pages[0] && PlaceOf(0) == 0));
        // Page 1 lies to the right and page 2 to the left of page 0, so the last page has been
        // moved in front of the first.
        Assert.Equal((Page, -Page), (PlaceOf(1), PlaceOf(2)));

        // Distance between the middles, divided by the scale to get logical units again.
        float PlaceOf(int page) => MathF.Round((MiddleOf((UiRect)_pages[page].Transform) - MiddleOf(carousel.Rect)) / Interface.Current.Scale);
        static float MiddleOf(UiRect rect) => rect.PointToWorld(rect.Area.Center).X;
    }
}
