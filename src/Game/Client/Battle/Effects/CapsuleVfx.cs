using static Game.Client.RootVfx;

namespace Game.Client;

/// The outline of a way that something takes: a rectangle with a half circle at either end. It stands below its sections in the
/// template, and so has the last word on their sizes.
public sealed class CapsuleVfx : ScriptedVfx
{
    [Authored] private SpriteVfx? _rectangleSection, _startSemiCircleSection, _endSemiCircleSection;

    private float _width;

    public override void SetParameter(Parameter param, float value)
    {
        base.SetParameter(param, value);
        if (param == Parameter.Width) _width = value;
        else if (param != Parameter.Length) return;

        _rectangleSection?.SetParameter(param, value);
        _startSemiCircleSection?.SetParameter(Parameter.General, _width / 2);
        _endSemiCircleSection?.SetParameter(Parameter.General, _width / 2);
        if (param == Parameter.Length) _endSemiCircleSection?.Transform.SetLocalY(value);
    }
}
