using static Game.Client.RootVfx;

namespace Game.Client;

/// The outline of a way that something takes: a rectangle with a half circle at either end.
public sealed class CapsuleVfx : ScriptedVfx
{
    [Authored] private SpriteVfx? _rectangleSection, _startSemiCircleSection, _endSemiCircleSection;

    public override void SetParameter(Parameter param, float value)
    {
        base.SetParameter(param, value);
        if (param == Parameter.Width)
        {
            _rectangleSection?.SetParameter(Parameter.Width, value);
            _startSemiCircleSection?.SetParameter(Parameter.General, value / 2);
            _endSemiCircleSection?.SetParameter(Parameter.General, value / 2);
        }
        else if (param == Parameter.Length)
        {
            _rectangleSection?.SetParameter(Parameter.Length, value);
            if (_endSemiCircleSection is not null) _endSemiCircleSection.Transform.LocalPosition = new Vector3(0, value, 0);
        }
    }
}
