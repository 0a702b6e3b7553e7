/*
 * Shows a player's level on the icon, activating the level display before filling in its number.
 */
using Engine.Ui;
using Game.Floor;

namespace Game.Ui;

public sealed partial class PlayerIcon
{
    public void ShowPlayerLevel(int playerLevel)
    {
        PlayerLevel.ActiveSelf = true;
        PlayerLevelText.SetNumber(playerLevel);
    }
}
