/*
 * Fills in the players' names and icons in race mode and hands out their anchors by index.
 */
namespace Game.Client;

public sealed partial class RaceModeUi
{
    [Authored] private Transform[] _playerInfoAnchors = [];

    /// <summary>
    /// The index must lie within _infos.
    /// </summary>
    public void SetPlayerInfo(int idx, string playerName, int level, PlayerIconEnum icon, PlayerIconFrameEnum frame)
    {
        _infos[idx].PlayerName.Text = playerName;
        _infos[idx].PlayerIcon.Setup(icon, frame);
    }

    /// <summary>
    /// Anchors are authored in an array of their own, which needs an entry for each index asked for
    /// here.
    /// </summary>
    public Transform GetPlayerInfoAnchor(int idx) => _playerInfoAnchors[idx];
}
