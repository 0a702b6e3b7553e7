namespace Engine.Ui;

/// A long list that makes only the rows in sight, and uses them again.
public sealed class RecyclingList : Component
{
    private readonly Dictionary<int, SceneObject> _shown = [];
    private readonly Stack<SceneObject> _spare = new();
    private readonly List<int> _gone = [];
    private int _count;

    public ScrollView View { get; set; } = null!;
    public float RowHeight { get; set; } = 100;
    public float Spacing { get; set; } = 12;

    /// Makes a row below the content; it is filled later, and again each time it is used.
    public Func<UiRect, SceneObject> Make { get; set; } = null!;
    public Action<SceneObject, int> Fill { get; set; } = null!;

    public int Count
    {
        get => _count;
        set
        {
            _count = value;
            View.Content!.SetHeight(MathF.Max(0, value * (RowHeight + Spacing) - Spacing));
            Refill();
        }
    }

    protected internal override void OnEnabled() => View.Moved += Show;
    protected internal override void OnDisabled() => View.Moved -= Show;
    protected internal override void OnFirstFrame() => Show();
    protected internal override void OnResized() => Show();

    /// The data behind the rows has changed.
    public void Refill()
    {
        foreach (var row in _shown.Values) Put(row);
        _shown.Clear();
        Show();
    }

    public SceneObject? RowAt(int index) => _shown.GetValueOrDefault(index);

    private void Show()
    {
        if (Make is null || View?.Content is not { } content) return;
        float step = RowHeight + Spacing, top = View.Offset.Y;
        int first = Math.Max(0, Maths.FloorToInt(top / step)), last = Math.Min(_count - 1, Maths.FloorToInt((top + View.Rect.Height) / step));

        _gone.Clear();
        foreach (int index in _shown.Keys)
            if (index < first || index > last) _gone.Add(index);
        foreach (int index in _gone)
        {
            Put(_shown[index]);
            _shown.Remove(index);
        }

        for (int i = first; i <= last; i++)
        {
            if (_shown.ContainsKey(i)) continue;
            if (!_spare.TryPop(out var row)) row = Make(content);
            var rect = (UiRect)row.Transform;
            (rect.AnchorMin, rect.AnchorMax, rect.Pivot) = (new Vector2(0, 1), Vector2.One, new Vector2(0.5f, 1));
            rect.SizeDelta = new Vector2(0, RowHeight);
            rect.AnchoredPosition = new Vector2(0, -i * step);
            row.ActiveSelf = true;
            _shown[i] = row;
            Fill(row, i);
        }
    }

    private void Put(SceneObject row)
    {
        row.ActiveSelf = false;
        _spare.Push(row);
    }
}
