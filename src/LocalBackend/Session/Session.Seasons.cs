using Proto.Config.Protoworld;
using PassProgress = Proto.Player.Progress.GameProgress.Types.SeasonProgress;

namespace LocalBackend;

/// The season that runs, and how far the player has come in it.
internal sealed partial class Session
{
    /// The first season of a player's documents is the one they begin in.
    public RawSeason? Season => Records.SeasonAt(Now);

    public string SeasonId => Season?.Season?.Id ?? "";

    public PassProgress SeasonProgress(string id) =>
        Progress.SeasonProgress.TryGetValue(id, out var progress) ? progress : Progress.SeasonProgress[id] = new PassProgress();
}
