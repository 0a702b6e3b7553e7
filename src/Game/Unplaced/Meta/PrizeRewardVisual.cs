/*
 * Shows a prize as one picture with a name. Setup stores prize and options, then ShowBest picks
 * what to show, records type and name, and either returns an image address or sets a card sprite
 * itself. Setup then loads the address, if there is one, and writes the text. The public
 * properties report what was last chosen, so read them after Setup.
 */
using Engine.Ui;
using Game.Battle;
using Game.Client;
using Game.Floor;
using Game.Ui;
using Proto;

namespace Game.Meta;

/// The picture and the name of the best thing in a prize.
public sealed class PrizeRewardVisual : Component
{
    public enum ERewardType { Chest, Cards, Gears, Gems, Gold, GearCard, SpellCard, HeroCard, Shard }
    /// <summary>
    /// ShowSpecifiedCard lets a prize with a single card entry show that card; when false, it is
    /// reported only as Cards.
    /// </summary>
    public sealed record VisualOptions(bool ShowText = true, bool ShowSpecifiedCard = true, string CustomImageAddress = "", bool ShowAmount = false);

    [Authored] private AsyncImageLoader _imageLoader = null!;
    [Authored] private Label _rewardText = null!;

    private Prize? _itemReward;
    private ERewardType _showedRewardType;
    private string _rewardName = "", _rewardAmount = "";
    private Rarity _rewardRarity;
    private VisualOptions _visualOptions = new();

    public ERewardType ShowedRewardRewardType => _showedRewardType;
    public string RewardName => _rewardName;
    public AsyncImageLoader ImageLoader => _imageLoader;
    public Rarity RewardRarity => _rewardRarity;

    public void Setup(Prize? prize) => Setup(prize, new VisualOptions());

    public void Setup(Prize? prize, VisualOptions options)
    {
        (_itemReward, _visualOptions) = (prize, options);
        // A null prize leaves the picture, text and reported values as they were.
        if (prize is null) return;
        // Must run before the text is written, because it sets _rewardName.
        string address = ShowBest(prize);
        // A custom address replaces the picture only; type and name still come from the prize.
        if (options.CustomImageAddress.Length > 0) address = options.CustomImageAddress;
        if (address.Length > 0) _imageLoader.LoadSpriteFromAddress(address, true);
        // ShowText wins if both text options are set.
        _rewardText.Text = options.ShowText ? _rewardName : options.ShowAmount ? _rewardAmount : "";
    }

    /// The address of its picture, unless that is there already.
    private string ShowBest(Prize prize)
    {
        // Chests come before hero cards, and hero cards before spell cards. A prize with one chest
        // and three hero cards shows the chest.
        if (prize.ChestPrizes.Count > 0)
        {
            // Only the first chest is shown, however many there are.
            string id = prize.ChestPrizes[0].Id;
            _showedRewardType = ERewardType.Chest;
            _rewardName = LocalizationGlobals.MetaGame(World.GetChestDef(id)?.Title ?? "").GetLocalizedString();
            return Globals.GetChestSpriteAddressById(id);
        }
        if (prize.HeroCards.Count > 0)
        {
            _showedRewardType = ERewardType.Cards;
            // Counts entries, not copies: two entries keep the type Cards, while one becomes
            // HeroCard with its own name, rarity and sprite.
            if (prize.HeroCards.Count == 1 && _visualOptions.ShowSpecifiedCard)
                Show(ERewardType.HeroCard, CardSetup.CreateHeroCardShared(prize.HeroCards[0].Id, 0, CardSetup.FormatType.Plain, null));
        }
        else if (prize.SpellCards.Count > 0)
        {
            _showedRewardType = ERewardType.Cards;
            // Unlike the hero branch, this also needs a card setup to be found; without one the
            // type stays Cards.
            if (prize.SpellCards.Count == 1 && _visualOptions.ShowSpecifiedCard
                && CardSetup.CreateSpellCardShared(prize.SpellCards[0].TypeId, 0, CardSetup.FormatType.Plain, null) is { } spell)
                Show(ERewardType.SpellCard, spell);
        }
        return "";
    }

    private void Show(ERewardType type, CardSetup card)
    {
        (_showedRewardType, _rewardName, _rewardRarity) = (type, card.LocalizedName?.GetLocalizedString() ?? "", card.Rarity);
        // Sets the sprite directly, so no address has to be loaded for a card.
        _imageLoader.SetStaticSprite(card.Sprite);
    }
}
