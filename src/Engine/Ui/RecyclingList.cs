namespace Engine.Ui;

/// A long list that makes only the rows in sight, and uses them again.
public sealed class RecyclingList : Component
{
    private readonly Dictionary<int, SceneObject> _shown = [];
    private readonly Stack<SceneObject> _spare = new();
    private readonly List<int> _gone = [];
    private readonly List<float> _tops = [0];      // of each row, and the end of the last
    private int _count;
    private bool _hasPulled;

    public ScrollView View { get; set; } = null!;
    public float RowHeight { get; set; } = 100;
    public float Spacing { get; set; } = 12;

    /// For rows of different heights.
    public Func<int, float>? HeightOf { get; set; }

    /// Makes a row below the content; it is filled later, and again each time it is used.
    public Func<UiRect, SceneObject> Make { get; set; } = null!;
    public Action<SceneObject, int> Fill { get; set; } = null!;

    /// How far above the first row a finger has to drag to ask for more.
    public float PullDistance { get; set; } = 80;

    /// Time to load more. At the bottom, the last row is enough: wheel and keys end there.
    public event Action? PulledAtTop, PulledAtBottom;

    /// More rows at the end leave those in sight alone.
    public int Count
    {
        get => _count;
        set
        {
            bool grows = value > _count && _count > 0;
            _count = value;
            if (grows) Arrange();
            else Refill();
        }
    }

    protected internal override void OnEnabled()
    {
        View.Moved += OnMoved;
        View.Pulled += AskAgain;
    }

    protected internal override void OnDisabled()
    {
        View.Moved -= OnMoved;
        View.Pulled -= AskAgain;
    }

    protected internal override void OnFirstFrame() => Show();
    protected internal override void OnResized() => Show();

    /// The data behind the rows has changed.
    public void Refill()
    {
        foreach (var row in _shown.Values) Put(row);
        _shown.Clear();
        Arrange();
    }

    public SceneObject? RowAt(int index) => _shown.GetValueOrDefault(index);

    /// Brings a row into sight, made or not.
    public void ScrollTo(int index) =>
        View.Offset = new Vector2(View.Offset.X,
            Math.Clamp(_tops[index] - (View.Rect.Height - (_tops[index + 1] - _tops[index] - Spacing)) / 2, 0, View.Range.Y));

    private void Arrange()
    {
        _tops.RemoveRange(1, _tops.Count - 1);
        for (int i = 0; i < _count; i++) _tops.Add(_tops[i] + (HeightOf?.Invoke(i) ?? RowHeight) + Spacing);
        View.Content!.SetHeight(MathF.Max(0, _tops[^1] - Spacing));
        Show();
    }

    /// What was asked for may not have come.
    private void AskAgain() => _hasPulled = false;

    private void OnMoved()
    {
        float offset = View.Offset.Y;
        bool isAbove = View.IsHeld && offset < -PullDistance, isAtEnd = offset > 0 && offset > View.Range.Y - 1;
        if ((isAbove || isAtEnd) && !_hasPulled) (isAbove ? PulledAtTop : PulledAtBottom).Tell();
        _hasPulled = isAbove || isAtEnd;
        Show();
    }

    private void Show()
    {
        if (Make is null || View?.Content is not { } content) return;
        float top = View.Offset.Y, bottom = top + View.Rect.Height;
        int first = Math.Max(0, Before(top)), last = Math.Min(_count - 1, Before(bottom));

        _gone.Clear();
        foreach (int index in _shown.Keys)
            if (index < first || index > last) _gone.Add(index);
        foreach (int index in _gone)
        {
            Put(_shown[index]);
            _shown.Remove(index);
        }
        for (int i = first; i <= last; i++)
            if (!_shown.ContainsKey(i)) Take(i, content);
    }

    /// The last row that starts above a height.
    private int Before(float height)
    {
        int found = _tops.BinarySearch(height);
        return found >= 0 ? found : ~found - 1;
    }

    private void Take(int index, UiRect content)
    {
        if (!_spare.TryPop(out var row)) row = Make(content);
        var rect = (UiRect)row.Transform;
        (rect.AnchorMin, rect.AnchorMax, rect.Pivot) = (new Vector2(0, 1), Vector2.One, new Vector2(0.5f, 1));
        rect.SizeDelta = new Vector2(0, _tops[index + 1] - _tops[index] - Spacing);
        rect.AnchoredPosition = new Vector2(0, -_tops[index]);
        row.ActiveSelf = true;
        _shown[index] = row;
        Fill(row, index);
    }

    private void Put(SceneObject row)
    {
        row.ActiveSelf = false;
        _spare.Push(row);
    }
}
