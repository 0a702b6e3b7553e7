using Proto;
using RecordTools = Game.Floor.BoostTools;

namespace Game.Battle;

public static partial class BoostTools
{
    public static BoostEffect GetBoostInstanceEffect(BoostInstance instance, RecordTools tool) =>
        GetBoostDefsForBoostInstance(instance, tool).FirstOrDefault()?.Effect?.Type ?? BoostEffect.Invalid;
}
