/*
 * Lets a Drawer be made, fed and dropped by buttons, one request a frame. A click only stores an
 * action through Ask; Update carries it out, clears it, shows the buttons that fit the new state
 * and then feeds the drawer. Whether _debugDraw is null decides which buttons are shown, and
 * _graph is 0 as long as there is no graph. Camera and font are made once and serve each drawer in
 * turn.
 */
using Core.DebugDraw;
using Engine.Ui;
using Game.Floor;
using Game.Ui;

namespace Game.DevTools;

/// For trying the debug drawer by hand: makes and drops one, feeds a graph with the mouse, adds a text and a stream of lines.
public sealed class DebugDrawTestScene : Component
{
    public enum Action { None, CreateGraph, RemoveGraph, Dispose, Create, CreateText, BadDispose }

    private const int CameraDepth = 1001;
    private const float TextTime = 2, LineTime = 2, LineReach = 100;      // seconds, pixels
    private const float Head = 130, Row = 100, Width = 420;               // logical units

    private readonly List<(ScalingButton Button, bool NeedsDrawer)> _buttons = [];
    private Drawer? _debugDraw;
    private Camera _debugDrawCamera = null!;
    private FontParameters _font = null!;
    private uint _graph;
    /// <summary>
    /// Holds one request only: of two made in the same frame, the later one wins.
    /// </summary>
    private Action _action;
    private bool _addLines;
    private LocalizedTextLabel _memory = null!;

    /// Done in the next frame.
    public void Ask(Action action) => _action = action;

    protected override void OnCreated()
    {
        _font = DebugFont.Load();
        var sheet = Canvas.Create("Debug drawing", scene: Scene).Transform;
        _memory = GameKit.Text(sheet, 24);
        _memory.Rect.Top(50, Head, 12);
        AddButton("Create", Action.Create, needsDrawer: false);
        AddButton("Dispose", Action.Dispose);
        AddButton("Dispose (forget)", Action.BadDispose);
        AddButton("Create Graph", Action.CreateGraph);
        AddButton("Remove Graph", Action.RemoveGraph);
        AddButton("Add Text", Action.CreateText);
        var lines = Kit.Toggle(sheet, false, isOn => _addLines = isOn);
        // Stands below the six buttons, at -130 - 60 - 100 * 6 = -790.
        lines.Rect.Place(new Vector2(0, 1), new Vector2(12, -Head - 60 - Row * _buttons.Count), new Vector2(128, 72));
        var caption = GameKit.Text(sheet, 28);
        caption.SetNonLocalizedText("Add lines");
        caption.Rect.Place(new Vector2(0, 1), new Vector2(150, -Head - 60 - Row * _buttons.Count), new Vector2(200, 72));
        _debugDrawCamera = Helpers.CreateScreenCamera(Transform, CameraDepth);

        void AddButton(string text, Action action, bool needsDrawer = true)
        {
            var button = GameKit.Button(sheet, "neutral", null, () => Ask(action), 30);
            button.Object.GetInChildren<LocalizedTextLabel>()!.SetNonLocalizedText(text);
            // The row follows from the buttons added so far, so the button joins the list only
            // after it is placed: the first lies at -190, the second at -290.
            button.Rect.Place(new Vector2(0, 1), new Vector2(12, -Head - 60 - Row * _buttons.Count), new Vector2(Width, Row - 4));
            _buttons.Add((button, needsDrawer));
        }
    }

    protected override void Update()
    {
        Do(_action);
        _action = Action.None;
        // Reads as needsDrawer == (_debugDraw is not null): "Create" shows only without a drawer,
        // the others only with one. This is what keeps the "!" in Do from meeting null, and a
        // second drawer from replacing an undisposed one; other callers of Ask must see to that
        // themselves.
        foreach (var (button, needsDrawer) in _buttons) button.Object.ActiveSelf = needsDrawer == _debugDraw is not null;
        if (_debugDraw is not null)
        {
            if (_addLines) _debugDraw.AddLine(LineTime, Colors.CheckerBlackWhite, Rng.InsideUnitCircle * LineReach, Rng.InsideUnitCircle * LineReach);
            _debugDraw.AddSampleToGraph(_graph, Host.Input.MousePosition.X, Host.Input.MousePosition.Y);
        }
        var memory = GC.GetGCMemoryInfo();
        // HeapSizeBytes dates from the last collection while GetTotalMemory is current, so the
        // first number can exceed the second.
        _memory.SetNonLocalizedText(
            $"Managed Heap {Megabytes(GC.GetTotalMemory(false))}/{Megabytes(memory.HeapSizeBytes)}MB - Process {Megabytes(Environment.WorkingSet)}MB");
    }

    /// <summary>
    /// Rounds halves to the even number: 2,621,440 bytes are 2.5 and show as 2.
    /// </summary>
    private static double Megabytes(long bytes) => Math.Round(bytes / 1024.0 / 1024);

    private void Do(Action action)
    {
        switch (action)
        {
            case Action.None: break;
            case Action.CreateGraph:
                // One graph at a time: while its id is kept, further clicks do nothing.
                if (_graph == 0) _graph = _debugDraw!.AddGraph(Drawer.GraphType.Value, 200, 200, 500, 100, Colors.Pink, 200, 10, 1, 0, false);
                break;
            case Action.RemoveGraph:
                _debugDraw!.RemoveGraph(_graph);
                // Back to 0, or CreateGraph would refuse to make another.
                _graph = 0;
                break;
            case Action.Dispose:
                _debugDraw?.Dispose();
                Forget();
                break;
            case Action.BadDispose:
                // Differs from the case above only in that Dispose is not called.
                Forget();
                break;
            case Action.Create:
                _debugDraw = new Drawer(new TextRenderer(_font, 1));
                _debugDraw.SetTextStyle(new TextStyling { BackgroundColor = new Color32(0, 0, 0, 180) });
                Helpers.AttachDrawerToCamera(_debugDraw, _debugDrawCamera);
                break;
            case Action.CreateText:
                _debugDraw!.AddText(TextTime, ReadOnlyString.CreateRef("Hello World"), true, 50, 500);
                break;
            default: throw new ArgumentOutOfRangeException(nameof(action), action, null);
        }
    }

    private void Forget()
    {
        Helpers.RemoveDrawerFromCamera(_debugDrawCamera);
        (_debugDraw, _graph, _addLines) = (null, 0, false);
    }

    protected override void OnDestroyed()
    {
        // The drawer goes before the font's texture, because its text renderer was built on that
        // font.
        _debugDraw?.Dispose();
        Forget();
        _font.FontTex.Destroy();
    }
}
