using static Game.Client.RootVfx;

namespace Game.Client;

/// Lays what hangs below it over as much ground as the caller asks for: a beam ends at the wall.
public sealed class LengthVfx : ScriptedVfx
{
    public override void SetParameter(Parameter param, float value)
    {
        base.SetParameter(param, value);
        if (param == Parameter.General && _functionalRadius > 0) Transform.LocalScale = new Vector3(1, value / _functionalRadius, 1);
    }
}
