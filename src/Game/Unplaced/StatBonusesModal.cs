/*
 * Fills the modal's card collection with the given perks.
 */
using Proto.GameData.Perks;

namespace Game.Meta;

public sealed partial class StatBonusesModal
{
    public void Setup(IList<Perk> perks) => _cardCollection.Fill(perks, CardCollection.CardSettings);
}
