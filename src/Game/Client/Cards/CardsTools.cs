namespace Game.Client;

public static class CardsTools
{
    /// Heroes without a skin look by their stars.
    public static string CombineVisualVariantName(string heroSkin, int starRank) => string.IsNullOrEmpty(heroSkin) ? $"{starRank}stars" : heroSkin;
}
