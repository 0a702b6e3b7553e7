/*
 * Keeps a chosen index and shows its text, and opens a list on a canvas in front to choose
 * another. Button, Label and MakeList must be set before they are used: the button by the first
 * frame, the list maker by the first Open. A choice comes back through Choose, which closes the
 * list and sets Value; touches beside it, Escape and disabling go to Close.
 */
namespace Engine.Ui;

/// A button that opens a list to choose from.
public sealed class DropDown : Component
{
    private const float Margin = 12;      // to the edges of the window, in logical units

    /// <summary>
    /// -1 while nothing is chosen.
    /// </summary>
    private int _value = -1;
    private SceneObject? _open;
    private Canvas? _cover;

    public Button Button { get; set; } = null!;
    public Label Label { get; set; } = null!;
    public List<string> Options { get; } = [];

    /// Makes the open list below a parent, with a row for each option that calls back with its index.
    public Func<UiRect, IReadOnlyList<string>, Action<int>, SceneObject> MakeList { get; set; } = null!;

    public event Action<int>? Changed;

    public bool IsOpen => _open.Exists();

    public int Value
    {
        get => _value;
        set
        {
            // Setting the same index again tells nobody, and one outside the options is ignored.
            if (_value == value || value < 0 || value >= Options.Count) return;
            SetSilently(value);
            Changed.Tell(value);
        }
    }

    /// <summary>
    /// Does not check the index: one outside the options is stored, too, and empties the label. So
    /// -1 clears the choice.
    /// </summary>
    public void SetSilently(int value)
    {
        _value = value;
        Label.Text = value >= 0 && value < Options.Count ? Options[value] : "";
    }

    protected internal override void OnFirstFrame() => Button.Clicked += Toggle;
    protected internal override void OnDisabled() => Close();

    private void Toggle()
    {
        if (IsOpen) Close();
        else Open();
    }

    /// In front of everything; a touch beside it closes it.
    public void Open()
    {
        Interface.Current.AnswerBack(Close);
        _cover = Canvas.Create("Open list", 32000, Scene);
        var beside = new SceneObject("Beside", _cover.Transform, isRect: true);
        ((UiRect)beside.Transform).Fill();
        beside.Add<HitArea>();
        beside.Add<Button>().Clicked += Close;

        _open = MakeList(_cover.Rect, Options, Choose);
        var list = (UiRect)_open.Transform;
        float scale = Interface.Current.Scale;
        // The cover counts logical units from the window's lower left, hence the division and the
        // zero anchors below.
        Vector2 low = Transform.PointToWorld(Rect.Area.Min) / scale;
        (list.AnchorMin, list.AnchorMax) = (Vector2.Zero, Vector2.Zero);
        // The list hangs below the button unless it would come too near the lower edge: at 100
        // units up, a list 150 high goes above.
        bool isAbove = low.Y - list.Height < Margin;
        // The inner Max keeps the upper limit from falling below the lower one, for which
        // Math.Clamp throws.
        float side = Math.Clamp(low.X, Margin, MathF.Max(Margin, Screen.LogicalWidth - Margin - list.Width));
        list.Pivot = new Vector2(0, isAbove ? 0 : 1);
        list.AnchoredPosition = new Vector2(side, isAbove ? Transform.PointToWorld(new Vector3(0, Rect.Area.YMax, 0)).Y / scale : low.Y);
    }

    private void Choose(int index)
    {
        // Closed first, so that those who hear of the change find no open list.
        Close();
        Value = index;
    }

    public void Close()
    {
        if (_cover is null) return;
        Interface.Current.NoLongerAnswerBack(Close);
        // The canvas may already be gone, for instance with its scene.
        if (_cover.Exists()) _cover.Object.Destroy();
        (_cover, _open) = (null, null);
    }
}
