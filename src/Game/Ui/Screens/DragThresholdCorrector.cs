using Engine.Ui;

namespace Game.Ui;

/// Where pixels are small, a finger trembles over more of them.
public sealed class DragThresholdCorrector : Component
{
    private const float UsualDensity = 160;      // pixels an inch

    protected override void OnCreated() => Interface.Current.Pointers.DragThreshold =
        Math.Max(PointerRouter.UsualDragThreshold, (int)(Host.Screen.Density * PointerRouter.UsualDragThreshold / UsualDensity));
}
