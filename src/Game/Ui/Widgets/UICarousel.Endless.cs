namespace Game.Ui;

public sealed partial class UICarousel
{
    /// An endless one counts on: behind the last slide comes the first.
    private int InList(int slide) => _infiniteScroll ? (slide % _slides.Count + _slides.Count) % _slides.Count : Math.Clamp(slide, 0, _slides.Count - 1);

    /// Each slide lies in the lap that is nearest to the window.
    private void BringRound()
    {
        int count = _slides.Count;
        if (count < 2 || _mainScroll.Content is not { } content) return;
        float gap = _mainScroll.Range.X / (count - 1), first = content.Area.X + _mainScroll.Rect.Width / 2, now = ScrollPosition * (count - 1);
        for (int i = 0; i < count; i++)
        {
            var slide = (UiRect)_slides[i].Transform;
            float place = first + gap * (i + count * MathF.Round((now - i) / count));
            slide.LocalPosition = new Vector3(place - slide.Area.Center.X * slide.LocalScale.X, slide.LocalPosition.Y, slide.LocalPosition.Z);
        }
    }
}
