using Google.Protobuf.Collections;
using Proto;
using Customizations = Proto.Player.Inventory.Types.Customizations;

namespace Economy;

/// Clothes, pictures and frames: one of each is enough.
public static class Looks
{
    private const int GemsForClothes = 75, GemsForPicture = 20;      // a season pass must not pay for itself

    /// Seasons come again: gems stand in for what the player has from the last time.
    public static Prize? WithGemsFor(this Prize? gift, Customizations? owned)
    {
        if (gift is null || owned is null) return gift;
        var changed = gift.Clone();
        int clothes = TakeOut(changed.HeroSkins, skin => owned.HeroSkinIds.Contains(skin.Id));
        int pictures = TakeOut(changed.PlayerIconsV2, owned.PlayerIconsV2.Contains) + TakeOut(changed.PlayerIconFramesV2, owned.PlayerIconFramesV2.Contains);
        int gems = clothes * GemsForClothes + pictures * GemsForPicture;
        if (gems > 0) changed.AddCurrency(Currencies.Gems, gems);
        return changed;
    }

    private static int TakeOut<T>(RepeatedField<T> looks, Predicate<T> isOwned)
    {
        int before = looks.Count;
        for (int i = before - 1; i >= 0; i--)
            if (isOwned(looks[i])) looks.RemoveAt(i);
        return before - looks.Count;
    }
}
