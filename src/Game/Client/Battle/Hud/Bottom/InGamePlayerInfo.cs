/*
 * Drives a bottom bar purely as an observer: with no tutorial step and interactions off, portrait
 * presses do nothing.
 */
using Game.Battle;

namespace Game.Client;

/// What another player has in hand.
public sealed class InGamePlayerInfo : Component
{
    [Authored] private BottomLayoutDef _bottomLayout = null!;

    public void AssignPlayer(PlayerGo playerGo) => _bottomLayout.AssignPlayer(playerGo);

    protected override void Update() => _bottomLayout.UpdateUi(null, false, true);
}
