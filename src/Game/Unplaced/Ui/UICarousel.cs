/*
 * Slide, dot and auto-play control for the carousel. _slides, _dots and _dotsVariantIndex are
 * matched by index, so removing a slide has to remove its entry from each, though there may be
 * fewer dots than slides.
 */
namespace Game.Ui;

public sealed partial class UICarousel
{
    public int SlideCount => _slides.Count;

    public bool IsAutoPlaying => !_autoPlayLock;

    /// Another look for the dot of a slide, and for the selector while it is there.
    public void SetDotsVariantIndex(SceneObject? slide, int variant)
    {
        int index = slide is null ? -1 : _slides.IndexOf(slide);
        // Catches a null or unknown slide (-1) and a slide that has no dot.
        if (index < 0 || index >= _dots.Count) return;
        // The variant is stored even when the dot has no selector to show it.
        _dotsVariantIndex[index] = variant;
        _dots[index].Get<SceneObjectSelector>()?.SelectObjectByIndex(variant);
    }

    public void SetScrollableLock(bool isLocked) => _mainScroll.Enabled = !isLocked;

    public void SetAutoPlayLock(bool isLocked)
    {
        _autoPlayLock = isLocked;
        // Locking drops the elapsed time, so that play starts from zero after unlocking.
        if (isLocked) _autoPlayTime = 0;
    }

    public void RemoveSlide(SceneObject slide)
    {
        // Goes backwards, so that a removal doesn't shift the slides still to be checked.
        for (int i = _slides.Count - 1; i >= 0; i--)
            if (_slides[i] == slide) RemoveSlide(i);
    }

    public void RemoveSlide(int index)
    {
        _slides[index].Destroy();
        _slides.RemoveAt(index);
        if (index < _dots.Count)
        {
            _dots[index].Destroy();
            _dots.RemoveAt(index);
            _dotsVariantIndex.RemoveAt(index);
        }
        // Indexes after the removed one have moved down, so the remembered lit dot no longer
        // holds.
        _litDot = -1;
        _mainScroll.IsHorizontal = _slides.Count > 1;
        // The same index now belongs to the next slide: removing 1 from 0, 1, 2 focuses the former
        // 2.
        SetFocusToSlide(index, _slides.Count > 1);
    }
}
