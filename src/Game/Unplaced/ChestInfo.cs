using Engine.Ui;
using Game.Backend;
using Game.Floor;
using Game.Ui;
using Proto.Api.Game;

namespace Game.Meta;

public sealed partial class ChestInfo
{
    public Vector3 RewardPosition => _flyingObjectsTarget.Position;
}
