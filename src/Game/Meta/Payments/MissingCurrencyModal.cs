using Proto;

namespace Game.Meta;

/// Offers to buy the currencies that a price lacks.
public sealed class MissingCurrencyModal : Modal
{
    /// None while there is no such offer.
    public static MissingCurrencyModal? Open(Prize total, Action confirmed) => null;
}
