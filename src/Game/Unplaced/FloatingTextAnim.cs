using Game.Floor;

namespace Game.Unplaced;

/// The movement of a damage number, over the share of its duration.
[Authored]
public sealed class FloatingTextAnim
{
    public float Duration = 1;      // seconds
    public AnimationCurveEx ScaleAnim = new(), AlphaAnim = new(), PositionX = new(), PositionY = new(), RotationY = new(), ColorLerp = new();
}
