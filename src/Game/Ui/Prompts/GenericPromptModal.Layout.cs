/*
 * Turns the sizes of the elements and the wishes of the opener into a window height and a place
 * for each element. LayOut runs from Update when something has changed. It arranges the bottom
 * bar, the top bar and the rows, adds up their heights, and then decides whether the window can
 * hold them or the rows must scroll. The Arrange methods do two things at once: they place their
 * elements and return the height needed.
 */
using static Core.RectTransformExtensions;
using static Core.RectTransformExtensions.RectTransformAnchorPreset;

namespace Game.Ui;

/// Finds the height of the window, and a place for everything in it.
public partial class GenericPromptModal
{
    private void LayOut()
    {
        _panelWindow.SetWidth(_windowWidth);
        (_contentParent.OffsetMin, _contentParent.OffsetMax) =
            (new Vector2(_contentBorder.Left, _contentBorder.Bottom), new Vector2(-_contentBorder.Right, -_contentBorder.Top));
        float bottom = MathF.Max(_preferredBottomPromptHeight, ArrangeBottomBar());
        // The real height of the bar is kept beside the reserved one, because the rows are later
        // centred in the room that the bar leaves unused.
        float bar = ArrangeTopBar(), top = MathF.Max(_preferredTopPromptHeight, bar);
        float content = MathF.Max(_preferredContentHeight, ArrangeRows());

        // Everything except the rows: the insets of the frame, both bars and the border.
        float around = _panelWindow.Height - _frameRect.Height + top + bottom + _contentBorder.Top + _contentBorder.Bottom;
        var view = _scrollView.Rect;
        view.SetAnchorPreset(TopStretch, true, true);
        // With 300 around and a limit of 1000, rows of 900 are too high: the window becomes 1000,
        // the view 700, and the rows scroll. Rows of 400 give a window of 700 without scrolling.
        bool isTooHigh = around + content > _windowMinMaxHeight.Max;
        _scrollView.IsHorizontal = false;
        _scrollView.IsVertical = _scrollViewBackground.Object.ActiveSelf = isTooHigh;
        _panelWindow.SetHeight(Math.Clamp(around + content, _windowMinMaxHeight.Min, _windowMinMaxHeight.Max));
        view.SetHeight(isTooHigh ? MathF.Max(0, _windowMinMaxHeight.Max - around) : content);
        // What is left over when the lower limit makes the window higher than its contents need.
        float spare = MathF.Max(0, _windowMinMaxHeight.Min - around - content);
        // With a bar of 44, a reserved top of 90 and 100 to spare, the view starts 117 below the
        // top edge, with equal room above and below it. Scrolling rows start right under the
        // reserved top.
        view.AnchoredPosition = new Vector2(0, isTooHigh ? -top : -(bar + top + spare) / 2);      // in the middle of what is really free
        // Scrolling rows hang from the top at their full height, which is more than the view
        // shows. Otherwise they fill the view, which is then just as high as they are.
        _scrollableContentParent.SetAnchorPreset(isTooHigh ? TopStretch : StretchStretch, true, true);
        if (isTooHigh) _scrollableContentParent.SetHeight(content);
    }

    private float ArrangeRows()
    {
        float y = 0;
        foreach (var (rect, layout) in _scrollViewElements)
        {
            // Read before the preset is applied, so that nothing the preset does to the rectangle
            // can alter the sum.
            float height = rect.Height;
            rect.SetAnchorPreset(layout switch
            {
                ElementLayout.Left => TopLeft,
                ElementLayout.Center => TopCenter,
                ElementLayout.Right => TopRight,
                ElementLayout.FillWidth => TopStretch,
                _ => StretchStretch,
            }, true, layout is ElementLayout.FillWidth or ElementLayout.Fill);
            // Down is negative: rows of 40 and 60 stand at 0 and -40, and the result is 100.
            rect.AnchoredPosition = new Vector2(0, -y);
            y += height;
        }
        return y;
    }

    private float ArrangeTopBar() => ArrangeBar(ElementLayout.LeftTopPrompt, TopLeft, TopCenter, TopRight, TopStretch, linesUpLeft: false);
    private float ArrangeBottomBar() => ArrangeBar(ElementLayout.LeftBottomPrompt, BottomLeft, BottomCenter, BottomRight, BottomStretch, linesUpLeft: true);

    /// The four layouts of a bar follow each other: left, centre, right, all of it.
    private float ArrangeBar(ElementLayout first, RectTransformAnchorPreset left, RectTransformAnchorPreset center, RectTransformAnchorPreset right,
        RectTransformAnchorPreset all, bool linesUpLeft)
    {
        float fromLeft = 0, fromRight = 0, height = 0;
        bool hasCenter = false;
        foreach (var (rect, layout) in _promptElements)
        {
            // The bottom bar starts at 9, so CenterBottomPrompt, 10, gives 1. Layouts of the other
            // bar fall outside 0 to 3 and are skipped.
            int place = layout - first;
            if (place is < 0 or > 3) continue;
            height = MathF.Max(height, rect.Height);
            switch (place)
            {
                case 0:
                    rect.SetAnchorPreset(left, true);
                    rect.AnchoredPosition = new Vector2(fromLeft, 0);
                    // At the bottom the next left element starts where this one ends; at the top
                    // they all start at the edge.
                    if (linesUpLeft) fromLeft += rect.Width;
                    break;
                case 1:
                    // Leaves Update before _dirty is cleared, so the next Update tries the layout
                    // again.
                    if (hasCenter) throw new InvalidOperationException("Not supported with two centers, add support here");
                    hasCenter = true;
                    rect.SetAnchorPreset(center, true, true);
                    break;
                case 2:
                    rect.SetAnchorPreset(right, true);
                    rect.AnchoredPosition = new Vector2(fromRight, 0);
                    // Right elements grow inwards: after one of 100 the next stands at -100.
                    fromRight -= rect.Width;
                    break;
                default: rect.SetAnchorPreset(all, true, true); break;
            }
        }
        // A title room of 24 with a padding of 40 gives 44. A bar without height takes no padding
        // either.
        return height > 0 ? height + _promptsPadding / 2 : 0;
    }
}
