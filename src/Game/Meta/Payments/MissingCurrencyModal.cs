using Proto;

namespace Game.Meta;

/// Offers to buy the currencies that a price lacks. Nothing shows it yet.
public sealed class MissingCurrencyModal : Modal
{
    public static MissingCurrencyModal? Open() => null;
    public void Setup(Prize prize, Action onConfirm) { }
}
