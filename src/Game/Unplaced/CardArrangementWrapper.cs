/*
 * Copies the transforms of the card, image and counter from the Proto message into plain float
 * fields, ahead of serialization.
 */
using Proto.Math;

namespace Game.Floor;

public sealed partial class CardArrangementWrapper
{
    public void OnBeforeSerialize()
    {
        Read(Proto.CardTrs, ref cardTrsX, ref cardTrsY, ref cardTrsA, ref cardTrsS);
        Read(Proto.ImageTrs, ref imageTrsX, ref imageTrsY, ref imageTrsA, ref imageTrsS);
        Read(Proto.CounterTrs, ref counterTrsX, ref counterTrsY, ref counterTrsA, ref counterTrsS);
    }

    private static void Read(Uniform2dTRS? trs, ref float x, ref float y, ref float angle, ref float scale)
    {
        // Set first, so a missing transform gets scale 1 rather than 0; its x, y and angle stay as
        // they were.
        scale = 1;
        trs?.ToFloat(out x, out y, out angle, out scale);
    }
}
