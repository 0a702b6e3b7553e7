/*
 * Turns on the icon's level display and writes the number into it.
 */
namespace Game.Client;

public sealed partial class PlayerIcon
{
    public void ShowPlayerLevel(int playerLevel)
    {
        PlayerLevel.ActiveSelf = true;
        PlayerLevelText.SetNumber(playerLevel);
    }
}
