/*
 * Exposes the spell state that this UI holds, which can be null.
 */
using static Game.Battle.PlayerSpells;

namespace Game.Client;

public sealed partial class PlayerSpellUi
{
    public PlayerSpellState? PlayerSpellState => _playerSpellState;
}
