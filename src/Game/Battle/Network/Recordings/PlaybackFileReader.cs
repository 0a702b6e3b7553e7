namespace Game.Battle.Network;

/// A recording on this machine.
public sealed class PlaybackFileReader : PlaybackReaderBase
{
    public PlaybackFileReader(string fileName, ClientId clientToWatch) : base(clientToWatch)
    {
        using var file = new FileStream(fileName, FileMode.Open, FileAccess.Read, FileShare.ReadWrite);      // the battle may still be writing
        var bytes = new byte[file.Length];
        AddIncomingBytes(bytes.AsSpan(0, file.ReadAtLeast(bytes, bytes.Length, throwOnEndOfStream: false)));
    }
}
