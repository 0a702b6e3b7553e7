using System.Text;

namespace Game.Floor;

/// One text builder for everybody: each use ends before the next begins.
public sealed partial class StringCacheService : Service
{
    private readonly StringBuilder _sharedStringBuilder = new(512);

    public override void OnInitService() => SignalReady();
    public override void OnDestroyService() { }

    public StringBuilder GetSharedStringBuilder() => _sharedStringBuilder;
}
