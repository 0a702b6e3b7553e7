/*
 * Records short battles to a temporary file and plays them back through the same client code that
 * a live battle uses. Play runs a server with one client and leaves the file behind; Watch then
 * feeds a reader of that file, or of a web address, to an observer until a condition holds. Other
 * tests write the file themselves, to check its timing and how broken recordings are refused. All
 * of them move time by hand through the host.
 */
using System.Net;
using System.Net.Sockets;
using System.Text;
using Engine;
using Game.Battle;
using MatchServer;
using MatchServer.Playback;

namespace Game.Tests.Battle.Network;

using Meta = MatchServer.Playback.Meta;

/// <summary>
/// xUnit runs the classes of one collection one after another, so these tests never overlap with
/// the others of this name.
/// </summary>
[Collection("Battle network")]
public sealed class RecordingTests : IDisposable
{
    private readonly Host _host = new();
    private readonly string _file = Path.GetTempFileName();

    public void Dispose()
    {
        _host.Dispose();
        File.Delete(_file);
    }

    /// <summary>
    /// The cookie is there to be missed: The_file_has_its_format_and_keeps_no_cookies expects it to
    /// come back empty.
    /// </summary>
    private static Meta Started =>
        new() { StartArgs = new StartArgs { MatchId = "m1",
            Players = { new StartArgs.Types.Player { PlayerId = "p1", AuthCookie = Google.Protobuf.ByteString.CopyFrom(4, 5, 6) } } } };

    /// A battle of a few passes, recorded. Returns what its player saw at the end.
    private string Play(Action? meanwhile = null, bool close = true)
    {
        var server = new ServerSide(true, new LocalServerTransport());
        server.Endpoint.RecordPlayback(_file, Started);
        var client = ClientSide.Of(server, 0);
        var hero = server.Add("hero", 0);
        var door = server.Add("door");
        // The hero is hit at steps 0, 10 and so on up to 90, which makes ten hits. It is cheered
        // at 50, and the door goes at 60.
        for (int i = 0; i < 100; i++)
        {
            _host.Step(1 / 60f);
            if (i % 10 == 0) hero.Hit(i);
            if (i == 50) hero.BuildCommand(Piece.CmdCheer).WriteInt(5).Send();
            if (i == 60) door.Object.Destroy();
            server.Endpoint.Update();
            client.Endpoint.UpdateNetwork();
            // Runs after both sides have updated, with 29 steps of the battle still to come.
            if (i == 70) meanwhile?.Invoke();
        }
        // Without this the recording has no end, which is what a viewer of a running battle finds.
        if (close) server.Endpoint.Close();
        return client.Sees;
    }

    private ClientSide Watch(PlaybackReaderBase reader, Func<ClientSide, bool> until)
    {
        // The reader goes in through the transport's constructor, so ClientSide gets no arguments
        // to connect with.
        var observer = new ClientSide(0, new PlaybackClientTransport(new PlaybackClientTransport.ConnectArgs(reader)));
        Assert.True(_host.RunUntil(() =>
        {
            observer.Endpoint.UpdateNetwork();
            return until(observer);
        }));
        return observer;
    }

    [Fact]
    public void A_recording_plays_back_to_the_same_end()
    {
        string seen = Play();
        var observer = Watch(new PlaybackFileReader(_file, ClientId.Nobody), client => client.Endpoint.State == ClientEndpoint.ConnectState.Disconnected);
        Assert.Equal(("hero: 0 10 20 30 40 50 60 70 80 90, 5 cheers", seen), (observer.Sees, seen));
        // Spawned is never shortened, so it still counts the door that was destroyed at step 60
        // and is missing from Sees.
        Assert.Equal(2, observer.Spawned.Count);
    }

    [Fact]
    public void The_file_has_its_format_and_keeps_no_cookies()
    {
        Play();
        var bytes = File.ReadAllBytes(_file);
        // The version is the first byte, and the marker must be the very last thing in the file.
        Assert.Equal(2, bytes[0]);
        Assert.True(bytes.AsSpan().EndsWith(PlaybackWriter.EOFMarker));

        var reader = new PlaybackFileReader(_file, 0);
        // The reader has to be updated once before it can give its meta.
        reader.Update();
        Assert.Equal(("m1", 0), (reader.GetMeta()!.StartArgs.MatchId, reader.GetMeta()!.StartArgs.Players[0].AuthCookie.Length));
    }

    [Fact]
    public void A_recording_can_be_watched_while_it_grows()
    {
        PlaybackFileReader? early = null;
        // The reader is made at step 70 while the writer still has the file open, so both must be
        // able to use it at once.
        Play(() => early = new PlaybackFileReader(_file, 0), close: false);
        // Seven hits are those of steps 0 to 60.
        var observer = Watch(early!, client => client["hero"] is { Hits.Count: 7 });
        for (int i = 0; i < 100; i++)
        {
            _host.Step(1 / 60f);
            observer.Endpoint.UpdateNetwork();
        }
        // Having run out of messages is not the end: without the end of the recording the observer
        // stays connected and waits for more.
        Assert.Equal((ClientEndpoint.ConnectState.Connected, false), (observer.Endpoint.State, early!.Eof()));
    }

