/*
 * Carries a spell from the client's touch to its effect on the server. The client tests the cast
 * in TryTriggerPlayerSpell, sends a command and marks the spell as waiting. The server tests it
 * again in TryExecutePlayerSpell, spawns the effect, then counts the use and takes the price. Both
 * sides name a spell by its place in _spells, so that order must agree.
 */
using Game.Client;
using Proto.GameData.BattleInteractions;
using SpendSource = Proto.GameData.BattleInteractions.PlayerSpell.Types.SpendSource;
using State = Game.Battle.PlayerSpells.PlayerSpellState.State;

namespace Game.Battle;

/// From the player's touch to the spell in the battle.
public sealed partial class PlayerSpells
{
    public ClientSpellTriggerResult TryTriggerPlayerSpell(int index, Vector2 worldPos)
    {
        var spell = _spells[index];
        var result = CanTriggerPlayerSpell(spell, worldPos);
        if (result != ClientSpellTriggerResult.Ok) return result;
        _player.HandlePlayerSpellCast(index, _player.MirrorAbsPos(worldPos));
        // The spell leaves Ready here, so a second touch gets ErrorSpellNotReady until a state
        // from the server replaces this one.
        spell.OnClientUse();
        return result;
    }

    /// <summary>
    /// The first test that fails names the error: a spell that is both cooling down and too dear
    /// reports ErrorSpellNotReady.
    /// </summary>
    public ClientSpellTriggerResult CanTriggerPlayerSpell(PlayerSpellState spell, Vector2 worldPos) =>
        spell.CurrentState != State.Ready ? ClientSpellTriggerResult.ErrorSpellNotReady
        : !CanAffordSpellCost(spell.PlayerSpell) ? ClientSpellTriggerResult.ErrorCannotAfford
        : !IsRightPhase(spell.PlayerSpell) ? ClientSpellTriggerResult.ErrorInappropriatePhase
        : !IsInRoom(worldPos) ? ClientSpellTriggerResult.ErrorOutsideBattleGrid
        : ClientSpellTriggerResult.Ok;

    public bool TryExecutePlayerSpell(int index, Vector2 worldPos, float networkDelay)
    {
        // The range test comes first because the same condition then uses the index.
        if (index < 0 || index >= _spells.Count || !CanExecutePlayerSpell(_spells[index], worldPos) || _player.LevelGo is not { } level) return false;
        var (spell, direction) = (_spells[index], level.GameMode.GetMirrorWorldTeamDirectionVector(_player.Team));
        var aim = AimResult.Create(worldPos, direction, level.ResolveWorldPosToAltitude(worldPos), CatchArea.None);
        var (trained, aspect) = _player.LevelsOf(spell.PlayerSpell.Spell);
        level.ServerLevelScene!.SpawnSpellEffect(_player, spell.PlayerSpell.Spell, aim, SpellVfxHandlerInstanceId.NONE, [], networkDelay, trained, aspect,
            CombatMaths.FollowType.None);
        level.ServerLevelScene.Endpoint.ReplicateNow(_player);
        // With the FreeSpells cheat no use is counted, no cooldown starts and nothing is paid.
        if (AreFree) return true;
        spell.OnServerUse(_player.PlacementRpg?.CurrentRoomIndex ?? -1);
        SpendSpellCost(spell.PlayerSpell);
        return true;
    }

    public bool CanExecutePlayerSpell(PlayerSpellState spell, Vector2 worldPos) =>
        IsReady(spell) && _player.LevelGo?.ServerLevelScene?.Combat.Enabled == true && IsInRoom(worldPos);

    public void SpendSpellCost(PlayerSpell spell)
    {
        // A price whose amounts are all below 1 ends here, so no empty debit is queued for the
        // clients.
        if (spell.Price is not { } price || !price.Items.Any(static item => item.Amount >= 1)) return;
        if (spell.SpendSource == SpendSource.Inventory) _player.VirtualInventory.Debit(price);
        else if (spell.SpendSource == SpendSource.Loot) _player.PlacementRpg?.Loot.SpendCurrency(price);
    }

    /// A new room: everything is there again.
    public void OnSetupRoom()
    {
        // RoomsCompletedOnLastUse outlives this reset.
        foreach (var spell in _spells) spell.Reset();
    }
}
