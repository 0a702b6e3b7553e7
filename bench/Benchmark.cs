using Engine;
using Engine.Desktop;

namespace Bench;

/// One scene whose frames are timed. A class that derives from this takes part, by its own name.
public abstract class Benchmark
{
    public abstract string What { get; }

    /// Builds the scene in a fresh host.
    public abstract void Open(Host host);

    /// The same picture by the drawing library alone, one frame a call. None: only the layer is timed.
    public virtual Action? Direct(Window window) => null;

    /// Puts the scene into the state that it is compared with (true) and back. None: it has one state.
    public virtual Action<bool>? SwitchToCompared => null;
}
