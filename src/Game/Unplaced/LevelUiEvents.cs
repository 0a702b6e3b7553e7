/*
 * Switches the display of level events on or off through one flag.
 */
namespace Game.Client;

public sealed partial class LevelUiEvents
{
    public void SetCanDisplay(bool canDisplay) => _canDisplayEvents = canDisplay;
}
