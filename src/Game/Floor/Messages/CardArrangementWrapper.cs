using Proto;

namespace Game.Floor;

/// The places of a card, its picture and its counter as fields that can be edited.
[Authored]
public sealed partial class CardArrangementWrapper : ProtoWrapper<CardArrangement>
{
    public float cardTrsX, cardTrsY, cardTrsA, cardTrsS = 1;
    public float imageTrsX, imageTrsY, imageTrsA, imageTrsS = 1;
    public float counterTrsX, counterTrsY, counterTrsA, counterTrsS = 1;

    public CardArrangementWrapper() { }
    public CardArrangementWrapper(CardArrangement arrangement) => Wrap(arrangement);

    public void OnAfterDeserialize()
    {
        (Proto.CardTrs ??= new()).FromFloat(cardTrsX, cardTrsY, cardTrsA, cardTrsS);
        (Proto.ImageTrs ??= new()).FromFloat(imageTrsX, imageTrsY, imageTrsA, imageTrsS);
        (Proto.CounterTrs ??= new()).FromFloat(counterTrsX, counterTrsY, counterTrsA, counterTrsS);
    }
}
