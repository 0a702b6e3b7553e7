/*
 * Keeps what the caller wants a card to show and how it answers taps. SetLayoutOption stores the
 * list, and ApplyOptions copies its entries into fields that the other steps of Setup read. The
 * fields can outlive one Setup, so a card reused for something else needs ResetLayoutOptions
 * before its new options are applied. Destroying a card resets them as well.
 */
using Game.Client;
using Game.Floor;
using static Game.Meta.CardLayoutOption;

namespace Game.Meta;

public partial class CardBasic
{
    public ELevelUpArrowMode LevelUpArrowMode => _levelUpArrowMode;

    public void SetLayoutOption(CardLayoutOption[]? options)
    {
        _layoutOptions = options;
        ApplyOptions(options);
    }

    /// Wishes stay until others take their place, but for the click: that one is said each time.
    public void ApplyOptions(CardLayoutOption[]? options)
    {
        // Goes before the loop, so that a list without a click option, or no list at all, leaves
        // the card without a click action.
        _actionOnClickType = ActionOnClick.None;
        foreach (var option in options ?? [])
            switch (option.type)
            {
                // The value is unboxed: a bool is wanted here, and null or another type throws.
                // When a type comes twice in the list, the later entry wins.
                case CardLayoutOption.Type.ShowCardName: _showCardName = (bool)option.value; break;
                case CardLayoutOption.Type.CardNameFormat: _cardNameFormat = (NameFormat)option.value; break;
                case CardLayoutOption.Type.LevelUpArrowMode: _levelUpArrowMode = (ELevelUpArrowMode)option.value; break;
                case CardLayoutOption.Type.NotificationIcon: _notificationIconMode = (NotificationIconMode)option.value; break;
                case CardLayoutOption.Type.ShowAmount: _showAmount = (bool)option.value; break;
                case CardLayoutOption.Type.ShowMaxLevel: _showMaxLevel = (bool)option.value; break;
                // Reads the card, so _cardSetup has to be set before the options are applied, as
                // Setup does.
                case CardLayoutOption.Type.ShowToastOnClick: _showToast = (bool)option.value && _cardSetup.ToastLocalizedText is not null; break;
                case CardLayoutOption.Type.SpecialGraphics: _specialGraphics = (SpecialGraphics)option.value; break;
                case CardLayoutOption.Type.CenterImageIfNoText: _centerImageIfNoText = (bool)option.value; break;
                // A value that is no LocalizedKey, null included, keeps the key from before
                // instead of throwing.
                case CardLayoutOption.Type.AmountFormat: _amountFormatKey = option.value as LocalizedKey ?? _amountFormatKey; break;
                case CardLayoutOption.Type.ActionOnClick: _actionOnClickType = (ActionOnClick)option.value; break;
                case CardLayoutOption.Type.AmountFormatType: _amountFormatType = (CardSetup.FormatType)option.value; break;
                // Entries ahead of the unknown one have already taken effect by then.
                default: throw new ArgumentOutOfRangeException(nameof(options), option.type, null);
            }
    }

    /// For views that show another card next.
    public void ResetLayoutOptions()
    {
        (_showCardName, _showAmount, _showMaxLevel, _showToast, _centerImageIfNoText) = (true, true, true, false, false);
        (_amountFormatKey, _cardNameFormat, _levelUpArrowMode) = (null, NameFormat.Normal, ELevelUpArrowMode.AlwaysShow);
        (_notificationIconMode, _specialGraphics, _actionOnClickType) = (NotificationIconMode.IfValid, SpecialGraphics.None, ActionOnClick.None);
    }
}
