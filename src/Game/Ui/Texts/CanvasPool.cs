/*
 * Lends canvases by sorting order, so that texts at one order share a canvas. Orders added by
 * AddFixedCanvas keep one canvas each and count its users; other orders draw on a stack of idle
 * canvases. Whoever calls GetCanvas gives the canvas back once through ReturnCanvas, with its
 * Order unchanged, as that is the key.
 */
using Engine.Ui;

namespace Game.Ui;

/// Canvases by their order, shared by all that flies over the screen for a moment.
public sealed class CanvasPool(Transform parent, ICanvasCameraSetter cameraSetter)
{
    private readonly Stack<Canvas> _dynamicCanvases = new(3);
    private readonly Dictionary<int, Canvas> _fixedCanvases = [];
    private readonly Dictionary<int, int> _fixedCanvasUseCount = [];

    public void AddFixedCanvas(UiSortingOrder sortOrder)
    {
        int order = (int)sortOrder;
        if (_fixedCanvases.ContainsKey(order)) return;
        _fixedCanvases[order] = Create(order);
        _fixedCanvasUseCount[order] = 0;
    }

    public Canvas GetCanvas(UiSortingOrder sortOrder)
    {
        int order = (int)sortOrder;
        if (_fixedCanvases.TryGetValue(order, out var canvas)) _fixedCanvasUseCount[order]++;
        else if (_dynamicCanvases.TryPop(out canvas))
        {
            // An idle canvas may come from another order, so it's set up anew only when the order
            // differs.
            if (canvas.Order != order) cameraSetter.SetCanvasCamera(canvas, order);
        }
        else
        {
            EngineConsole.Info("Creating pooled canvas");
            canvas = Create(order);
        }
        canvas.Enabled = true;
        return canvas;
    }

    public void ReturnCanvas(Canvas canvas)
    {
        // Compares the canvas itself, not only its order: a dynamic one can have the same order as
        // a fixed one added later.
        if (_fixedCanvases.GetValueOrDefault(canvas.Order) == canvas)
        {
            if (--_fixedCanvasUseCount[canvas.Order] < 1) canvas.Enabled = false;
            return;
        }
        canvas.Enabled = false;
        _dynamicCanvases.Push(canvas);
    }

    private Canvas Create(int order)
    {
        var canvas = new SceneObject("PooledCanvas", parent, isRect: true).Add<Canvas>();
        cameraSetter.SetCanvasCamera(canvas, order);
        canvas.Enabled = false;
        return canvas;
    }
}
