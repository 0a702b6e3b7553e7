/*
 * Sends the spells in two forms. The spawn message holds a count, then a guid and a state for each
 * spell, and builds the client's list. Later updates hold a count and bare states, matched to
 * spells by place alone, so the list must keep its order on both sides. Pack and Unpack share one
 * layout of four fields and must change together.
 */
using Game.Floor;
using Proto.GameData.BattleInteractions;

namespace Game.Battle;

/// What clients learn of the player's spells.
public sealed partial class PlayerSpells
{
    public override void PackSpawn(TypedBinaryWriter writer)
    {
        writer.WriteInt(_spells.Count);
        foreach (var spell in _spells)
        {
            writer.WriteString(spell.PlayerSpell.Header.Guid);
            Pack(spell, writer);
        }
    }

    /// A record that this client doesn't know leaves an empty place, so that the others keep theirs.
    public override void UnpackSpawn(TypedBinaryReader reader)
    {
        // A second spawn message replaces the list instead of adding to it.
        _spells.Clear();
        for (int left = reader.ReadInt(); left > 0; left--)
        {
            var guid = reader.ReadString();
            if (Rozaru.GameData.Get()?.GetAssetRawByGuid<PlayerSpell>(guid, out var record) != true || record is null)
            {
                Log.Player?.Error($"There is no player spell {guid}");
                record = new PlayerSpell { Header = new() { Guid = guid } };
            }
            var spell = new PlayerSpellState(record);
            _spells.Add(spell);
            _player.ClientLevelScene?.AddPredictedSpellUsage(record.Spell, 1);
            Unpack(spell, reader);
        }
    }

    public override void PackUpdate(TypedBinaryWriter writer)
    {
        writer.WriteInt(_spells.Count);
        foreach (var spell in _spells) Pack(spell, writer);
    }

    public override void UnpackUpdate(TypedBinaryReader reader)
    {
        int count = reader.ReadInt();
        // States beyond the client's list are read and dropped: with 3 states and 2 spells, the
        // third goes to null.
        for (int i = 0; i < count; i++) Unpack(i < _spells.Count ? _spells[i] : null, reader);
    }

    private static void Pack(PlayerSpellState spell, TypedBinaryWriter writer)
    {
        writer.WriteInt((int)spell.CurrentState);
        writer.WriteInt(spell.NumTimesUsed);
        writer.WriteFloat(spell.CooldownTimer.Value);
        writer.WriteInt(spell.RoomsCompletedOnLastUse);
    }

    private static void Unpack(PlayerSpellState? spell, TypedBinaryReader reader)
    {
        // C# evaluates these reads from left to right, which must stay the order of Pack.
        var (state, used, cooldown, lastRoom) = ((PlayerSpellState.State)reader.ReadInt(), reader.ReadInt(), reader.ReadFloat(), reader.ReadInt());
        if (spell is null) return;
        (spell.CurrentState, spell.NumTimesUsed, spell.RoomsCompletedOnLastUse) = (state, used, lastRoom);
        spell.CooldownTimer.SetRabbitValue(cooldown);
    }
}
