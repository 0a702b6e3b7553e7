/*
 * Builds layout options through factories, so that each Type is paired with the right kind of
 * value: a bool or a LocalizedKey.
 */
using Game.Floor;

namespace Game.Meta;

public sealed partial class CardLayoutOption
{
    public static CardLayoutOption ShowToastOnClick(bool show) => new(Type.ShowToastOnClick, show);
    public static CardLayoutOption CenterImageIfNoText(bool center) => new(Type.CenterImageIfNoText, center);
    public static CardLayoutOption AmountFormat(LocalizedKey format) => new(Type.AmountFormat, format);
}
