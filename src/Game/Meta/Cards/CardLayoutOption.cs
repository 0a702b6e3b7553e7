/*
 * Pairs a key with a boxed value, so that one array can carry settings of different kinds to a
 * card. The factory methods tie each key to the type of its value, for instance ShowAmount to a
 * bool and AmountFormatType to a CardSetup.FormatType, while the constructor takes any pair. A
 * reader has to look at type first and cast value to match.
 */
using Game.Client;

namespace Game.Meta;

/// One wish of a screen about how its cards are drawn.
public sealed partial class CardLayoutOption(CardLayoutOption.Type type, object value)
{
    public enum Type
    {
        ShowCardName, CardNameFormat, LevelUpArrowMode, NotificationIcon, ShowAmount, ShowMaxLevel, ShowToastOnClick, SpecialGraphics, CenterImageIfNoText,
        AmountFormat, ActionOnClick, AmountFormatType,
    }

    public enum NameFormat { Normal, UpperCase }
    public enum ELevelUpArrowMode { AlwaysShow, OnlyWhenUpdateIsAvailable, Hidden }
    public enum NotificationIconMode { IfValid, HideAlways, AlwaysShow }
    public enum SpecialGraphics { None, PlayerIcon }
    public enum ActionOnClick { None, ToastText, CurrencyInfoModal, GoodsAndResourcesInfoModal }

    public readonly Type type = type;
    /// <summary>
    /// A bool or an enum is boxed here, so the reader must unbox it to the type that the factory
    /// took; casting a boxed bool to an enum throws.
    /// </summary>
    public readonly object value = value;

    public static CardLayoutOption ShowCardName(bool show) => new(Type.ShowCardName, show);
    public static CardLayoutOption CardNameFormat(NameFormat format) => new(Type.CardNameFormat, format);
    public static CardLayoutOption LevelUpArrowMode(ELevelUpArrowMode mode) => new(Type.LevelUpArrowMode, mode);
    public static CardLayoutOption CardNotificationIconMode(NotificationIconMode mode) => new(Type.NotificationIcon, mode);
    public static CardLayoutOption ShowAmount(bool show) => new(Type.ShowAmount, show);
    public static CardLayoutOption ShowMaxLevel(bool show) => new(Type.ShowMaxLevel, show);
    public static CardLayoutOption SpecialGraphicsMode(SpecialGraphics gfx) => new(Type.SpecialGraphics, gfx);
    public static CardLayoutOption SetActionOnClick(ActionOnClick actionType) => new(Type.ActionOnClick, actionType);
    public static CardLayoutOption AmountFormatType(CardSetup.FormatType format) => new(Type.AmountFormatType, format);
}
