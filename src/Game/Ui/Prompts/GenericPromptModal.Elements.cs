/*
 * Makes the texts, buttons, gaps and fields that an opener puts into the dialog. Each method
 * creates its element under the parent that suits the layout, gives it a size and hands it to Add,
 * which files it with the bars or with the rows and asks for a new layout. Where the element
 * finally stands is decided later by LayOut, which relies on the sizes given here.
 */
using Engine.Ui;
using Game.Floor;

namespace Game.Ui;

/// What can stand in the dialog.
public partial class GenericPromptModal
{
    /// Texts that find their size themselves.
    public const int AutomaticSize = -1;
    private const float LargestText = 34, SmallestText = 18;
    private const float ButtonGap = 16, TitleHeight = 24, RibbonRise = 62, DropdownWidth = 440;

    public void AddText(LocalizedKey key, int fontSize, ElementLayout elementLayout, Color? color = null)
    {
        // A text that fills the top bar becomes the title on its ribbon; the other layouts get a
        // plain label.
        if (elementLayout == ElementLayout.FillTopPrompt)
        {
            AddTitle(key, fontSize, color ?? DefaultTextColor);
            return;
        }
        // AutomaticSize starts at 34 and sets 18 as the lower limit; a size that is given gets no
        // such limit.
        var label = GameKit.Text(ParentOf(elementLayout), fontSize == AutomaticSize ? LargestText : fontSize, key);
        if (fontSize == AutomaticSize) label.SmallestSize = SmallestText;
        label.Color = color ?? DefaultTextColor;
        label.Align = elementLayout switch
        {
            ElementLayout.Left or ElementLayout.LeftTopPrompt or ElementLayout.LeftBottomPrompt => TextAlign.Left,
            ElementLayout.Right or ElementLayout.RightTopPrompt or ElementLayout.RightBottomPrompt => TextAlign.Right,
            _ => TextAlign.Center,
        };
        // The text is measured now, for the width the dialog has been given so far. LayOut stacks
        // by this height and does not measure again, so the width and the border should be set
        // before texts are added.
        label.Rect.Place(new Vector2(0.5f, 1), Vector2.Zero, label.MeasureFor(RoomWidth));
        Add(label.Rect, elementLayout);
    }

    /// On cloth over the upper edge, as in every dialog.
    private void AddTitle(LocalizedKey key, int fontSize, Color color)
    {
        var room = _contentParent.AddRect("Title");
        // Only these 24 units count for the height of the top bar. The ribbon is 116 high but
        // hangs in this room raised by 62, and its own height is not added.
        room.SetHeight(TitleHeight);
        var (cloth, label) = GameKit.Ribbon(room, fontSize == AutomaticSize ? LargestText : fontSize, 56, key);
        cloth.Center(new Vector2(0.5f, 1), new Vector2(0, RibbonRise), new Vector2(_windowWidth * 0.84f, 116));
        label.Color = color;
        Add(room, ElementLayout.FillTopPrompt);
    }

    /// <summary>
    /// Panel less frame is the inset at both sides. It is taken from the rectangles, while the
    /// width comes from _windowWidth, so a new width counts here even before LayOut has applied it.
    /// </summary>
    private float RoomWidth => _windowWidth - (_panelWindow.Width - _frameRect.Width) - _contentBorder.Left - _contentBorder.Right;

    public void AddButton(Action onClickAction, LocalizedKey text, ElementLayout elementLayout, Color? buttonColor = null, Color? textColor = null)
    {
        var button = GameKit.Button(ParentOf(elementLayout), "go", text, onClickAction);      // green as it comes
        // In a room of 500 units a button gets at most (500 - 16) / 2 = 242. The limit holds for a
        // lone button, too; a narrower one keeps its width.
        button.Rect.SetWidth(MathF.Min(button.Rect.Width, (RoomWidth - ButtonGap) / 2));      // two fit beside each other
        // Passing DefaultButtonColor is the same as passing none: the button is not painted over.
        if (buttonColor is { } color && color != DefaultButtonColor) GameKit.Paint(button, color);
        if (button.Object.GetInChildren<LocalizedTextLabel>() is { } label) label.Color = textColor ?? DefaultButtonTextColor;
        Add(button.Rect, elementLayout);
    }

    /// Two stand at the sides, one in the middle.
    public void AddBottomPromptButtons(params ButtonData[] buttons)
    {
        // From four buttons on, all go to the left, where the bottom bar sets them one after
        // another. One or three buttons use the centre, which a bar can hold only once, so a
        // second call of that kind makes the next layout throw.
        ElementLayout[] places = buttons.Length switch
        {
            1 => [ElementLayout.CenterBottomPrompt],
            2 => [ElementLayout.LeftBottomPrompt, ElementLayout.RightBottomPrompt],
            3 => [ElementLayout.LeftBottomPrompt, ElementLayout.CenterBottomPrompt, ElementLayout.RightBottomPrompt],
            _ => [.. buttons.Select(_ => ElementLayout.LeftBottomPrompt)],
        };
        // A given action takes the place of Close, so it has to close the dialog itself where that
        // is wanted.
        for (int i = 0; i < buttons.Length; i++) AddButton(buttons[i].OnClickAction ?? Close, buttons[i].Text, places[i]);
    }

    public void AddSpace(float height)
    {
        // An empty row: ArrangeRows adds its height like that of the others, so it parts whatever
        // is added before and after it.
        var space = ParentOf(ElementLayout.Left).AddRect("Empty");
        space.SizeDelta = new Vector2(0, height);
        Add(space, ElementLayout.Left);
    }

    public DropDown AddDropdown(LocalizedKey[] options, ElementLayout elementLayout)
    {
        var button = Kit.Button(ParentOf(elementLayout), "neutral", " ", null, 30);
        var choice = button.Object.Add<DropDown>(made =>
            (made.Button, made.Label, made.MakeList) = (button, button.Object.GetInChildren<Label>()!, Kit.Choices));
        button.Rect.SetWidth(MathF.Min(RoomWidth, DropdownWidth));
        Kit.Text(button.Transform, "▾", 30).Rect.Place(new Vector2(1, 0.5f), new Vector2(-22, 2), new Vector2(30, 40));
        // The options become plain strings here, and must be in before entry 0 is chosen.
        choice.Options.AddRange(options.Select(option => option.GetLocalizedString()));
        choice.SetSilently(0);
        Add(button.Rect, elementLayout);
        return choice;
    }

    public TextField AddTextField(float height, ElementLayout elementLayout)
    {
        var field = Kit.Field(ParentOf(elementLayout), "");
        field.Rect.SetHeight(height);
        Add(field.Rect, elementLayout);
        return field;
    }

    /// <summary>
    /// Rests on the order of the enum: Fill is the last layout of the rows, LeftTopPrompt the first
    /// of the bars.
    /// </summary>
    private static bool IsPrompt(ElementLayout layout) => layout >= ElementLayout.LeftTopPrompt;
    private UiRect ParentOf(ElementLayout layout) => IsPrompt(layout) ? _contentParent : _scrollableContentParent;

    /// <summary>
    /// The way into both lists for every new element. Marking the dialog dirty leaves the placing
    /// to the next Update, so many additions share one layout.
    /// </summary>
    private void Add(UiRect element, ElementLayout layout)
    {
        (IsPrompt(layout) ? _promptElements : _scrollViewElements).Add(new UIElement(element, layout));
        _dirty = true;
    }
}