    [Fact]
    public void Messages_are_due_just_after_their_time()
    {
        var writer = new PlaybackWriter(_file, Started);
        // Three steps of 0.5 s put the message at 1500 ms.
        for (int i = 0; i < 3; i++) _host.Step(0.5f);
        writer.AppendToPlaybackRecording(new Message { Broadcast = new Broadcast() });
        writer.Close();
        // Closing twice must do no harm.
        writer.Close();

        var reader = new PlaybackFileReader(_file, 0);
        reader.Update();
        for (int i = 0; i < 3; i++) _host.Step(0.5f);
        // At exactly 1.5 s of playback the message is still held back, and 0.01 s later it is due.
        Assert.Null(reader.GetNextMessage());
        _host.Step(0.01f);
        Assert.Equal(1500u, reader.GetNextMessage()!.Timestamp);
        Assert.False(reader.HasNextMessage());
        Assert.True(reader.Eof());
    }

    /// <summary>
    /// One version above the known 2 and one below it. Both must end the reader without an
    /// exception and without a meta.
    /// </summary>
    [Theory]
    [InlineData(3)]
    [InlineData(0)]
    public void Another_version_is_refused(byte version)
    {
        File.WriteAllBytes(_file, [version, 1, 2, 3]);
        var reader = new PlaybackFileReader(_file, 0);
        reader.Update();
        Assert.Equal((null, true), (reader.GetMeta(), reader.Eof()));
    }

    /// A small file can claim a record of 16 MB and bring it, too.
    [Fact]
    public void A_record_that_no_battle_writes_is_refused()
    {
        using (var file = File.Create(_file))
        {
            file.WriteByte(PlaybackWriter.PlaybackFormatVersion);
            // Declared inside the block, so it is disposed before the file and can still write its
            // last bytes there.
            using var deflate = new System.IO.Compression.DeflateStream(file, System.IO.Compression.CompressionLevel.Fastest);
            // The three bytes claim 16,777,215 bytes, and 16,777,216 zeros follow. The record is
            // therefore complete and has to be refused for its size, while zeros compress so well
            // that the file stays small.
            deflate.Write([255, 255, 255]);
            deflate.Write(new byte[1 << 24]);
        }
        var reader = new PlaybackFileReader(_file, 0);
        Assert.Throws<IOException>(() =>
        {
            // The reader may need several updates to get as far as the record, so the exception
            // can come from any of them.
            for (int i = 0; i < 100; i++) reader.Update();
        });
        Assert.True(reader.Eof());
    }

    [Fact]
    public void A_disk_that_fails_does_not_end_the_battle()
    {
        // The path leads through a file as if it were a folder, so it cannot be opened. The writer
        // has to swallow that here and in each later call.
        var writer = new PlaybackWriter(Path.Combine(_file, "no", "folder"), Started);
        writer.AppendToPlaybackRecording(new Message());
        writer.Flush();
        writer.Close();
    }

    [Fact]
    public void A_recording_that_is_not_there_ends_at_once()
    {
        // Port 0 lets the system pick a free port. It is read while the listener runs, as it is no
        // longer known after Stop, and then nobody answers there.
        using var nobody = new TcpListener(IPAddress.Loopback, 0);
        nobody.Start();
        var reader = new PlaybackHttpReader($"http://127.0.0.1:{((IPEndPoint)nobody.LocalEndpoint).Port}/battle", 0);
        nobody.Stop();
        Watch(reader, client => client.Endpoint.State == ClientEndpoint.ConnectState.Disconnected);
    }

    /// Web servers that know ranges send the rest, others the whole file again.
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_recording_is_followed_over_the_web(bool knowsRanges)
    {
        string seen = Play();
        var file = File.ReadAllBytes(_file);
        using var listener = new TcpListener(IPAddress.Loopback, 0);
        listener.Start();
        var requests = new List<string>();
        // Answers exactly two requests: the first gets 100 bytes, as if the battle were still
        // being recorded, and the second gets the rest or the whole file.
        var serving = Task.Run(async () =>
        {
            for (int i = 0; i < 2; i++)
            {
                using var connection = await listener.AcceptTcpClientAsync();
                var stream = connection.GetStream();
                var buffer = new byte[4096];
                requests.Add(Encoding.ASCII.GetString(buffer, 0, await stream.ReadAsync(buffer)));
                // When the whole file comes again, the reader has to skip the 100 bytes it already
                // has, or the observer would see something else than the player did.
                var part = i == 0 ? file[..100] : knowsRanges ? file[100..] : file;
                await stream.WriteAsync(Encoding.ASCII.GetBytes(
                    $"HTTP/1.1 {(i > 0 && knowsRanges ? "206 Partial" : "200 OK")}\r\nContent-Length: {part.Length}\r\nConnection: close\r\n\r\n"));
                await stream.WriteAsync(part);
            }
        });

        var reader = new PlaybackHttpReader($"http://127.0.0.1:{((IPEndPoint)listener.LocalEndpoint).Port}/battle", 0);
        var observer = Watch(reader, client => client.Endpoint.State == ClientEndpoint.ConnectState.Disconnected);
        Assert.Equal(seen, observer.Sees);
        // The first request is plain. The second asks for what follows the 100 bytes received and
        // has cb= in its address.
        Assert.Equal((false, false, true, true),
            (requests[0].Contains("cb="), requests[0].Contains("Range"), requests[1].Contains("?cb="), requests[1].Contains("Range: bytes=100-")));
    }
}
