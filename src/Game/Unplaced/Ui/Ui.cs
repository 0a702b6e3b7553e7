/*
 * Lets callers give the canvas order as a UiSortingOrder, cast to int for the numeric overload;
 * PlainCanvases ignores the plain call.
 */
using Engine.Ui;

namespace Game.Ui;

public partial interface ICanvasCameraSetter
{
    void SetCanvasCamera(Canvas? canvas);
    void SetCanvasCamera(Canvas? canvas, UiSortingOrder sortOrder) => SetCanvasCamera(canvas, (int)sortOrder);
}

public sealed partial class PlainCanvases
{
    public void SetCanvasCamera(Canvas? canvas) { }
}
