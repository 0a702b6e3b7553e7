using Proto;
using Proto.GameData.BattleInteractions;
using SpendSource = Proto.GameData.BattleInteractions.PlayerSpell.Types.SpendSource;

namespace Game.Battle;

/// The spells that a player brought into the battle: each is paid for, has so many uses a room, and cools down.
public sealed partial class PlayerSpells(PlayerGo player) : PlayerComponentBase(player)
{
    public enum ClientSpellTriggerResult { Ok, ErrorSpellNotReady, ErrorCannotAfford, ErrorInappropriatePhase, ErrorOutsideBattleGrid }

    private readonly List<PlayerSpellState> _spells = [];
    private RoomLayout? _currentRoomLayout;

    /// A spell's place here is its number in commands.
    public IReadOnlyList<PlayerSpellState> Spells => _spells;

    public void AssignPlayerSpell(PlayerSpell playerSpell) => _spells.Add(new PlayerSpellState(playerSpell));
    public void SetRoomLayout(RoomLayout? roomLayout) => _currentRoomLayout = roomLayout;

    private bool AreFree => _player.LevelScene.Registry.HasCheat(CheatManagerGo.StateCheats.FreeSpells);

    public bool CanAffordSpellCost(PlayerSpell spell, int spent = 0)
    {
        if (spell.Price?.Items is not { } items || AreFree) return true;
        var run = _player.PlacementRpg;
        for (int i = 0; i < items.Count; i++)      // asked every frame, and their enumerator costs memory
        {
            var item = items[i];
            bool passes = spell.SpendSource switch
            {
                SpendSource.Inventory => _player.VirtualInventory.CanAffordPrice(spell.Price!)
                    && _player.VirtualInventory.GetCurrencyAmount(item.CurrencyEnumId) >= item.Amount + spent,
                SpendSource.Loot => run is null || run.Loot.GetNetCurrencyCollected(item.CurrencyEnumId) >= item.Amount + spent,
                _ => false,
            };
            if (!passes) return false;
        }
        return true;
    }

    public bool IsReady(PlayerSpellState spell, int spent = 0) =>
        spell.CurrentState == PlayerSpellState.State.Ready && CanAffordSpellCost(spell.PlayerSpell, spent) && IsRightPhase(spell.PlayerSpell);

    private bool IsRightPhase(PlayerSpell spell) => _player.PlacementRpg is not { } run
        || run.CurrentState == IPlacementStateHandler.State.Battle
        || run.CurrentState == IPlacementStateHandler.State.BoostVisuals && spell.CanCastDuringBoostVisuals;

    /// The far edges belong to the room. Before the run's first battle nobody has told its size yet.
    private bool IsInRoom(Vector2 place)
    {
        if ((_currentRoomLayout ?? _player.LevelGo?.GameMode?.GetCurrentRoomLayout()) is not { } room) return false;
        var size = CombatMaths.GridSpaceTileSize;
        return place is { X: >= 0, Y: >= 0 } && place.X <= size.X * room.GridSpaceWidth && place.Y <= size.Y * room.GridSpaceHeight;
    }

    public void Update()
    {
        if (!_player.IsClient) return;
        foreach (var spell in _spells) spell.CanAfford = CanAffordSpellCost(spell.PlayerSpell);
    }

    public void Tick()
    {
        foreach (var spell in _spells) spell.Tick(_player.IsServer);
    }
}
