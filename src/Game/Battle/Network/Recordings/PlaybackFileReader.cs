/*
 * Loads what a recording file holds at the moment of construction and queues it for the base class
 * to decode. Duration comes from a second reader that runs through the messages, so this one keeps
 * its place.
 */
using MatchServer.Playback;

namespace Game.Battle;

/// A recording on this machine.
public sealed class PlaybackFileReader : PlaybackReaderBase
{
    private readonly string _fileName;
    private float? _duration;

    public PlaybackFileReader(string fileName, ClientId clientToWatch) : base(clientToWatch)
    {
        _fileName = fileName;
        using var file = new FileStream(fileName, FileMode.Open, FileAccess.Read, FileShare.ReadWrite);      // the battle may still be writing
        var bytes = new byte[file.Length];
        AddIncomingBytes(bytes.AsSpan(0, file.ReadAtLeast(bytes, bytes.Length, throwOnEndOfStream: false)));
    }

    /// Its last message tells.
    public override float Duration => _duration ??= ReadToEnd();

    private float ReadToEnd()
    {
        var other = new PlaybackFileReader(_fileName, ClientToWatch);
        uint last = 0;
        // Needed before the loop: it opens the inflater and takes the header record, so that only
        // messages are left.
        other.Update();
        while (other.HasNextMessage()) last = other.ReadNextMessage<Message>().Timestamp;
        return last / 1000f;
    }
}
