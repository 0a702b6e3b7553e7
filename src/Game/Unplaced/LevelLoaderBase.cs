/*
 * Gives level loaders their defaults: reporting warnings does nothing, and asking for a client
 * flow throws unless a subclass overrides it.
 */
using Game.Client;

namespace Game.Battle;

public abstract partial class LevelLoaderBase
{
    protected readonly bool _client = client;

    public virtual ClientLevelFlow? GetClientFlow() => throw new NotImplementedException("Only a client's battle has a flow.");
    public virtual void ReportLoadWarnings() { }
}
