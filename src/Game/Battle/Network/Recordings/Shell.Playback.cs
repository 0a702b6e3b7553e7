using Game.Battle;

namespace Game.Floor;

public abstract partial class Shell
{
    /// Which recording to watch, and whose view of it.
    public sealed class PlaybackStartArgs
    {
        public string Uri = "";
        public int ClientIndexToWatch = -1;

        /// Once the watcher is back in the menu.
        public Action? Left;

        /// From the web, or from a file on this machine.
        public PlaybackReaderBase OpenReader() =>
            Uri.StartsWith("http://", StringComparison.Ordinal) || Uri.StartsWith("https://", StringComparison.Ordinal)
                ? new PlaybackHttpReader(Uri, (ClientId)ClientIndexToWatch) : new PlaybackFileReader(BattleRecordings.Find(Uri), (ClientId)ClientIndexToWatch);
    }

    /// A recording to watch from the start: nobody hands one over.
    public static PlaybackStartArgs? PlaybackUri() => null;
}
