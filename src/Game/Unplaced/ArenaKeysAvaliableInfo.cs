using Engine.Ui;
using Game.Backend;
using Game.Floor;
using Game.Ui;

namespace Game.Meta;

public sealed partial class ArenaKeysAvaliableInfo
{
    public Vector3 GetKeyFlyFromPoint() => Transform.Position;
}
