/*
 * Holds the state of a dialog that is put together by calls, and takes it from opening to layout.
 * Build makes the window, the area of the bars and the scroll view inside it, and has to run
 * before elements are added, since it creates their parents. Setters and additions only record
 * what is wanted and set _dirty; the next Update then runs LayOut once for all of them.
 */
using Engine.Ui;
using Game.Floor;
using Proto.Vantor;

namespace Game.Ui;

/// A dialog that its opener puts together: rows that scroll when they must, between a bar at the top and one at the bottom.
[Dialog("Generic/GenericPromptModal")]
public partial class GenericPromptModal : Modal
{
    /// The last eight belong to the bars.
    public enum ElementLayout
    {
        /// <summary>
        /// The order is part of the logic: IsPrompt compares with LeftTopPrompt, and ArrangeBar
        /// counts from the first layout of its bar. A new layout for rows belongs before
        /// LeftTopPrompt, and the four of each bar must stay together.
        /// </summary>
        Left, Center, Right, FillWidth, Fill,
        LeftTopPrompt, CenterTopPrompt, RightTopPrompt, FillTopPrompt, LeftBottomPrompt, CenterBottomPrompt, RightBottomPrompt, FillBottomPrompt,
    }

    public readonly record struct UIElement(UiRect RectTransform, ElementLayout Layout);

    /// Without an action the button closes the dialog.
    public readonly record struct ButtonData(LocalizedKey Text, Action? OnClickAction = null);

    /// In logical units.
    public readonly record struct Border(int Left, int Right, int Top, int Bottom);

    public static readonly Color DefaultButtonColor = new(0.6117647f, 0.8705883f, 0.0784314f), DefaultTextColor = Color.White,
        DefaultButtonTextColor = Color.White;

    /// <summary>
    /// The order of adding is the order on the screen: rows from top to bottom, elements of a bar
    /// from their edge inwards.
    /// </summary>
    private readonly List<UIElement> _scrollViewElements = [], _promptElements = [];
    private UiRect _panelWindow = null!, _frameRect = null!, _contentParent = null!, _scrollableContentParent = null!;
    private ScrollView _scrollView = null!;
    private Image _scrollViewBackground = null!;
    private bool _dirty;

    // What openers set, in logical units
    private Border _contentBorder;
    private (float Min, float Max) _windowMinMaxHeight = (100, 1000);
    private float _windowWidth = 640, _promptsPadding = 40;
    /// <summary>
    /// Lower bounds, not fixed heights: LayOut takes the larger of these and what the elements
    /// need. A preferred 90.3 wins over a title bar of 44.
    /// </summary>
    private float _preferredTopPromptHeight, _preferredBottomPromptHeight = 0, _preferredContentHeight = 0;

    public static GenericPromptModal Open() => UIModalService.Open<GenericPromptModal>();

    public static GenericPromptModal OpenSmallMessageBox(LocalizedKey title, LocalizedKey body, params ButtonData[] buttons)
    {
        // With both limits equal the height does not follow the text: a short body stands in the
        // middle of the free room, a long one scrolls. The width is set first because the body is
        // measured for it.
        var modal = Open().SetModalHeightRange(540, 540).SetModalWidth(600);
        modal.AddText(title, 40, ElementLayout.FillTopPrompt);
        modal.SetPreferredTopPromptHeight(90.3f);
        modal.AddText(body, 30, ElementLayout.FillWidth);
        modal.AddBottomPromptButtons(buttons);
        return modal;
    }

    public static GenericPromptModal OpenSmallMessageBox(TextRef titleTextRef, TextRef bodyTextRef) =>
        OpenSmallMessageBox(new LocalizedKey(titleTextRef), new LocalizedKey(bodyTextRef));

    protected override void Build()
    {
        var wood = Kit.Frame(Transform.AddRect("Content").Fill(), "dialog");
        // Only a starting size; LayOut sets width and height anew once anything was added or set.
        _panelWindow = wood.Rect.Center(new Vector2(0.5f, 0.5f), Vector2.Zero, new Vector2(_windowWidth, _windowMinMaxHeight.Min));
        // Texts here are white: they stand on night, not on birch.
        _panelWindow.AddRect("Night").Fill(34, 61, 34, 37)
            .Object.Add<Image>(image => (image.Color, image.CornerRadius, image.TakesHits) = (Palette.NightDark, 21, false));
        _frameRect = _panelWindow.AddRect("Frame").Fill(46, 74, 46, 54);
        _contentParent = _frameRect.AddRect("Bars").Fill();
        var view = _contentParent.AddRect("Scroll").Fill();
        view.Object.Add<HitArea>();
        view.Object.Add<ClipArea>();
        // Shown only while the rows scroll; LayOut switches it.
        _scrollViewBackground = view.AddRect("Background").Fill()
            .Object.Add<Image>(image => (image.Color, image.TakesHits) = (Palette.Ink.WithAlpha(0.12f), false));
        _scrollableContentParent = view.AddRect("Rows").Fill();
        _scrollView = view.Object.Add<ScrollView>(made => made.Content = _scrollableContentParent);
        var close = GameKit.Icon(_panelWindow, "close");      // some have no other button
        close.Rect.Center(Vector2.One, new Vector2(-32, -22), close.Rect.Size);
        CloseButton = close;
    }

    protected override void OnFirstFrame()
    {
        base.OnFirstFrame();
        // If nothing was added or set, LayOut has no reason to run, so scrolling is switched off
        // here.
        if (!_dirty) (_scrollView.IsHorizontal, _scrollView.IsVertical) = (false, false);
    }

    protected override void Update()
    {
        base.Update();
        if (!_dirty) return;
        LayOut();
        // Cleared only after the layout has succeeded.
        _dirty = false;
    }

    public GenericPromptModal SetContentBorder(Border offsets) => Set(() => _contentBorder = offsets);
    public GenericPromptModal SetPromptsPadding(int amount) => Set(() => _promptsPadding = amount);
    public GenericPromptModal SetModalWidth(float width) => Set(() => _windowWidth = width);
    public GenericPromptModal SetPreferredTopPromptHeight(float height) => Set(() => _preferredTopPromptHeight = height);

    /// No higher than the screen.
    public GenericPromptModal SetModalHeightRange(float min, float max) =>
        Set(() => _windowMinMaxHeight = (MathF.Max(0, min), MathF.Min(max, Host.Screen.Size.Y / Host.Screen.Scale)));

    /// <summary>
    /// The limits as they were kept, not as they were asked for. On a screen 1080 pixels high with
    /// a scale of 1.5, a wanted maximum of 1000 becomes 720.
    /// </summary>
    public (float Min, float Max) ModalHeightRange => _windowMinMaxHeight;

    /// <summary>
    /// Setters go through here so that the change reaches the window: a field written directly
    /// would wait until something else marks the dialog dirty. Returning the dialog lets calls be
    /// chained.
    /// </summary>
    private GenericPromptModal Set(Action set)
    {
        set();
        _dirty = true;
        return this;
    }
}
