using Game.Floor;
using Game.Meta;

namespace Game.Client;

public sealed partial class BoostSelectUi
{
    public void PressRandomBoostForDebug() { }
}
