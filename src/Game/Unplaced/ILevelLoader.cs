/*
 * Gives access to a loader's client flow, which may be null, and lets it report warnings from
 * loading.
 */
using Game.Client;

namespace Game.Battle;

public partial interface ILevelLoader
{
    ClientLevelFlow? GetClientFlow();
    void ReportLoadWarnings();
}
