/*
 * Toggles cheats on the client and reports active ones; toggling the same mask twice restores the
 * former state.
 */
namespace Game.Battle;

public sealed partial class CheatManagerGo
{
    /// On this side only.
    public static void ClientSideToggleCheatRequest(StateCheats mask) => _staticCheats ^= mask;

    public bool AnyCheats() => _activeCheats != StateCheats.None;

    public void CheatForceError() { }
}
