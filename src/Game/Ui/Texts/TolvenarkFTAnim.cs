using Game.Floor;

namespace Game.Ui;

/// The movement of a floating text. Curves run over the share of its duration.
[Authored]
public sealed class TolvenarkFTAnim
{
    public float Duration = 1, Scale = 1;
    public float SecondsALetter;           // that it stays longer: a sentence has to be read
    public MinMaxRange Speed = new(1, 1);
    public MinMaxRange Delay = new();      // seconds
    public Vector2 Offset, ExtraRandomOffset;
    public AnimationCurveEx ScaleAnim = new(), AlphaAnim = new(), PositionX = new(), PositionY = new(), RotationY = new(), ColorLerp = new();
}
