/*
 * Gives the smoke test service a level switch that starts on.
 */
using Proto;

namespace Game.Client;

public sealed partial class SmokeTestService
{
    public bool SwitchLevel = true;
}
