/*
 * Carries the fire parameters of a slingshot act over the network, after the base class's own
 * data, so Pack and Unpack must keep the same order.
 */
namespace Game.Battle;

public sealed class SlingshotActParametersV2 : ActParameters
{
    public SlingshotFireParams FireParams;

    /// <summary>
    /// Leaves FireParams at its default, to be filled by Unpack.
    /// </summary>
    public SlingshotActParametersV2() => TheType = Type.Slingshot;
    public SlingshotActParametersV2(SlingshotFireParams fireParams) : this() => FireParams = fireParams;

    public override void Pack(TypedBinaryWriter w)
    {
        base.Pack(w);
        FireParams.Serialize(w);
    }

    public override void Unpack(TypedBinaryReader r, NetworkBehaviour resolver)
    {
        base.Unpack(r, resolver);
        FireParams = SlingshotFireParams.Deserialize(r);
    }
}
