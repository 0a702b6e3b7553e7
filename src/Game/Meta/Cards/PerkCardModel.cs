/*
 * Carries a perk's amount, amount format, icon and localized name into the CardSetup base, so a
 * perk can be shown as a card.
 */
using Game.Client;
using Game.Floor;
using Proto.GameData.Perks;

namespace Game.Meta;

public sealed class PerkCardModel : CardSetup
{
    public PerkCardModel(int amount, FormatType formatType, Presentation presentation)
    {
        (CardType, Amount, AmountFormatType) = (CardType.Perk, amount, formatType);
        (SpriteRef, LocalizedName) = (presentation.Icon, LocalizedKey.FromTextRef(presentation.Name));
    }
}
