/*
 * Gives other code read access to the interaction blocker's rectangle.
 */
namespace Game.Client;

public sealed partial class FogOfWarUi
{
    public UiRect InteractionBlockerRect => _interactionBlocker;
}
