using Game.Floor;

namespace Game.Meta;

/// A card's place that an author has set out: which thing of a chest it shows, and how the card lies.
public sealed class CardInstanceFront : Component
{
    [Authored] private RewardResourceRefWrapper? cardProxy;
    [Authored] private bool enableArrangement = true;
    [Authored] private CardArrangementWrapper? cardArrangement;

    private CardBasic? _cardInstance;

    protected override void OnCreated()
    {
        cardProxy?.OnAfterDeserialize();
        cardArrangement?.OnAfterDeserialize();
    }

    public RewardResourceRefWrapper? CardProxy => cardProxy;
    public CardArrangementWrapper? Arrangement => enableArrangement ? cardArrangement : null;
    public CardBasic GetCardInstance() => _cardInstance ??= Get<CardBasic>()!;
}
