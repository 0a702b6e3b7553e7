using Game.Battle.Network;
using Proto;
using Proto.GameCurrency;
using Proto.GameData.BattleInteractions;

namespace Game.Battle;

/// The spells that a player brought into the battle.
public sealed partial class PlayerSpells(PlayerGo player) : PlayerComponentBase(player)
{
    public enum ClientSpellTriggerResult { Ok, ErrorSpellNotReady, ErrorCannotAfford, ErrorInappropriatePhase, ErrorOutsideBattleGrid }

    public sealed partial class PlayerSpellState(PlayerSpell playerSpell)
    {
        public enum State { Ready, CoolingDown, OutOfStock, ClientPostTrigger }

        public PlayerSpell PlayerSpell { get; } = playerSpell;
        public State CurrentState { get; set; }
        public int NumTimesUsed { get; set; }
        public int RoomsCompletedOnLastUse { get; set; } = -1;
        public bool CanAfford { get; set; }
        public ReplicatedTimer CooldownTimer { get; } = new(0.05f, 0, playerSpell.CooldownTime);
    }

    private readonly List<PlayerSpellState> _spells = [];
    private RoomLayout? _currentRoomLayout;

    public IReadOnlyList<PlayerSpellState> Spells => _spells;
    public void AssignPlayerSpell(PlayerSpell playerSpell) { }
    public void OnSetupRoom() { }
    public void SetRoomLayout(RoomLayout? roomLayout) => _currentRoomLayout = roomLayout;
    public ClientSpellTriggerResult TryTriggerPlayerSpell(int index, Vector2 worldPos) => ClientSpellTriggerResult.ErrorSpellNotReady;
    public bool TryExecutePlayerSpell(int index, Vector2 worldPos, float networkDelay) => false;
    public bool CanAffordSpellCost(PlayerSpell spell) => false;
    public bool AnyPlayerSpellCostsCurrencyType(CurrencyEnum currency) => false;
    public void Tick() { }
    public void Update() { }

    public override void PackSpawn(TypedBinaryWriter writer) => writer.WriteInt(0);
    public override void UnpackSpawn(TypedBinaryReader reader) => reader.ReadInt();
    public override void PackUpdate(TypedBinaryWriter writer) => writer.WriteInt(0);
    public override void UnpackUpdate(TypedBinaryReader reader) => reader.ReadInt();
}
