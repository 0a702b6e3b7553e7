/*
 * Lays out the dialog and makes its rows, marks and buttons. Build creates the same widgets for
 * every mode, and AddButtons later hides or rearranges them. Switches come in two kinds: rows,
 * whose marks Update redraws from the saved options, and grid buttons, which keep their own state
 * in WithToggle. Both take their pictures from AddMarks, and ShowMark, RowOf and
 * PutSwitchesSideBySide depend on the nesting and child order made here.
 */
using Engine.Ui;
using Game.Client;
using Game.Floor;
using Game.Ui;

namespace Game.Meta;

public sealed partial class SettingsModal
{
    private const float RowHeight = 108, ButtonHeight = 112;
    private const float Top = 182, TallestPage = 1142;      // its title lies over that of the page behind

    protected override void Build()
    {
        var frame = _frame = DialogFrame.Build(this, hasCloseButton: true, width: 700);
        _title = frame.Title;
        (frame.Body.Spacing, frame.Body.Padding) = (new Vector2(0, 12), new Vector4(42, 78, 42, 92));
        // The frame's own button bar is not used; the page has its grid of buttons instead.
        frame.Buttons.Object.ActiveSelf = false;
        frame.HangFromTop(Top, TallestPage);
        if (ClientLevelScene.FindCurrentClientScene() is { IsRemoteServer: true })      // the battle runs elsewhere
        {
            var globe = Kit.Picture(_title.Transform.Parent!, "globe", 0.8f);
            globe.Rect.Center(new Vector2(0, 0.5f), new Vector2(-36, 0), globe.Rect.Size);
        }

        // The rows appear in the order of these calls. Each call returns the off picture, from
        // which ShowMark and RowOf find the rest of the row.
        _musicMuteImage = AddToggle(frame, "music", LocalizationEntries.UI_MUSIC, OnMusicPressed);
        _soundMuteImage = AddToggle(frame, "sound", LocalizationEntries.UI_SOUND, OnSoundPressed);
        _hapticsDisableImage = AddToggle(frame, "vibration", LocalizationEntries.UI_HAPTICS, OnHapticsPressed);
        var languageRow = AddRow(frame, "globe", LocalizationEntries.MENU_LANGUAGE);
        _languageRow = languageRow.Object;
        var language = GameKit.Button(languageRow, "neutral", null, ChooseLanguage, 34);
        language.Rect.Place(new Vector2(1, 0.5f), new Vector2(-14, 0), new Vector2(232, 96));
        _languageText = language.Object.GetInChildren<LocalizedTextLabel>()!;
        _languageText.SetNonLocalizedText(NameOf(Engine.Texts.Selected));

        // An empty room still gets the body's spacing on both sides, so the rows and the buttons
        // stand 12 + 0 + 12 = 24 apart instead of 12.
        frame.AddRoom("Gap", 0);
        _buttonGroup = frame.Transform.AddRect("Button group").Object;
        // Two cells of 300 with 16 between them make 616, which is the frame's 700 less the
        // padding of 42 on either side. Pages with one column use 616 as their cell width for the
        // same reason.
        _buttons = frame.AddAbove(_buttonGroup.Add<Grid>(grid =>
            (grid.Columns, grid.Cell, grid.Spacing, grid.FitsHeight) = (2, new Vector2(300, ButtonHeight), new Vector2(16, 12), true)));

        frame.AddRoom("Gap", 0);
        _supportIdText = frame.AddText(24, isSecond: true);
        SecretKnockButton.AddTo(_supportIdText, () => Game.Meta.QaInfoModal.Open());
        _versionText = frame.AddText(24, isSecond: true);
    }

    /// <summary>
    /// Gives a row with a picture and a caption, and leaves the right end free. The caption stops
    /// 250 before the edge, which clears the language button: 232 wide plus its distance of 14
    /// makes 246.
    /// </summary>
    private UiRect AddRow(DialogFrame frame, string icon, LocalizedKey caption)
    {
        var row = frame.AddAbove(Kit.Frame(frame.Transform, "row"));
        row.Object.Add<LayoutElement>(element => element.Preferred = new Vector2(-1, RowHeight));
        var picture = Kit.Picture(row.Transform, icon, 0.72f);
        picture.Rect.Center(new Vector2(0, 0.5f), new Vector2(56, 2), picture.Rect.Size);
        var text = GameKit.Print(row.Transform, 34, caption);
        text.Rect.Fill(108, 4, 250, 0);
        (text.Align, text.SmallestSize) = (TextAlign.Left, 24);
        return row.Rect;
    }

