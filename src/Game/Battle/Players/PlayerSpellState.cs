using Proto.GameData.BattleInteractions;

namespace Game.Battle;

public sealed partial class PlayerSpells
{
    /// One of the player's spells, as it stands now.
    public sealed class PlayerSpellState(PlayerSpell playerSpell)
    {
        public enum State
        {
            Ready, CoolingDown, OutOfStock,
            /// Only on the client: cast, but the server hasn't answered.
            ClientPostTrigger,
        }

        private const float TimerThreshold = 0.05f;      // seconds

        public PlayerSpell PlayerSpell { get; } = playerSpell;
        public State CurrentState { get; set; }
        public int NumTimesUsed { get; set; }      // since the room was set up
        public int RoomsCompletedOnLastUse { get; set; } = -1;
        public ReplicatedTimer CooldownTimer { get; } = new(TimerThreshold, 0, playerSpell.CooldownTime);

        /// Only on the client.
        public bool CanAfford { get; set; }

        /// -1: there is no end to it.
        public int RemainingStock => PlayerSpell.Stock < 1 ? -1 : Math.Max(0, PlayerSpell.Stock - NumTimesUsed);

        public void OnServerUse(int currentRoomIndex)
        {
            NumTimesUsed++;
            if (RemainingStock == 0)
            {
                CurrentState = State.OutOfStock;
                return;
            }
            RoomsCompletedOnLastUse = currentRoomIndex;
            if (PlayerSpell.CooldownTime <= 0) return;
            CooldownTimer.Reset(0);
            CurrentState = State.CoolingDown;
        }

        public void OnClientUse()
        {
            CooldownTimer.Reset(0);
            CurrentState = State.ClientPostTrigger;
        }

        public void Reset()
        {
            (CurrentState, NumTimesUsed) = (State.Ready, 0);
            CooldownTimer.Reset(0);
        }

        /// A client waits for the server's word that the spell is ready.
        public void Tick(bool isServer)
        {
            if (CurrentState != State.CoolingDown) return;
            if (isServer) CooldownTimer.AddTime(Dt.Fixed);      // `Tick` would wait for the word of a server
            else CooldownTimer.Tick(Dt.Fixed);
            if (!isServer || !CooldownTimer.IsDone) return;
            CooldownTimer.Reset(0);
            CurrentState = State.Ready;
        }
    }
}
