using Proto;
using Proto.Math;

namespace Game.Floor;

/// The places of a card, its picture and its counter as fields that can be edited.
[Authored]
public sealed class CardArrangementWrapper : ProtoWrapper<CardArrangement>
{
    public float cardTrsX, cardTrsY, cardTrsA, cardTrsS = 1;
    public float imageTrsX, imageTrsY, imageTrsA, imageTrsS = 1;
    public float counterTrsX, counterTrsY, counterTrsA, counterTrsS = 1;

    public CardArrangementWrapper() { }
    public CardArrangementWrapper(CardArrangement arrangement) => Wrap(arrangement);

    public void OnBeforeSerialize()
    {
        Read(Proto.CardTrs, ref cardTrsX, ref cardTrsY, ref cardTrsA, ref cardTrsS);
        Read(Proto.ImageTrs, ref imageTrsX, ref imageTrsY, ref imageTrsA, ref imageTrsS);
        Read(Proto.CounterTrs, ref counterTrsX, ref counterTrsY, ref counterTrsA, ref counterTrsS);
    }

    private static void Read(Uniform2dTRS? trs, ref float x, ref float y, ref float angle, ref float scale)
    {
        scale = 1;
        trs?.ToFloat(out x, out y, out angle, out scale);
    }

    public void OnAfterDeserialize()
    {
        (Proto.CardTrs ??= new()).FromFloat(cardTrsX, cardTrsY, cardTrsA, cardTrsS);
        (Proto.ImageTrs ??= new()).FromFloat(imageTrsX, imageTrsY, imageTrsA, imageTrsS);
        (Proto.CounterTrs ??= new()).FromFloat(counterTrsX, counterTrsY, counterTrsA, counterTrsS);
    }
}
