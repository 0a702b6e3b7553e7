/*
 * Shows a prize as one picture, with a line of text for its cards. An owner either names the icon
 * or hands over a prize, from which ShowIcon picks the picture. Both ways hide all images first,
 * so that at most one is visible and nothing stays from an earlier setup.
 */
using Engine.Ui;
using Game.Backend;
using Game.Floor;
using Proto;
using static Game.Floor.LocalizationEntries;

namespace Game.Meta;

/// One sign for a whole prize, and how much there is of it.
public sealed class RewardVisual : Component
{
    public enum ERewardIcon { Chest, Cards, Gems, Coins, EventCurrency, Shard }
    public sealed record VisualOptions(bool ShowText = true);

    [Authored] private Image _coinsImage = null!, _gemsImage = null!, _cardsImage = null!, _chestImage = null!;
    [Authored] private Image? _eventCurrency;
    [Authored] private LocalizedTextLabel _rewardText = null!;

    private Prize? _itemReward;
    private ERewardIcon _showedIconAsReward;

    private void HideImages()
    {
        // The event currency's image may not be authored, hence the null check.
        foreach (var image in new[] { _coinsImage, _gemsImage, _cardsImage, _chestImage, _eventCurrency })
            if (image is not null) image.Object.ActiveSelf = false;
    }

    private static void Show(Image? image)
    {
        if (image is not null) image.Object.ActiveSelf = true;
    }

    /// <summary>
    /// Shows an icon without a text. Chest and Shard have no picture here, so they leave all images
    /// hidden.
    /// </summary>
    public void Setup(ERewardIcon icon)
    {
        HideImages();
        _rewardText.Object.ActiveSelf = false;
        _showedIconAsReward = icon;
        Show(icon switch { ERewardIcon.Cards => _cardsImage, ERewardIcon.Gems => _gemsImage, ERewardIcon.Coins => _coinsImage,
            ERewardIcon.EventCurrency => _eventCurrency, _ => null });
    }

    public void Setup(Prize prize) => Setup(prize, new VisualOptions());

    public void Setup(Prize prize, VisualOptions options)
    {
        _itemReward = prize;
        HideImages();
        ShowIcon(prize);
        // Cleared before the early return, so that a reused sign doesn't keep the text of its last
        // prize.
        _rewardText.SetLocalizationReference(EMPTY);
        if (!options.ShowText) return;
        if (prize.HeroCards.Count > 0) _rewardText.SetLocalizationReference(UI_NUMBER_HERO, prize.HeroCards.Count);
        if (prize.SpellCards.Count > 0) _rewardText.SetLocalizationReference(UI_NUMBER_SPELL, prize.SpellCards.Count);
    }

    /// <summary>
    /// The first match wins: chests, then hero or spell cards, then event currency. A prize with a
    /// chest and five hero cards shows the chest.
    /// </summary>
    private void ShowIcon(Prize prize)
    {
        if (prize.ChestPrizes.Count > 0)
        {
            _showedIconAsReward = ERewardIcon.Chest;
            // The first chest gives the sprite, however many there are. It is loaded before the
            // image is shown.
            _chestImage.Sprite = Shell.Instance?.LoadSpriteBlocking(Globals.GetChestSpriteAddressById(prize.ChestPrizes[0].Id));
            Show(_chestImage);
        }
        else if (prize.HeroCards.Count > 0 || prize.SpellCards.Count > 0)
        {
            _showedIconAsReward = ERewardIcon.Cards;
            Show(_cardsImage);
        }
        else if (RewardTools.CountCurrency(prize, InventoryExtension.GameCurrencyEnumIdEvent) >= 1)
        {
            _showedIconAsReward = ERewardIcon.EventCurrency;
            Show(_eventCurrency);
        }
    }
}
