/*
 * Shows an element by loading the sprite registered for its type as an Essence token.
 */
using Game.Floor;
using Game.Ui;
using Proto;

namespace Game.Client;

public sealed partial class BoostElement
{
    [Authored] private AsyncImageLoader _elementImage = null!;

    public void Setup(ElementalType element) => _elementImage.LoadSpriteFromAddress(Globals.GetElementSpriteAddressByType(element, TokenType.Essence), true);
}
