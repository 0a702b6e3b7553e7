using Engine.Ui;
using Proto;

namespace Game.Meta;

/// How a day's gift looks: a board with the day, its things, and a check once it is taken.
internal sealed class GiftBox : Component
{
    public const int Columns = 3;
    public static readonly Vector2 Size = new(196, 252);

    public LocalizedTextLabel DayText { get; private set; } = null!;
    public SceneObject Checkmark { get; private set; } = null!;
    public SceneObject Frame { get; private set; } = null!;
    public ScalingButton Button { get; private set; } = null!;
    public UiRect ClockPin { get; private set; } = null!;
    private ProductContentArea _things = null!;
    private Image _board = null!;
    private Image? _picture;

    public static GiftBox Create(Transform parent) => SceneObject.Build("Gift", parent, made => made.Add<GiftBox>().BuildLook(), isRect: true).Get<GiftBox>()!;

    private void BuildLook()
    {
        var frame = Transform.AddRect("Can be taken").Fill(0, 4, 0, 20);
        frame.Object.Add<Image>(image => (image.Color, image.CornerRadius, image.TakesHits) = (Palette.Ink, 30, false));
        frame.AddRect("Gold").Fill(5, 5, 5, 5).Object.Add<Image>(image => (image.Color, image.CornerRadius, image.TakesHits) = (Palette.Critical, 26, false));
        Frame = frame.Object;
        _board = Kit.Frame(Transform, "row");
        var box = _board.Rect.Fill(12, 14, 12, 32);
        _things = ProductContentArea.Create(box.AddRect("Things").Center(new Vector2(0.5f, 0.5f), new Vector2(0, -2), new Vector2(240, 140)), 4);
        Button = Transform.AddRect("Touch").Fill(0, 0, 0, 0).Object.Add<HitArea>().Object.Add<ScalingButton>(button => button.ScaledRoot = Object);
        var board = Kit.Frame(Transform, "plank");
        board.TakesHits = false;
        board.Rect.Center(new Vector2(0.5f, 1), new Vector2(0, -24), new Vector2(150, 48));
        DayText = GameKit.Print(board.Transform, 28);
        DayText.Rect.Fill(20, 0, 20, 0);      // between the nails
        (DayText.Wraps, DayText.SmallestSize) = (false, 20);
        var check = Kit.Picture(Transform, "check", 1.4f);
        check.Rect.Center(new Vector2(0.5f, 0.45f), Vector2.Zero, check.Rect.Size);
        Checkmark = check.Object;
        ClockPin = Transform.AddRect("Clock").Bottom(44, -4, 6);
        ClockPin.Object.Add<Image>(image => (image.Color, image.CornerRadius, image.TakesHits) = (Palette.Ink, 20, false));
        (Checkmark.ActiveSelf, Frame.ActiveSelf, ClockPin.Object.ActiveSelf) = (false, false, false);
    }

    public void Show(Prize? prize, bool tellsWhatItIs = false)
    {
        int count = _things.Fill(prize, tellsWhatItIs ? CardCollection.CardSettingsWithToast : CardCollection.CardSettings);
        float scale = count < 2 ? 1.24f : count == 2 ? 0.78f : 0.52f;
        _things.Rect.LocalScale = new Vector3(scale, scale, 1);
    }

    /// For gifts with a look of their own; some also have a name.
    public void ShowPicture(string address, LocalizedKey? name = null)
    {
        _things.Object.ActiveSelf = false;
        _picture = _board.Transform.AddRect("Picture").Fill(12, name is null ? 16 : 50, 12, 30).Object.Add<Image>(image => (image.KeepsAspect, image.TakesHits) = (true, false));
        _picture.Object.Add<AsyncImageLoader>().LoadSpriteFromAddress(address, true);
        if (name is null) return;
        var text = GameKit.Print(_board.Transform, 26, name);
        text.Rect.Bottom(40, 14, 12);
        (text.Wraps, text.SmallestSize) = (false, 16);
    }

    public void SetGolden(bool isGolden) => _board.Color = isGolden ? Palette.Critical : Color.White;

    public void SetTaken(bool isTaken)
    {
        Checkmark.ActiveSelf = isTaken;
        EventPage.SetDimmed(_picture ?? (Component)_things, isTaken);
    }

    /// A grid of gifts below each other, so many rows high at most.
    public static UiRect AddGrid(DialogFrame frame, int count, float mostRows)
    {
        int rows = Math.Max(1, (count + Columns - 1) / Columns);
        var scroll = Kit.Scroll(frame.AddRoom("Days", MathF.Min(rows, mostRows) * (Size.Y + 8)));
        var area = scroll.Content!;
        area.Object.Get<Column>()!.Destroy();
        area.Object.Add<Grid>(grid => (grid.Columns, grid.Cell, grid.Spacing, grid.Alignment, grid.FitsHeight) = (Columns, Size, new Vector2(1, 8), new Vector2(0.5f, 1), true));
        return area;
    }
}
