/*
 * Accepts a canvas and leaves its camera as it is.
 */
using Engine.Ui;

namespace Game.Ui;

public sealed partial class PlainCanvases
{
    public void SetCanvasCamera(Canvas? canvas) { }
}
