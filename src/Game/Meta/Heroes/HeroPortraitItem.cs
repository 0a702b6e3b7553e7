using Game.Client;
using Hero = Proto.Player.Inventory.Types.Hero;

namespace Game.Meta;

/// The hero as he stands there, and the one who takes his place when he has won a star.
public sealed class HeroPortraitItem : Component
{
    public HeroStand heroImage = null!, heroNewImage = null!;

    private Hero? _shown;

    public static HeroPortraitItem Create(Transform stage, float tallest) =>
        stage.Object.Add<HeroPortraitItem>(item => (item.heroNewImage, item.heroImage) = (HeroStand.Create(stage, tallest), HeroStand.Create(stage, tallest)));

    /// Whoever stands there already stays.
    public void Setup(Hero hero)
    {
        (heroImage.Transform.LocalScale, heroNewImage.Transform.LocalScale) = (Vector3.One, Vector3.One);
        (heroImage.Object.ActiveSelf, heroNewImage.Object.ActiveSelf) = (true, false);
        if (_shown is { } shown && shown.Id == hero.Id && LookOf(shown) == LookOf(hero)) return;
        Show(heroImage, hero);
        _shown = hero.Clone();
    }

    public void LoadNew(Hero hero)
    {
        heroNewImage.Object.ActiveSelf = false;
        Show(heroNewImage, hero);
    }

    /// The new one is the one from now on.
    public void Swap(Hero hero) => (heroImage, heroNewImage, _shown) = (heroNewImage, heroImage, hero.Clone());

    private static string LookOf(Hero hero) => CardsTools.CombineVisualVariantName(hero.VisualVariantSkin, hero.StarRank);
    private static void Show(HeroStand stand, Hero hero) => stand.Show(hero.Id, LookOf(hero), hero.StarRank == 0);
}