    /// The whole row is the button. Gives the mark that says off.
    private Image AddToggle(DialogFrame frame, string icon, LocalizedKey caption, Action pressed)
    {
        var row = AddRow(frame, icon, caption);
        var (mark, _, off) = AddMarks(row);
        // Pressing anywhere on the row counts, but only the mark shrinks, since it is the scaled
        // root.
        row.Object.Add<ScalingButton>(button => (button.ScaledRoot, button.DownScale) = (mark.Object, 0.94f)).OnClick.AddListener(pressed);
        return off;
    }

    private static (UiRect Mark, Image On, Image Off) AddMarks(Transform row)
    {
        var mark = row.AddRect("Mark");
        // The on picture must be created first: ShowMark takes child 0 of the mark to be it.
        var (on, off) = (Kit.Picture(mark, "toggle-on"), Kit.Picture(mark, "toggle-off"));
        mark.Place(new Vector2(1, 0.5f), new Vector2(-18, 2), on.Rect.Size);
        return (mark, on, off);
    }

    /// Only one of the pictures: the knob of the other would look out.
    private static void ShowMark(Image off, bool isOff)
    {
        // Takes the off picture and reaches the on picture through their common parent, so callers
        // have to keep just one reference for each switch.
        off.Object.ActiveSelf = isOff;
        off.Transform.Parent!.Children[0].Object.ActiveSelf = !isOff;
    }

    /// Below the others, over the whole width.
    private void AddWideButton(string kind, LocalizedKey title, Action onClick)
    {
        // Hangs in the frame and not in the grid, whose cells could not span both columns, and is
        // then moved to directly behind the grid. It does not count among the grid's children.
        var button = GameKit.Button(_frame.Transform, kind, title, onClick, 36);
        button.Object.Add<LayoutElement>(element => element.Preferred = new Vector2(-1, ButtonHeight));
        button.Transform.SiblingIndex = _buttonGroup.Transform.SiblingIndex + 1;
    }

    public ScalingButton AddButton(LocalizedKey title, Action onClick) => GameKit.Button(_buttonGroup.Transform, "neutral", title, onClick, 36);

    /// <summary>
    /// For text without a translation key: the button starts with an empty key, and the plain text
    /// is put into its label afterwards.
    /// </summary>
    public ScalingButton AddButton(string title, Action onClick)
    {
        var button = AddButton(LocalizedKey.Empty, onClick);
        CaptionOf(button).SetNonLocalizedText(title);
        return button;
    }

    public ScalingButton AddButtonWithBadge(LocalizedKey title, Action onClick, TolvenarkBadgeCountGetter badgeNewGetter) =>
        WithBadge(AddButton(title, onClick), badgeNewGetter);

    private static ScalingButton WithBadge(ScalingButton button, TolvenarkBadgeCountGetter badgeNewGetter)
    {
        TolvenarkBadge.Create(button.Transform).AddNewGetter(badgeNewGetter);
        return button;
    }

    /// <summary>
    /// The button itself gets an empty action because WithToggle adds the real listener, which has
    /// to flip the state before it reports it.
    /// </summary>
    public ScalingButton AddButtonCheck(LocalizedKey title, bool current, Action<bool> onClick) => WithToggle(AddButton(title, () => { }), current, onClick);

    /// What is switched looks like the switches above, not like a button.
    private static ScalingButton WithToggle(ScalingButton button, bool current, Action<bool> onClick)
    {
        // Replaces the button's look with that of a row, then moves the scaling from the whole
        // button to the mark, so that a press looks the same as on the rows above.
        var face = button.Face!;
        (face.Normal, face.Pressed, face.Off) = (Kit.Piece("row"), null, null);
        button.UpdateState();
        var caption = CaptionOf(button);
        face.Content!.Fill();
        caption.Rect.Fill(30, 4, 156, 0);
        (caption.Align, caption.Wraps, caption.Size, caption.Outline, caption.Shadow, caption.Color) = (TextAlign.Left, false, 34, 0, 0, Palette.Ink);
        var (mark, on, off) = AddMarks(face.Content);
        (button.ScaledRoot, button.DownScale) = (mark.Object, 0.94f);
        (button.ToggleOnObject, button.ToggleOffObject) = (on.Object, off.Object);
        button.SetToggle(current);
        // The captured parameter serves as the memory of the switch. It flips before the callback,
        // so one that starts as true reports false on the first press. It never reads the setting
        // again, so a setting that can change elsewhere needs SetToggle from outside, as full
        // screen does.
        button.OnClick.AddListener(() =>
        {
            current = !current;
            button.SetToggle(current);
            onClick(current);
        });
        return button;
    }

    private static LocalizedTextLabel CaptionOf(ScalingButton button) => button.Object.GetInChildren<LocalizedTextLabel>(inactiveToo: true)!;
}
