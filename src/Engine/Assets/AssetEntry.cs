namespace Engine;

/// One asset that was asked for: its file, its claims, and how far it is.
internal sealed class AssetEntry(AssetLoader? loader, AssetFile file)
{
    public readonly AssetLoader? Loader = loader;
    public readonly AssetFile File = file;
    public readonly List<AssetHandle> Waiting = [];
    public Task<object>? Reading;
    public int Claims, NeedsLeft = -1;      // below zero: still reading
    public bool IsDone;
    public object? Asset;
    public Exception? Error;

    public bool IsClaimed => Claims > 0 || Asset is Template { Instances: > 0 };

    public float Progress => IsDone ? 1 : NeedsLeft < 0 ? 0 : 1 - (NeedsLeft + 1f) / (File.Needs.Count + 2);

    public bool Awaits(AssetEntry other) =>
        this == other || !IsDone && File.Needs.Exists(need => need.Entry?.Awaits(other) == true);
}
