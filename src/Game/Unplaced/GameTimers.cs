/*
 * Adds bonus time on the server, to both the timer and the bonus total, so the two stay in step.
 */
namespace Game.Battle;

public sealed partial class GameTimers
{
    public void ApplyBonusTime(float bonus)
    {
        _levelGo.AssertIsServer();
        _serverGameModeTimer += bonus;
        _serverGameModeTimeBonus += bonus;
    }

    public ReplicatedTimer? ClientGameModeTimer => _clientGameModeTimer;

    public bool CountsDown => !CountsUp;
}
