using Game.Floor;

namespace Game.Backend;

/// Content that isn't on the device yet, by its labels. All of this game's content comes with it: there is never anything to fetch.
public class AssetDownloads
{
    public enum Network { NotReachable, CarrierData, LocalArea }

    private static AssetDownloads? _active;

    public static AssetDownloads Active
    {
        get => _active ??= Settings.SimulatedDownload.Length > 0 ? new SimulatedDownloads(Settings.SimulatedDownload) : new AssetDownloads();
        set => _active = value;
    }

    public virtual Network Reachability => Network.LocalArea;

    /// Bytes that are missing for these labels.
    public virtual long SizeOf(IEnumerable<string> labels) => 0;

    /// Fetches what these labels need, each file once.
    public virtual AssetDownload Start(IEnumerable<string> labels) => new() { IsDone = true };
}

/// Runs by itself; whoever started it waits for it, and lets go of it.
public class AssetDownload : IWait
{
    public virtual long DownloadedBytes { get; protected set; }
    public virtual bool IsDone { get; init; }
    public virtual bool HasFailed => false;
    public bool IsReleased { get; private set; }
    public bool KeepWaiting => !IsDone;

    public virtual void Release() => IsReleased = true;
}
