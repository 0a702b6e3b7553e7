using Game.Floor;
using Game.Ui;
using Proto;

namespace Game.Client;

/// The sign of an element that a boost is for.
public sealed class BoostElement : Component
{
    [Authored] private AsyncImageLoader _elementImage = null!;

    public void Setup(ElementalType element) => _elementImage.LoadSpriteFromAddress(Globals.GetElementSpriteAddressByType(element, TokenType.Essence), true);
}
