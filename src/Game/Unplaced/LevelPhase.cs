/*
 * Exposes the client's shadow of the server's phase and the server's prepare time, both read-only.
 */
namespace Game.Battle;

public sealed partial class LevelPhase
{
    public Phase ClientsShadowedServerPhase => _clientsShadowedServerPhase;

    public float TotalPreparePhaseTime => _serverPreparePhaseTime;
}
